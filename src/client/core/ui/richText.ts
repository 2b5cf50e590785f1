import DOMPurify from 'dompurify';
import { html, type TemplateResult } from 'lit-html';
import { unsafeHTML } from 'lit-html/directives/unsafe-html.js';
import { shell } from '../../../platform/shell';

const words = (text: string) => text.trim().split(/\s+/);

/** Any other element leaves only its text. Before one is added: `openOutside` knows no way out but `<a>`. */
const allowed = {
  ALLOWED_TAGS: words(`
    p div section article center blockquote pre h1 h2 h3 h4 h5 h6 br hr ul ol li dl dt dd
    a span font b strong i em u ins s strike del mark big small sub sup code
    table caption colgroup col thead tbody tfoot tr th td
    img figure figcaption video audio source`),
  ALLOWED_ATTR: words(`
    href src alt title poster controls type start
    style align valign width height color size face bgcolor border cellpadding cellspacing colspan rowspan span`),
  ALLOWED_URI_REGEXP: /^(?:(?:https?|tel|sms|mailto):|[^:]*(?:[/?#]|$))/i,
  ALLOW_ARIA_ATTR: false,
  ALLOW_DATA_ATTR: false,
};

DOMPurify.addHook('afterSanitizeAttributes', (element) => {
  // Fixed to the window, a text could cover the way back.
  if (element instanceof HTMLElement) element.style.position = '';
});

/** In the app's own place a foreign page would reach the phone. */
function openOutside(event: Event): void {
  // An anchor without an address leaves the tap to a link around it.
  const link = (event.target as Element).closest<HTMLAnchorElement>('a[href]');
  if (!link || /^(tel|sms|mailto):$/.test(link.protocol)) return;
  event.preventDefault();
  shell.openInAppBrowser(link.href, link.textContent);
}

/**
 * Markup that the server or somebody's desk wrote: news, notices, answers. Keeps what lays out a
 * text and drops whatever could run, post or cover the screen. The only way for such markup into
 * the page.
 */
export function richText(markup: string | null | undefined): TemplateResult {
  const clean = DOMPurify.sanitize(markup ?? '', allowed);
  return html`<div style="display: contents" @click=${openOutside}>${unsafeHTML(clean)}</div>`;
}
