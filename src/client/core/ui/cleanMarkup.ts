import DOMPurify from 'dompurify';
import { dialable } from './dialable';

const words = (text: string) => text.trim().split(/\s+/);

/** Any other element leaves only its text. None may lead to another page but `<a>`, whose taps `richText` catches. */
const allowed = {
  ALLOWED_TAGS: words(`
    p div section article center blockquote pre h1 h2 h3 h4 h5 h6 br hr ul ol li dl dt dd
    a span font b strong i em u ins s strike del mark big small sub sup code
    table caption colgroup col thead tbody tfoot tr th td
    img figure figcaption video audio source`),
  ALLOWED_ATTR: words(`
    href src alt title poster controls type start
    style align valign width height color size face bgcolor border cellpadding cellspacing colspan rowspan span`),
  // The number begins behind "tel:", not with the text.
  ALLOWED_URI_REGEXP: new RegExp(`^(?:(?:https?|sms|mailto):|tel:${dialable.source.slice(1)}|[^:]*(?:[/?#]|$))`, 'i'),
  ALLOW_ARIA_ATTR: false,
  ALLOW_DATA_ATTR: false,
};

DOMPurify.addHook('afterSanitizeAttributes', (element) => {
  // Fixed to the window, a text could cover the way back.
  if (element instanceof HTMLElement) element.style.position = '';
});

export const cleanMarkup = (markup: string) => DOMPurify.sanitize(markup, allowed);

/** The same as nodes, for a page that has neither templates nor a phone around it. */
export const cleanNodes = (markup: string) =>
  DOMPurify.sanitize(markup, { ...allowed, RETURN_DOM_FRAGMENT: true }) ?? '';
