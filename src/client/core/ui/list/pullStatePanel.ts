import './pullStatePanel.css';
import { html } from 'lit-html';
import { DateTimeUtil } from '../../util/DateTimeUtil';
import { icon } from '../icons';

/** A pull that is let go springs back (`hint`) or loads (`release`). */
export type PullState = 'hint' | 'release' | 'loading';

const withTime: Record<PullState, (time: Date) => string> = {
  hint: (time) => `下拉更新\n更新时间：${DateTimeUtil.format('yyyy-MM-dd HH:mm', time)}`,
  release: (time) => `松开加载\n更新时间：${DateTimeUtil.format('MM-dd HH:mm', time)}`,
  loading: (time) => `加载新数据中\n${DateTimeUtil.format('MM-dd  HH:mm', time)}`,
};

/** The strip that a pull uncovers. It tells the time of the last update, or a text that is always the same. */
export function pullStatePanel(side: 'top' | 'end', state: PullState, about: Date | string) {
  const text = typeof about === 'string' ? about : withTime[state](about);
  const sign = state === 'loading' ? html`<i class="spinner"></i>` : side === 'top' ? icon.chevronDown : icon.chevronUp;
  return html`<div class="pullStatePanel" data-side=${side} data-state=${state}>${sign}<span>${text}</span></div>`;
}
