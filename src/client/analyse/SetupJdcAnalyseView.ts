/*
 * Shows one licence or vehicle with a summary of its open violations, and below it the history
 * from HistoryView. The summary comes from what TraffUtil has stored, not from a request of this
 * screen, and is read again on each draw. A tap on it hands the request over to the list of open
 * violations, which differs for licences and vehicles. The flag at the head of the subject decides
 * between the two throughout.
 */
import './SetupJdcAnalyseView.css';
import { html, nothing } from 'lit-html';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { icon } from '../core/ui/icons';
import { sectionTitle } from '../core/ui/list/sectionTitle';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { StringUtil } from '../core/util/StringUtil';
import { TraffPlace } from '../places';
import { TraffUtil } from '../traff/common/TraffUtil';
import {
  licenceRequestParam,
  surveilListParam,
  surveilListScreenParam,
  vehicleQueryParam,
  violationListParam,
  violationListScreenParam,
} from '../traff/params';
import { countTap } from './countTap';
import { HistoryView, newHistoryCache } from './HistoryView';
import { jdcAnalyseParam, type Subject } from './params';
import { subjectBox } from './subjectBox';

/**
 * At module level, so that it survives the screen: opening the same subject again finds its groups
 * here.
 */
const historyCache = newHistoryCache();

/** One of the user's vehicles, or the user's licence: what is still open, and below it the past. */
export class SetupJdcAnalyseView extends HistoryView {
  protected readonly subject = this.handedOver(jdcAnalyseParam);
  protected readonly historyCache = historyCache;
  protected readonly groupLabel = 'lswfHistory';

  override getTitle() {
    return '历史违法分析';
  }

  protected override content() {
    const { subject } = this;
    if (!subject) return nothing;
    const [isLicence, request] = subject;
    // Without a stored summary the empty object lets the default text stand, and updated stays
    // undefined, so no time is shown.
    const { text = '未查询', updated } = untreatedOf(subject) ?? {};
    return html`<div class="jdcAnalyse_subject">
        ${
          isLicence
            ? subjectBox('jsy', StringUtil.maskMiddle(request.jszh, 5, 5), '')
            : subjectBox('jdc', request.hphm, `注册日期：${request.ccdjrq ?? '-'}`)
        }
      </div>
      ${sectionTitle('·未处理交通违法', { end: updated ? `更新：${DateTimeUtil.formatMonthDayTime(updated)}` : nothing })}
      <button class="card jdcAnalyse_untreated" @click=${() => this.openUntreated(subject)}>
        <span>${text}</span>${icon.chevronRight}
      </button>
      ${sectionTitle('·历史交通违法')}
      <div class="jdcAnalyse_history">${this.history()}</div>`;
  }

  /** The lists begin anew, and ask the server. */
  private openUntreated([isLicence, request]: Subject): void {
    countTap('lswffxUndisposed');
    if (isLicence) {
      // Changes the request that was handed over, not a copy, so this screen's subject carries the
      // value from now on too.
      request.jszFlow = 'jsz';
      this.putParam(licenceRequestParam, request);
      this.putParam(violationListParam, null);
      this.putParam(violationListScreenParam, null);
    } else {
      this.putParam(vehicleQueryParam, request);
      this.putParam(surveilListParam, null);
      this.putParam(surveilListScreenParam, null);
    }
    this.goTo(new TraffPlace(isLicence ? 'SetupViolationListView' : 'SetupSurveilListView'));
  }
}

/** What the last query for the subject found; none when the phone knows of no query. */
function untreatedOf([isLicence, request]: Subject) {
  // Puts both kinds of summary into one sentence: count 2, points 3 and yuan "400" give
  // 共有2笔，共扣3分，总金额：400元.
  const line = (count: number, points: number, yuan: string, updated: Date | null) => ({
    text: `共有${count}笔，共扣${points}分，总金额：${yuan}元`,
    updated,
  });
  if (isLicence) {
    const summary = TraffUtil.loadJszSummary();
    // The stored summary may belong to another licence, so the numbers must agree. The test for a
    // missing jszh comes first: an undefined jszh would equal the undefined of an absent summary,
    // and reading its count below would throw.
    if (!request.jszh || summary?.sfzmhm !== request.jszh) return undefined;
    return line(summary.count, 0, MoneyUtil.formatFenAsYuan(summary.score), summary.lastModified);
  }
  // One store holds the summaries of several vehicles. If none has this plate, undefined is
  // returned and the screen says 未查询.
  const summary = TraffUtil.loadTraffSummary()?.summarys.find(({ hphm }) => hphm === request.hphm);
  return summary && line(summary.count, summary.score, MoneyUtil.formatYuan(summary.amount), summary.lastModified);
}
