/*
 * Draws a page with three illustrated steps for proving one's identity at a terminal, by mapping a
 * small table onto list items. The help link in the card's header leaves two parameters for the
 * location screens and then opens one of them.
 */
import './SetupHowTobeRealNameView.css';
import { html } from 'lit-html';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { PhoneView } from '../core/ui/view/PhoneView';
import { asksForGpsParam, nearbyTerminalsParam } from '../location/params';
import { LocationPlace } from '../places';
import { helpLink } from './studyParts';

/**
 * Rows are read by position. The third entry becomes only the picture's alt text, so a change to
 * it doesn't show beside the picture.
 */
const steps = [
  ['第一步：', 'images/2.0/pt11.jpg', '带上证件，在终端上选择实名认证'],
  ['第二步：', 'images/2.0/pt12.jpg', '放上证件'],
  ['第三步：', 'images/2.0/pt13.jpg', '刷银行卡'],
];

/** Shows how a driver proves who they are at a self-service terminal. */
export class SetupHowTobeRealNameView extends PhoneView {
  override getTitle() {
    return '实名流程';
  }

  protected override content() {
    const step = ([name, picture, description]: string[]) =>
      html`<li><h3>${name}</h3><img src=${picture} width="701" height="442" alt=${description} /></li>`;
    return html`<div class="howTobeRealName">
      <p>驾驶证所有人，可持本人身份证、驾驶证、银行卡，至Tresko终端机办理实名认证。</p>
      <section class="card">
        <header><h2>终端怎么自助验证：</h2>${helpLink('查看终端位置', () => this.showTerminals())}</header>
        <ol>${steps.map(step)}</ol>
      </section>
    </div>`;
  }

  private showTerminals(): void {
    // Both parameters are put before goTo, so that the next screen can read them as soon as it is
    // created.
    this.putParam(asksForGpsParam, true);
    this.putParam(nearbyTerminalsParam, ServiceInfo.附近终端.code);
    this.goTo(new LocationPlace('SetupRoadSpeedView'));
  }
}
