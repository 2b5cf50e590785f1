import '../core/chat/newsCardWidget.css';
import { html, nothing } from 'lit-html';
import type { HsjLastPointInfo } from '../../shared/model/wzcx/HsjLastPointInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { timeText } from '../core/chat/chatTime';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { shown } from '../core/ui/content';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { WzcxPlace } from '../places';
import { wzcxDetailParam } from './params';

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
  const content = html`<b class="newsCard_title">位置查询</b>
    <span class="newsCard_text">${shown(text)}</span>
    ${picture ? html`<img class=${position ? 'newsCard_picture newsCard_map' : 'newsCard_code'} src=${picture} alt="" />` : nothing}`;
  return html`${timeText(time)}
    <article class="newsCard">
      ${position ? html`<button @click=${() => openMap(position)}>${content}</button>` : html`<div>${content}</div>`}
    </article>`;
}

function openMap(position: HsjLastPointInfo): void {
  if (!MyShellEventManager.isOnline) {
    Dialogs.alert('系统提示', '请检查您的网络连接后重试...');
    return;
  }
  AnalyticsUtil.trackEventChecked('位置查询', '点击', '位置查询 - 位置查询详情');
  clientFactory.putParam(wzcxDetailParam, position);
  clientFactory.placeController.goTo(new WzcxPlace('SetupWzcxDetailView'));
}
