import { html, nothing } from 'lit-html';
import { JszRequest } from '../../shared/model/JszRequest';
import { QueryViolationResponse } from '../../shared/model/QueryViolationResponse';
import { isPenalised } from '../../shared/model/TraffRecords';
import { DateUtil } from '../../shared/util/DateUtil';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { analyseErrorParam, historicalDataParam } from '../analyse/params';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { quietly } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { loadVehicles } from '../core/session/ownLists';
import { StringUtil } from '../core/util/StringUtil';
import { AnalysePlace, TraffPlace } from '../places';
import { maskedLicenceNo } from '../user/common/masked';
import { TraffUtil } from './common/TraffUtil';
import { figureHead } from './figureHead';
import { licenceRequestParam, violationListParam, violationListScreenParam } from './params';
import { listMessage, RecordList } from './RecordList';
import { RecordListView } from './RecordListView';
import { yuanOf } from './recordTexts';

/** The violations that stand on a driving licence, under their sum. */
export class SetupViolationListView extends RecordListView<QueryViolationResponse> {
  protected readonly noneCode = 'L-TT02';
  private readonly request = this.requiredParam(licenceRequestParam, () => this.goTo(new TraffPlace('SetupJszView')));
  private readonly list = (this.param(violationListScreenParam) as RecordList | null) ?? newList();
  protected reply = this.param(violationListParam);

  override getTitle() {
    return '驾驶证违法';
  }

  override onLoad(): void {
    super.onLoad();
    if (!this.request) return;
    this.putParam(violationListScreenParam, this.list);
    if (this.isDue) this.query();
    else this.saveSummary(this.reply!);
  }

  protected head() {
    const { request, reply } = this;
    if (!request) return nothing;
    const totals =
      reply &&
      html`<span class="recordList_totals">
        <span>共<b>${reply.traffRecords?.length ?? 0}</b>笔</span>
        <span>总金额<b class=${reply.total() ? 'owed' : ''}>${MoneyUtil.formatFenAsYuan(reply.total())}</b>元</span>
      </span>`;
    const date = `查询日期：${DateUtil.formatDate(new Date())}`;
    return html`<div class="recordList_head">${figureHead('licence', maskedLicenceNo(request.jszh), date, totals)}</div>`;
  }

  protected rows() {
    if (!this.request || !this.reply) return nothing;
    const records = this.reply.traffRecords;
    return records?.length ? this.list.show(records) : listMessage('亲，您的驾驶证没有违法', 'good-news');
  }

  protected openHistory(): void {
    if (!this.checkLogin()) return;
    quietly(loadVehicles());
    const { licenceNo: jszh, archiveNo: dabh } = MySession.loginUser!;
    if (StringUtil.isEmpty(jszh) || StringUtil.isEmpty(dabh)) {
      this.putParam(analyseErrorParam, true);
      this.goTo(new AnalysePlace('SetupAnalyseErrorView'));
    } else {
      this.putParam(historicalDataParam, [true, new JszRequest({ jszh, dabh })]);
      this.goTo(new AnalysePlace('SetupHistoricalDataAnalyseView'));
    }
  }

  protected call() {
    return MyRPC.traff().queryViolation(this.request);
  }

  protected onReply(reply: QueryViolationResponse): void {
    this.reply = reply;
    this.putParam(violationListParam, reply);
    this.saveSummary(reply);
  }

  protected onNone(): void {
    this.saveSummary(new QueryViolationResponse({ traffRecords: [] }));
  }

  private saveSummary(reply: QueryViolationResponse): void {
    TraffUtil.saveJszViolationSummary(this.request!, reply, reply.total());
  }
}

function newList(): RecordList {
  return new RecordList({
    isLicence: true,
    texts: ({ wfsj, wfdz, fkje, znj }) => ({
      time: StringUtil.truncateTo16(wfsj),
      place: wfdz,
      summary: `罚款${yuanOf(fkje)}元，滞纳金${yuanOf(znj)}元`,
    }),
    unfolds: isPenalised,
    countTap: () => AnalyticsUtil.trackEventChecked('驾驶证业务', 'onclick', '驾驶证业务_驾驶证信息_违法列表_办理'),
  });
}
