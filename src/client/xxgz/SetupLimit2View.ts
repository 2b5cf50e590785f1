/*
 * Tells which roads and bridges a plate's tail digit may use on a chosen day. load() takes the day
 * from the date box, gets the city's answer from findLimits or else from the network, and holds it
 * together with its date. Drawing reads the held answer for the current digit, so another digit
 * needs only a redraw while another date needs a load. Without a login nothing is loaded or drawn,
 * and the user is led to the login screen.
 */
import './SetupLimit2View.css';
import { html, nothing } from 'lit-html';
import { DateUtil } from '../../shared/util/DateUtil';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { type Content, shown } from '../core/ui/content';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MDateBox } from '../core/ui/form/MDateBox';
import { searchHint } from '../core/ui/form/searchBox';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace, UserPlace } from '../places';
import { askLimits, checkLimitsAvailable } from './askLimits';
import { findLimits } from './common/limits';
import { type Passage, readPassage } from './passage';

/** Which roads and bridges a tail digit may use on a day. It begins with today and the user's own vehicle. */
export class SetupLimit2View extends PhoneView {
  private readonly dateBox = new MDateBox({ title: '日期', isClearable: false, onChange: () => this.onDate() });
  /**
   * When this comes out empty, result() asks for a digit instead of reading the answer.
   */
  private digit = StringUtil.lastDigit(MySession.loginUser?.currentVehicle?.hphm);
  /** The city's answer, and the day that it is for. */
  private held: { readonly date: Date; readonly answer: readonly string[] } | null = null;
  /**
   * Shows only while nothing is held: after a failed load an earlier answer stays on the screen.
   */
  private hasFailed = false;
  /**
   * Set when askLimits reports a refusal; the digit keys then do nothing until a load brings an
   * answer.
   */
  private isRefused = false;

  override getTitle() {
    return '路桥限行';
  }

  override init() {
    // load() reads the date without a check for null, so today has to be set before it runs.
    this.dateBox.setValue(new Date());
    super.init();
    if (MySession.loginUser && checkLimitsAvailable(() => this.goTo(new HomePlace()))) this.load();
  }

  override onLoad() {
    super.onLoad();
    const leadOn = () => this.goToAfterSlide(new UserPlace('SetupLoginView'));
    if (!MySession.loginUser) this.turnAway(leadOn);
  }

  protected override content() {
    if (!MySession.loginUser) return nothing;
    const key = (digit: string) => {
      const [isChosen, choose] = [digit === this.digit, () => this.onDigit(digit)];
      return html`<button role="radio" aria-checked=${isChosen} value=${isChosen} @click=${choose} @refill=${choose}>
        ${digit}
      </button>`;
    };
    return html`<div class="card limit2_query">
        ${widgetListItem(this.dateBox)}
        <h2>车牌尾号:</h2>
        <div class="digits" role="radiogroup" aria-label="车牌尾号">${[...'1234567890'].map(key)}</div>
      </div>
      ${this.result()}`;
  }

  private result() {
    if (!this.held) return this.hasFailed ? noDataWidget('加载失败', 'error', () => this.load()) : waitingPanel;
    if (!this.digit) return searchHint('请选择车牌尾号');
    const passage = readPassage(this.held.answer, this.digit);
    return passage ? passageCard(passage) : searchHint('暂无该尾号当日的限行信息');
  }

  private onDigit(digit: string): void {
    if (this.isRefused) return;
    if (this.held) AnalyticsUtil.trackEventChecked('限行管制', '点击', '限行管制-路桥限行-选择其他尾号-(75)');
    this.digit = digit;
    this.draw();
  }

  private onDate(): void {
    AnalyticsUtil.trackEventChecked('限行管制', '点击', '限行管制-路桥限行-选择其他日期-(74)');
    this.load();
  }

  private async load(): Promise<void> {
    // This Date object also marks the load: after the wait it is compared by identity, so an
    // answer that comes too late is dropped.
    const date = this.dateBox.getValue()!;
    const day = DateUtil.formatDate(date);
    const answer = findLimits(day) ?? (await this.fetch(day));
    // The user has chosen another day meanwhile.
    if (this.dateBox.getValue() !== date) return;
    // An empty array counts as an answer; only a missing one is a failure. If the 5th is shown and
    // loading the 6th fails, held keeps the 5th and the date box is set back to it.
    this.hasFailed = !answer;
    if (answer) {
      this.held = { date, answer };
      this.isRefused = false;
    }
    // What is shown must never stand under another day than its own.
    if (this.held) this.dateBox.setValue(this.held.date);
    this.draw();
  }

  private async fetch(day: string): Promise<readonly string[] | undefined> {
    // Gives undefined after the alert, which load() treats like any other failure.
    if (!MyShellEventManager.isOnline) return void Dialogs.alert('系统提示', '请检查您的网络连接后再试...');
    return askLimits(day, () => {
      this.isRefused = true;
      // Drops the earlier answer too, so result() can't go on showing it and the date box keeps
      // the day that was refused.
      this.held = null;
    });
  }
}

function passageCard({ permits, prohibits, detours }: Passage) {
  // Empty content turns the section's kind to none and prints 无. That is why an empty list of
  // prohibitions is passed as an empty text and not as an empty ul, which would count as content.
  const section = (heading: string, kind: string, content: Content) =>
    html`<section data-kind=${content ? kind : 'none'}><h2>${heading}</h2>${content ? shown(content) : '无'}</section>`;
  const barred = prohibits.map(({ road, rule }) => html`<li><b>${road}</b><small>${shown(rule)}</small></li>`);
  return html`<div class="card limit2_passage">
    ${section('允许通行', 'permits', permits)}
    ${section('禁止通行', 'prohibits', barred.length ? html`<ul>${barred}</ul>` : '')}
    ${section('绕行建议', 'detours', detours.join('\n'))}
  </div>`;
}
