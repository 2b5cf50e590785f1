/*
 * Builds the card of one video: its time, a share key, a delete key if onDelete is given, and the
 * player.
 */
import './videoNewMsgPanel.css';
import { html, nothing } from 'lit-html';
import type { VideoInfo } from '../../shared/model/VideoInfo';
import type { VideoPlayer } from './common/VideoPlayer';
import { icon } from './icons';

/** A video with its time. It can be deleted while the list is edited. */
export function videoNewMsgPanel(video: VideoInfo, player: VideoPlayer, onShare: () => void, onDelete?: () => void) {
  // The player's element is put in as the live node, not a copy, so it can stand in just one card
  // at a time.
  return html`<article class="card flush videoNewMsgPanel">
    <header>
      <time class="ellipsis">${video.uploadTime?.trim()}</time>
      <button aria-label="分享" @click=${onShare}>${icon.share}</button>
      ${onDelete ? html`<button class="delete" aria-label="删除" @click=${onDelete}>${icon.trash}</button>` : nothing}
    </header>
    ${player.element}
  </article>`;
}
