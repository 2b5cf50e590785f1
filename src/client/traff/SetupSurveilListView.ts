import { nothing } from 'lit-html';
import { QuerySurveilResponseV2 } from '../../shared/model/QuerySurveilResponseV2';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import { analyseErrorParam, historicalDataParam } from '../analyse/params';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { PayDoneEvent } from '../core/events';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { loadVehicles } from '../core/session/ownLists';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { segments } from '../core/ui/view/segments';
import { StringUtil } from '../core/util/StringUtil';
import { AnalysePlace, TraffPlace, UserPlace } from '../places';
import { collectVehicle } from './collectVehicle';
import { TraffUtil } from './common/TraffUtil';
import { addInspectionDate } from './onVehicleQueryFailure';
import { surveilListParam, surveilListScreenParam, vehicleQueryParam } from './params';
import { listMessage, RecordList, type Unfolded } from './RecordList';
import { RecordListView } from './RecordListView';
import { yuanOf } from './recordTexts';

/** The screen has slid in by then. */
const queryDelay = 500;

const tabs = [
  { label: '电子警察', isLicence: false, empty: '无电子警察违法信息' },
  { label: '已确认违法', isLicence: true, empty: '无已确认违法信息' },
];

/** What the next visit finds again. */
interface Shown {
  readonly lists: readonly RecordList[];
  tab: number;
}

/** The violations of one vehicle: what cameras have captured, and what has been decided. */
export class SetupSurveilListView extends RecordListView<QuerySurveilResponseV2> {
  protected readonly noneCode = 'L-TT01';
  private readonly request = this.requiredParam(vehicleQueryParam, () =>
    this.goTo(new TraffPlace('SetupQuerySurveilView')),
  );
  private readonly shown = (this.param(surveilListScreenParam) as Shown | null) ?? newLists();
  protected reply = this.param(surveilListParam);

  override getTitle() {
    return this.request?.hphm || '交通违法';
  }

  override onLoad(): void {
    super.onLoad();
    if (!this.request) return;
    if (MySession.loginUser) this.request.enter = true;
    this.putParam(surveilListScreenParam, this.shown);
    PayDoneEvent.register(onPayDone);
    if (this.isDue) this.after(queryDelay, () => this.isDue && this.query());
  }

  protected head() {
    const labels = tabs.map(({ label }) => label);
    return segments(labels, this.shown.tab, (tab) => this.showTab(tab));
  }

  protected rows() {
    const { reply, shown } = this;
    if (!reply) return nothing;
    if (!reply.traffRecords?.length) return listMessage(reply.emptyMessage || '亲，您的车辆没有违法', 'good-news');
    const { isLicence, empty } = tabs[shown.tab]!;
    const records = reply.traffRecords.filter(({ xh }) => StringUtil.isEmpty(xh) === isLicence);
    return records.length ? shown.lists[shown.tab]!.show(records) : listMessage(empty, 'good-news');
  }

  private showTab(tab: number): void {
    this.shown.tab = tab;
    this.draw();
    if (!this.reply && this.request) this.query();
  }

  protected async openHistory(): Promise<void> {
    if (!this.request) return;
    if (!MySession.loginUser) return this.goTo(new UserPlace('SetupLoginView'));
    const fail = () => Dialogs.alert('系统提示', '系统繁忙，请稍后重试');
    const vehicles = await ask(loadVehicles(), { wait: true, canBeTakenBack: true, fail });
    if (!vehicles) return;
    if (vehicles.value.length) {
      count('历史违法');
      this.putParam(historicalDataParam, [false, this.request]);
      this.goTo(new AnalysePlace('SetupHistoricalDataAnalyseView'));
    } else {
      this.putParam(analyseErrorParam, false);
      this.goTo(new AnalysePlace('SetupAnalyseErrorView'));
    }
  }

  protected call() {
    return MyRPC.traff().queryTraffsV2(this.request);
  }

  protected onReply(reply: QuerySurveilResponseV2): void {
    this.reply = reply;
    this.putParam(surveilListParam, reply);
    TraffUtil.saveTraffSummary(this.request!, reply);
    collectVehicle(this.request!);
  }

  protected onNone(): void {
    const none = new QuerySurveilResponseV2({ traffRecords: [] });
    collectVehicle(this.request!);
    TraffUtil.saveTraffSummary(this.request!, none);
    addInspectionDate(this.request!, none);
  }
}

function newLists(): Shown {
  const unfolded: Unfolded = {};
  const countTap = () => count('交通违法_车辆列表_违法列表_办理');
  return { tab: 0, lists: tabs.map(({ isLicence }) => new RecordList({ isLicence, texts, countTap }, unfolded)) };
}

/** Without its amounts a row has neither time nor costs. */
function texts({ xh, wfsj, wfdz: place, wfxwmc: behaviour, wfjfs, fkje, znj }: TraffRecord) {
  const isCapture = StringUtil.isNotEmpty(xh);
  if (StringUtil.isEmpty(fkje) || (!isCapture && StringUtil.isEmpty(znj))) return { place, behaviour };
  const summary = isCapture
    ? `扣${wfjfs || 0}分,罚款${yuanOf(fkje)}元`
    : `罚款${yuanOf(fkje)}元，滞纳金${yuanOf(znj)}元`;
  return { time: StringUtil.truncateTo16(wfsj), place, behaviour, summary };
}

function count(label: string): void {
  AnalyticsUtil.trackEventChecked('交通违法', 'onclick', label);
}

function onPayDone(): void {
  clientFactory.putParam(surveilListParam, null);
  clientFactory.goBackTo(new TraffPlace('SetupSurveilListView'));
}
