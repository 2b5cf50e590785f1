import DOMPurify from 'dompurify';
import { html, type TemplateResult } from 'lit-html';
import { unsafeHTML } from 'lit-html/directives/unsafe-html.js';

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
  return html`${unsafeHTML(clean)}`;
}
