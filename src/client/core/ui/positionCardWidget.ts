/*
 * Builds a chat card under its time line and, when there is a position, leads from it to the map
 * screen. The same content goes into a button or a plain block, so a card without a position takes
 * no tap. A tap hands its position over through `clientFactory`, not through the place.
 */
import './newsCardWidget.css';
import { html, nothing } from 'lit-html';
import type { HsjLastPointInfo } from '../../../shared/model/wzcx/HsjLastPointInfo';
import { WzcxPlace } from '../../places';
import { AnalyticsUtil } from '../AnalyticsUtil';
import { clientFactory } from '../MyFactoryImpl';
import { MyShellEventManager } from '../MyShellEventManager';
import { wzcxDetailParam } from '../params';
import { timeText } from './chat/chatTime';
import { shown } from './content';
import { Dialogs } from './Dialogs';

/**
 * Where the vehicle stands; a tap opens the map. Without a position the card says why there is none,
 * and `picture` is a code to scan.
 */
export function positionCardWidget(
  position: HsjLastPointInfo | null,
  text: string | null,
  picture: string | null,
  time: string,
) {
  // `position` also picks the picture's class: map with one, code without. A null or empty
  // `picture` leaves out the image.
  const content = html`<b class="newsCard_title">位置查询</b>
    <span class="newsCard_text">${shown(text)}</span>
    ${picture ? html`<img class=${position ? 'newsCard_picture newsCard_map' : 'newsCard_code'} src=${picture} alt="" />` : nothing}`;
  return html`${timeText(time)}
    <article class="newsCard">
      ${position ? html`<button @click=${() => openMap(position)}>${content}</button>` : html`<div>${content}</div>`}
    </article>`;
}

function openMap(position: HsjLastPointInfo): void {
  // Offline, the tap ends here: nothing is tracked or stored, and the screen stays.
  if (!MyShellEventManager.isOnline) {
    Dialogs.alert('系统提示', '请检查您的网络连接后重试...');
    return;
  }
  AnalyticsUtil.trackEventChecked('位置查询', '点击', '位置查询 - 位置查询详情');
  // Must come before `goTo`: the place carries just a view name, so the position has to be waiting
  // under this key.
  clientFactory.putParam(wzcxDetailParam, position);
  clientFactory.placeController.goTo(new WzcxPlace('SetupWzcxDetailView'));
}
