import './richText.css';
import { html, type TemplateResult } from 'lit-html';
import { unsafeHTML } from 'lit-html/directives/unsafe-html.js';
import { shell } from '../../../platform/shell';
import { cleanMarkup } from './cleanMarkup';
import { type Content, shown } from './content';

/** A foreign page must not open in place of the app: it could use the phone's functions there. */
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
  const clean = cleanMarkup(markup ?? '');
  return html`<div class="richText" @click=${openOutside}>${unsafeHTML(clean)}</div>`;
}

/** A message, whose line breaks count. Most are plain text. */
export const richLines = (message: string | null | undefined): Content =>
  message && /[<&]/.test(message) ? richText(message.replace(/(?:<br\s*\/?>)?\r?\n/gi, '<br />')) : shown(message);
