import './noDataWidget.css';
import { html, nothing } from 'lit-html';
import { type Content, shown } from '../content';

type Picture =
  | 'empty'
  | 'good-news'
  | 'not-found'
  | 'search'
  | 'no-photo'
  | 'no-video'
  | 'no-order'
  | 'no-licence'
  | 'no-message'
  | 'offline'
  | 'error';

/** Stands in place of a list that has nothing to show, and says why. */
export function noDataWidget(text: Content, picture: Picture = 'empty', retry?: () => void) {
  return html`<div class="noDataWidget">
    <img class="noService_image" src="images/state/${picture}.svg" alt="" />
    <p class="noService_text">${shown(text)}</p>
    ${retry ? html`<button class="secondary" data-retry=${picture} @click=${retry}>重试</button>` : nothing}
  </div>`;
}
