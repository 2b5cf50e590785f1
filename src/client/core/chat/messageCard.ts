import './messageCard.css';
import { html, nothing } from 'lit-html';
import { type Content, shown } from '../ui/content';
import { icon } from '../ui/icons';

interface MessageCard {
  readonly title: Content | null;
  readonly text: Content | null;
  /** Says what a tap on the card opens; without it the card only tells. */
  readonly link?: string;
  readonly onTap?: () => void;
}

/** A notice in a chat, as wide as the chat. */
export function messageCard({ title, text, link, onTap }: MessageCard) {
  const content = html`<b class="messageCard_title">${icon.bell}<span>${shown(title)}</span></b>
    <span class="messageCard_summary">${shown(text)}</span>
    ${link ? html`<span class="messageCard_more">${link}</span>` : nothing}`;
  return link
    ? html`<button class="messageCard" @click=${onTap}>${content}</button>`
    : html`<div class="messageCard">${content}</div>`;
}
