import DOMPurify from 'dompurify';
import { html, type TemplateResult } from 'lit-html';
import { unsafeHTML } from 'lit-html/directives/unsafe-html.js';
import { shell } from '../../../platform/shell';

DOMPurify.addHook('afterSanitizeAttributes', (element) => {
  // Fixed to the window, a text could cover the way back.
  if (element instanceof HTMLElement) element.style.position = '';
});

/** In the app's own place a foreign page would reach the phone. */
function openOutside(event: Event): void {
  const link = (event.target as Element).closest('a');
  if (!link?.protocol.startsWith('http')) return;
  event.preventDefault();
  shell.openInAppBrowser(link.href, link.textContent);
}

/**
 * Markup that the server or somebody's desk wrote: news, notices, answers. Keeps what lays out a
 * text and drops whatever could run, post or cover the screen. The only way for such markup into
 * the page.
 */
export function richText(markup: string | null | undefined): TemplateResult {
  const clean = DOMPurify.sanitize(markup ?? '', {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select', 'dialog'],
    FORBID_ATTR: ['id', 'class', 'name'],
  });
  return html`<div style="display: contents" @click=${openOutside}>${unsafeHTML(clean)}</div>`;
}
