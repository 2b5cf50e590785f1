/*
 * Turns the server's counts per day into a bar graph: `lastWeekBars` works out seven bars, and
 * `barGraphPanel` draws them.
 */
import './barGraphPanel.css';
import { html } from 'lit-html';
import { numberOf } from '../../shared/model/TraffRecords';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import type { Row } from './params';

const highestBar = 140;

/** Monday to Sunday of the week before the date's. Heights are pixels. */
export function lastWeekBars(rows: readonly Row[], date: Date) {
  // Keyed by month and day, the same format that the lookup below uses; a day without a row counts
  // 0.
  const counts = new Map(rows.map((row) => [row.get('dates'), numberOf(row.get('counts') ?? null)]));
  // At least 1, so that a week without records doesn't divide by zero. With 14 as the highest
  // count, 7 gives a bar of 70 pixels and 14 one of 140.
  const highest = Math.max(1, ...counts.values());
  return Array.from({ length: 7 }, (_, weekday) => {
    const day = DateTimeUtil.weekdayOfLastWeek(date, weekday);
    const count = counts.get(DateTimeUtil.format('MM-dd', day)) ?? 0;
    return { day: DateTimeUtil.format('dd', day), count, height: (count * highestBar) / highest };
  });
}

export function barGraphPanel(bars: ReturnType<typeof lastWeekBars>) {
  return html`<ol class="barGraphPanel">
    ${bars.map(
      ({ day, count, height }) =>
        html`<li><b>${count}笔</b><i style="height: ${height}px"></i><time>${day}</time></li>`,
    )}
  </ol>`;
}
