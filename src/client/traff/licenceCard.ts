/*
 * Builds the parts of a driving licence's card: the frame with masked number and name, the list of
 * its facts, and the text with a refresh button for when there are none. The caller chooses the
 * body and passes it to the frame. Nothing is kept between calls, so a change shows only when the
 * caller draws again.
 */
import './licenceCard.css';
import { html, nothing } from 'lit-html';
import { DateUtil } from '../../shared/util/DateUtil';
import type { JszSummary } from '../../store/JszSummary';
import { shown } from '../core/ui/content';
import { StringUtil } from '../core/util/StringUtil';
import { maskedLicenceNo } from '../user/common/masked';
import { daysToClearing } from './dayCounts';
import { dayFigure } from './dayFigure';
import { figureHead } from './figureHead';

type LicenceFacts = Pick<JszSummary, 'sfzmhm' | 'xm' | 'zjcx' | 'ljjf' | 'yxqs' | 'yxqz'>;

/** Whose licence it is, above what is known of it. `key` stands beside the name. */
export function licenceCard(holder: Partial<LicenceFacts>, body: unknown, key: unknown = nothing) {
  // Dots stand for a name that isn't there yet. Null is no such case and goes on to the masking.
  const name = holder.xm === undefined ? '...' : StringUtil.maskFirstChar(holder.xm);
  const number = html`<span class="label">驾驶证：</span>${maskedLicenceNo(holder.sfzmhm)}`;
  return html`<section class="card licenceCard">
    ${figureHead('licence', number, `姓名：${name}`, key)}
    <div class="body">${body}</div>
  </section>`;
}

/** `dateLabel` and `date` say how recent it is. `notice` stands behind the days. */
export function licenceStatus(facts: LicenceFacts, dateLabel: string, date: Date | null, notice: unknown = nothing) {
  const { zjcx, ljjf, yxqs, yxqz } = facts;
  // The days run to the next anniversary of `yxqs`: with a start on 2020-03-10 they are 2 on
  // 2024-03-08 and 0 on the anniversary itself. Without a readable start the figure shows `--`. A
  // missing `date` takes its label along.
  return html`${dayFigure('距离清分：', daysToClearing(yxqs, new Date()), notice)}
    <dl>
      <dt>准驾车型：</dt><dd>${zjcx}</dd>
      <dt>累计记分值：</dt><dd>${ljjf}分</dd>
      <dt>有效起始日期：</dt><dd>${yxqs?.slice(0, 10) || '-'}</dd>
      <dt>换证日期：</dt><dd>${yxqz?.slice(0, 10) || '-'}<small>前九十日内申请换领新驾驶证</small></dd>
    </dl>
    <time>${date && dateLabel + DateUtil.formatDate(date)}</time>`;
}

export function licenceNotFound(text: string, refresh: () => void) {
  return html`<p class="waiting">
    <span>${shown(text)}</span>
    <button aria-label="刷新" @click=${refresh}><img src="images/traff/jsz/refreshA.png" width="38" height="38" alt="" /></button>
  </p>`;
}
