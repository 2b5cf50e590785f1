/*
 * Offers two time boxes and a start button in an overlay. The boxes are public: the owner reads
 * and checks their values when `onStart` is called, and also decides when to hide the menu.
 */
import './TimeMenuPanel.css';
import { html } from 'lit-html';
import { DateUtil } from '../../shared/util/DateUtil';
import { Overlay } from '../core/ui/dialog/Overlay';
import { MDateTimerBox } from '../core/ui/form/MDateTimerBox';
import { widgetListItem } from '../core/ui/form/widgetListItem';

const hour = 3_600_000;

/** Asks for the time of a track, in the header's place. It opens with today, up to the last full hour. */
export class TimeMenuPanel extends Overlay {
  readonly start = new MDateTimerBox({ title: '开始时间' });
  readonly end = new MDateTimerBox({ title: '结束时间' });
  private readonly onStart: () => void;

  constructor(onStart: () => void, onTapBeside: () => void) {
    super('TimeMenuPanel');
    this.onStart = onStart;
    const now = new Date();
    // Formatting and parsing the date drops the time of day, which leaves the start of today.
    this.start.setValue(DateUtil.parseDate(DateUtil.formatDate(now)));
    // The remainder is what has passed since the full hour: 14:37 becomes 14:00. At 00:20 the end
    // equals the start.
    this.end.setValue(new Date(now.getTime() - (now.getTime() % hour)));
    // A click inside the dialog bubbles up to here too, but with another target, so only one
    // beside it counts.
    this.element.addEventListener('click', ({ target }) => target === this.element && onTapBeside());
  }

  show(): void {
    this.setDimmed(true);
    this.showContent(html`<div role="dialog" aria-label="回放选项">
      <h2>回放选项</h2>
      <div>${widgetListItem(this.start)}${widgetListItem(this.end)}</div>
      <button class="primary" @click=${this.onStart}>开始回放</button>
      <p>在回放过程中轻触屏幕可暂停回放</p>
    </div>`).takeFocus();
  }

  setDimmed(isDimmed: boolean): void {
    this.element.classList.toggle('dimmed', isDimmed);
  }
}
