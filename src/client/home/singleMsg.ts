/*
 * Draws one reminder as a card and handles its two buttons. The card keeps no state: recommending
 * opens the share panel, and deleting first asks the user and leaves the removal to the callback
 * that came with the reminder. Both taps are tracked before their dialog opens, so a cancelled one
 * counts as well.
 */
import './singleMsg.css';
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { type Content, shown } from '../core/ui/content';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { SharePopPanel } from '../core/ui/dialog/SharePopPanel';
import { icon } from './icons';

interface Reminder {
  readonly title: Content | null;
  readonly type: string;
  readonly content: Content | null;
  readonly time: string | null;
  /** The user has said yes. */
  readonly onDelete: () => void;
}

/** A reminder as a card, to read, recommend and delete. */
export function singleMsg({ title, type, content, time, onDelete }: Reminder) {
  return html`<article class="card SingleMsg">
    <header>
      <img src="images/remind/head.png" width="36" height="36" alt="" />
      <div><h3>${shown(title)}</h3><small>${type}</small></div>
      <button aria-label="分享" @click=${recommend}>${icon.share}</button>
      <button aria-label="删除" @click=${() => askToDelete(onDelete)}>${icon.trash}</button>
    </header>
    <p class="selectable">${shown(content)}</p>
    <time>${time}</time>
  </article>`;
}

function recommend(): void {
  AnalyticsUtil.trackEventChecked('分享', 'onclick', 'remindListShare');
  // The text recommends the app in general; nothing of the reminder itself is passed on.
  SharePopPanel.show({
    text: `使用“${MobileConstants_.appName}”客户端就可及时获取交管信息提醒服务，还能查询和办理交通违法业务、查询历史交通违法等信息哦！@便民Tresko，缴款更轻松@`,
    linkUrl: SharePopPanel.appAddress(),
  });
}

function askToDelete(onDelete: () => void): void {
  AnalyticsUtil.trackEventChecked('分享', 'onclick', 'remindListDelete');
  // Nothing is removed here, so the owner of the list has to drop the reminder and draw again in
  // `onDelete`.
  Dialogs.confirm('系统提醒', '确定要删除此条信息内容吗?', onDelete);
}
