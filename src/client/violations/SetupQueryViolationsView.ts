import './SetupQueryViolationsView.css';
import { html, nothing } from 'lit-html';
import type { SimplePlace } from '../../sdk/SimplePlace';
import { isMovraEdition } from '../../settings';
import { JszInfoEffectivenessEnum } from '../../shared/_enum/JszInfoEffectivenessEnum';
import { PanelType } from '../../shared/_enum/PanelType';
import { JszRequest } from '../../shared/model/JszRequest';
import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { QuerySurveilResponseV2 } from '../../shared/model/QuerySurveilResponseV2';
import type { QueryViolationResponse } from '../../shared/model/QueryViolationResponse';
import type { UUser } from '../../shared/model/UUser';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { ask } from '../core/calls';
import { PaidEvent } from '../core/events';
import { HandlerUtil } from '../core/HandlerUtil';
import { checkLoginEnded, handleFailure } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';
import { cllxParam } from '../pay/params';
import { HomePlace, TraffPlace, UserPlace, XxmfPlace } from '../places';
import { TraffUtil } from '../traff/common/TraffUtil';
import { otherCarQueryParam } from '../traff/params';
import { lastViolations } from './lastViolations';
import { MovraStatusBar } from './MovraStatusBar';
import {
  type CarData,
  carDataParam,
  carNoParam,
  isJszParam,
  lswfDetailParam,
  panelTypeParam,
  savedListParam,
  studyGoesOnParam,
  updateTimeParam,
  violationDetailParam,
  violationsFromHomeParam,
} from './params';
import { QueryProgress } from './QueryProgress';
import { type Totals, ViolationList } from './ViolationList';

const vehicle = PanelType.车辆违章.code;
const licence = PanelType.驾驶证违章.code;
const history = PanelType.违章历史.code;
const study = PanelType.学习减分.code;

const offline = '网络连接不给力';
/** That there are no violations comes as a failure, under these codes and longer ones. */
const noneOfVehicle = { code: 'L-TT01', text: '亲，您的车辆没有违法' };
const noneOfLicence = { code: 'L-TT02', text: '亲，您的驾驶证没有违法' };

/** The list tells every failure in its own place, an ended login, too: to the list a failure is an answer. */
interface Outcome<T> {
  readonly reply: T | null;
  readonly failure: unknown;
}

/**
 * The violations that the police hold against the user's vehicle or another one, against the user's
 * licence, or that the vehicle had in the past: `panelTypeParam` says which. The list outlives the screen,
 * so answers reach it through `keep`.
 */
export class SetupQueryViolationsView extends PhoneView {
  private readonly panelKind = this.param(panelTypeParam) || vehicle;
  private readonly savedList = this.param(savedListParam);
  private readonly statusBar =
    isMovraEdition && this.panelKind === vehicle
      ? new MovraStatusBar(this.param(updateTimeParam), () => this.refresh())
      : null;
  private readonly list = this.savedList ?? new ViolationList(this.panelKind, this.statusBar !== null);

  override getTitle() {
    const plate = MySession.loginUser?.currentVehicle?.hphm;
    if (this.panelKind === licence) return '违法查询';
    if (this.panelKind === history) return twoLines('历史违法明细', plate);
    if (this.panelKind === study) return twoLines('减分办理', this.param(carDataParam)?.[0] ?? plate);
    return twoLines('违法查询', this.param(carNoParam) ?? plate);
  }

  override init(): void {
    super.init();
    this.list.refresh = () => this.refresh();
    // Whoever looked at a licence before comes to the study with its flag.
    if (this.panelKind === study) this.putParam(isJszParam, false);
    if (this.panelKind === vehicle) this.setRightButtonText('其它车辆', () => this.openOtherCar());
    this.takeBack(() => this.leave());
  }

  override onLoad(): void {
    super.onLoad();
    this.on(PaidEvent, () => this.query());
    if (!this.savedList || this.panelKind === study) this.query();
  }

  protected override content() {
    const hasSummary = this.panelKind === vehicle || this.panelKind === licence;
    return html`<div class="column queryViolations">
      ${hasSummary ? this.list.summaryBar : nothing} ${this.statusBar?.element}
      ${this.list.element}
    </div>`;
  }

  private openOtherCar(): void {
    this.putParam(savedListParam, this.list);
    this.goTo(new TraffPlace('SetupQueryOtherCarView'));
  }

  private leave(): void {
    if (this.panelKind === study) this.putParam(studyGoesOnParam, true);
    this.clientFactory.goBackTo(this.placeBefore);
  }

  private get placeBefore(): SimplePlace {
    if (this.panelKind === licence) return new TraffPlace('SetupJszServiceView');
    if (this.panelKind === history) return new TraffPlace('SetupViolationsHistoryView');
    if (this.panelKind === study) return new XxmfPlace('SetupXxmfKckpxx4View');
    return this.param(violationsFromHomeParam) ? new HomePlace() : new TraffPlace('SetupClwzServiceView');
  }

  /** What the search for another vehicle has handed over is old by now. */
  private refresh(): Promise<void> {
    this.putParam(violationDetailParam, null);
    return this.query();
  }

  private async query(): Promise<void> {
    if (!this.checkLogin()) return;
    const user = MySession.loginUser!;
    const handedOver = this.panelKind === vehicle && this.param(violationDetailParam);
    if (handedOver) {
      this.putParam(cllxParam, handedOver.cllx);
      this.showVehicle(handedOver);
    } else if (this.panelKind === licence) await this.queryLicence(user);
    else if (this.panelKind === history) await this.showHistory();
    else await this.queryVehicle(user);
  }

  private async queryVehicle(user: UUser): Promise<void> {
    const isStudy = this.panelKind === study;
    const otherCar = isStudy ? null : this.param(otherCarQueryParam);
    const request = otherCar ?? requestOf(user, isStudy ? this.param(carDataParam) : null);
    if (!request) {
      this.offerRegistration('您尚未登记车辆,是否现在进行登记', HandlerUtil.placeForMissingVehicle(user));
      return;
    }
    const isOwn = !isStudy && !otherCar;
    const last = isOwn ? lastViolations.of(request.hphm) : [];
    if (last.length && !this.list.hasRows) this.list.showRecords(last);
    if (!this.isOnline()) return;

    await ask(this.withProgress(MyRPC.traff().queryTraffsV2(request)), {
      wait: !this.statusBar,
      keep: ({ reply, failure }) => {
        // Meanwhile the user may have found another vehicle's violations: their payment needs that one's type.
        if (reply && !(isOwn && this.param(otherCarQueryParam))) this.putParam(cllxParam, reply.cllx);
        const totals = reply ? this.showVehicle(reply) : this.showFailure(failure, noneOfVehicle);
        if (isOwn) this.putParam(updateTimeParam, reply?.cxsj ?? null);
        if (!totals) return;
        if (isOwn) lastViolations.keep(reply?.traffRecords ?? [], totals);
        if (!otherCar) this.keepForHome(request, totals.count, reply);
      },
    });
  }

  private showVehicle({ cxsj, traffRecords }: QuerySurveilResponseV2): Totals {
    this.statusBar?.showUpdated(cxsj ?? new Date());
    return traffRecords?.length ? this.list.showRecords(traffRecords) : this.list.showNoViolations(noneOfVehicle.text);
  }

  /** A vehicle without violations comes without a reply. */
  private keepForHome(request: QuerySurveilRequest, wfCount: number, reply: QuerySurveilResponseV2 | null): void {
    const info = Object.assign(TraffUtil.loadCarAndJszInfo(), { hphm: request.hphm, wfCount });
    if (this.panelKind === study) info.clsbdh = request.clsbdh;
    if (reply) Object.assign(info, { yxqz: reply.yxqz, queryHphmDate: new Date() });
    TraffUtil.saveCarAndJszInfo(info);
  }

  private async queryLicence(user: UUser): Promise<void> {
    const { licenceNo: jszh, archiveNo: dabh } = user;
    if (StringUtil.isEmpty(jszh)) {
      const place = new UserPlace('SetupModifyLicenseAndArchivesView');
      this.offerRegistration('您尚未登记驾驶证,是否现在进行登记', place);
      return;
    }
    this.showHolder(new JszRequest({ jszh, dabh, jszType: 'me' }));
    if (!this.isOnline()) return;
    await ask(this.withProgress(MyRPC.traff().queryViolation(new JszRequest({ jszh, dabh }))), {
      wait: true,
      keep: ({ reply, failure }) => (reply ? this.showLicence(reply) : this.showFailure(failure, noneOfLicence)),
    });
  }

  private showLicence({ traffRecords }: QueryViolationResponse): void {
    const records = traffRecords ?? [];
    if (records.length) this.list.showRecords(records);
    else this.list.showNoViolations(noneOfLicence.text);
    const party = records.at(-1)?.dsr;
    if (party) this.list.setName(party);
  }

  private showHolder(request: JszRequest): void {
    const { jsz, xm } = TraffUtil.loadCarAndJszInfo();
    if (xm !== null && jsz === request.jszh) {
      this.list.setName(xm);
      return;
    }
    const show = (name?: string | null) => {
      if (name || !this.list.hasName) this.list.setName(name || '-');
    };
    ask(MyRPC.traff().queryJszByEffectiveness(request, JszInfoEffectivenessEnum.Kavru数据.code), {
      keep: (holder) => {
        show(holder?.xm);
        // The user may have registered another licence meanwhile.
        if (MySession.loginUser?.licenceNo === request.jszh) TraffUtil.saveLicenceInfo(holder);
      },
      fail: (failure) => {
        handleFailure(failure);
        show(xm);
      },
    });
  }

  private async showHistory(): Promise<void> {
    const violations = this.param(lswfDetailParam);
    if (!violations) return;
    const explain = this.list.showHistory(violations);
    if (!violations.length) return;
    await ask(MyRPC.analyse().queryWfxwExplanation(violations[0]!.groupName), {
      keep: (rows) => explain(rows?.[0]?.get('explanation') ?? ''),
    });
  }

  private isOnline(): boolean {
    if (this.checkOnline(offline)) return true;
    this.list.showError(offline, 'offline');
    return false;
  }

  /** A vehicle's outcome comes when the count has reached its end. The mirror's edition shows that count. */
  private async withProgress<T>(call: Promise<T | null>): Promise<Outcome<T>> {
    if (!this.statusBar || !this.list.hasRows) this.list.showWaiting();
    const showProgress = (percent: number) => this.statusBar?.showProgress(percent);
    const progress = this.panelKind === vehicle ? new QueryProgress(showProgress) : null;
    const outcome = await call.then(
      (reply) => ({ reply, failure: null }),
      (failure: unknown) => ({ reply: null, failure }),
    );
    await progress?.finish();
    return outcome;
  }

  /** Gives the totals when the failure only says that there are no violations. */
  private showFailure(failure: unknown, none: typeof noneOfVehicle): Totals | null {
    const told = failure instanceof WebTransException ? failure : null;
    if (told?.code?.includes(none.code)) {
      this.statusBar?.showUpdated(new Date());
      return this.list.showNoViolations(none.text);
    }
    this.statusBar?.showFailure();
    this.list.showError(told?.message || '查询失败，请重试。', 'error', () => {
      if (!checkLoginEnded(failure)) this.list.refresh();
    });
    return null;
  }

  private offerRegistration(question: string, place: SimplePlace): void {
    Dialogs.confirm('系统提示', question, () => this.goTo(place));
  }
}

function twoLines(title: string, plate: string | null | undefined) {
  return html`${title}<small>${plate}</small>`;
}

/** The vehicle that the study is about, else the user's own; none when the user has none. */
function requestOf({ currentVehicle }: UUser, chosen: CarData | null): QuerySurveilRequest | null {
  if (chosen) return new QuerySurveilRequest({ hphm: chosen[0], hpzl: chosen[1], clsbdh: chosen[2], enter: true });
  if (!currentVehicle) return null;
  const { hphm, hpzl, clsbdh } = currentVehicle;
  return new QuerySurveilRequest({ hphm, hpzl, clsbdh, enter: true });
}
