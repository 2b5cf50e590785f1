/*
 * Shows an installation point in a popin: address, working hours and a reminder to phone ahead.
 * The owner keeps one instance and calls show with the point to display.
 */
import './HljsPlaceDetail.css';
import { html, nothing } from 'lit-html';
import type { MvrInstallPoint } from '../../shared/model/hljs/MvrInstallPoint';
import { shown } from '../core/ui/content';
import { dial } from '../core/ui/dial';
import { MPopinDialog } from '../core/ui/dialog/MPopinDialog';
import { panelHead } from '../core/ui/dialog/panelHead';
import { icon } from './icons';

/** Tells about a shop that installs mirrors, and offers to call it. */
export class HljsPlaceDetail {
  /**
   * One dialog serves all calls of show; the head's button hides this same instance.
   */
  private readonly popin = new MPopinDialog();

  /**
   * A point without a phone number gets no call button, the rest stays.
   */
  show({ name, locationName, workTime, phone }: MvrInstallPoint): void {
    this.popin.show(html`<div class="HljsPlaceDetail">
      ${panelHead(name, () => this.popin.hide())}
      <dl>
        <dt>地址：</dt>
        <dd>${locationName}</dd>
        <dt>工作时间：</dt>
        <dd>${shown(workTime)}</dd>
        <dt>提示：</dt>
        <dd>去安装点之前，请先电话预约，以确认安装点是否有您的车型需要的安装支架。</dd>
      </dl>
      ${phone ? html`<button class="primary" @click=${() => dial(phone)}>${icon.phone}<span class="ellipsis">${phone}</span></button>` : nothing}
    </div>`);
  }
}
