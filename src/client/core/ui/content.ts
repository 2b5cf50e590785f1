import { html, type TemplateResult } from 'lit-html';

/** What a widget shows: a string is text, whoever wrote it; a template is our own markup. */
export type Content = string | TemplateResult;

/** Texts of the server break their lines with an element; no other markup in them counts. */
const lineBreak = /<br\s*\/?>|\r?\n/i;

/** Text with its line breaks; templates stay as they are. */
export function shown(content: Content | null | undefined): Content {
  if (typeof content !== 'string') return content ?? '';
  const lines = content.split(lineBreak);
  return lines.length === 1 ? content : html`${lines.map((line, at) => (at ? html`<br />${line}` : line))}`;
}
