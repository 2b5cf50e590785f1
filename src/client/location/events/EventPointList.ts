/*
 * Shows a dialog with one button for each event and passes the picked event to the caller's
 * callback. The rows take name and picture from `EventType`. A tap on a row runs the callback
 * first and then bubbles up to the overlay's element, whose listener hides the list.
 */
import './EventPointList.css';
import { html } from 'lit-html';
import type { RoadEventInfo } from '../../../shared/model/AllRoadInfo';
import { MyEventPointReleaseInfo } from '../../../shared/model/cb/MyEventPointReleaseInfo';
import { Overlay } from '../../core/ui/dialog/Overlay';
import { EventType } from './EventType';

/** Lets the user pick one of the events whose markers lie on each other. Any tap closes it. */
export class EventPointList extends Overlay {
  constructor() {
    super('EventPointList');
    this.element.addEventListener('click', () => this.hide());
  }

  show<E extends RoadEventInfo>(events: readonly E[], onTap: (event: E) => void): void {
    const row = (event: E) => {
      const type = EventType.byCode(event.type);
      // An own report is shown with the picture that its marker has on the map: roadworks appear
      // as `shigongB.png` when the user reported them, and as `shigongA.png` otherwise.
      const image = event instanceof MyEventPointReleaseInfo ? type?.ownMarker : type?.marker;
      return html`<button @click=${() => onTap(event)}>
        <img src=${image ?? ''} width="22" height="22" alt="" /><b>${type?.name}</b>
        <span class="ellipsis">${event.eventName}</span>
      </button>`;
    };
    this.showContent(html`<div role="dialog">${events.map(row)}</div>`);
  }
}
