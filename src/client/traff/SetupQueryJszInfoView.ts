import { html, nothing } from 'lit-html';
import { JszInfoEffectivenessEnum } from '../../shared/_enum/JszInfoEffectivenessEnum';
import { JszRequest } from '../../shared/model/JszRequest';
import type { JszResponse } from '../../shared/model/JszResponse';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { detailCard } from '../core/ui/list/detailCard';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace, TraffPlace, UserPlace } from '../places';
import { jszInfoFromHomeParam } from '../violations/params';
import { TraffUtil } from './common/TraffUtil';
import { dayOf, daysToClearing } from './dayCounts';
import { dayFigure } from './dayFigure';

const allPoints = 12;

/** The user's licence as the police hold it today. */
export class SetupQueryJszInfoView extends PhoneView {
  private found: { readonly licence: JszResponse; readonly days: number | null } | null = null;
  private problem: ReturnType<typeof noDataWidget> | typeof nothing = nothing;

  override getTitle() {
    return '驾驶证信息';
  }

  override init(): void {
    this.setBackText('驾驶证');
    super.init();
    const before = this.param(jszInfoFromHomeParam) ? new HomePlace() : new TraffPlace('SetupJszServiceView');
    this.takeBack(() => this.clientFactory.goBackTo(before));
  }

  override onLoad(): void {
    super.onLoad();
    if (MySession.loginUser) this.query();
    else this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  override stop(): void {
    super.stop();
    this.clientFactory.removeParams(jszInfoFromHomeParam);
  }

  protected override content() {
    if (!this.found) return this.problem;
    const { sfzmhm, xm, zjcx, ljjf, yxqs, yxqz } = this.found.licence;
    return html`<section class="card">${dayFigure('距离清分日期', this.found.days)}</section>
      ${detailCard([
        ['驾驶证:', sfzmhm],
        ['姓名:', xm],
        ['准驾车型:', zjcx],
        ['剩余分值:', `${allPoints - ljjf}分`],
        ['有效起始日期:', yxqs?.slice(0, 10) ?? '-'],
        ['换证日期:', yxqz ? html`${yxqz.slice(0, 10)}<small>前90日内申请换领新驾驶证</small>` : '-'],
      ])}`;
  }

  private async query(): Promise<void> {
    if (!this.checkLogin()) return;
    const { licenceNo: jszh, archiveNo: dabh } = MySession.loginUser!;
    if (StringUtil.isEmpty(jszh)) this.problem = noDataWidget('您尚未登记驾驶证', 'no-licence');
    else if (!this.checkOnline()) this.problem = noDataWidget('网络连接不给力', 'offline', () => this.query());
    else {
      this.found = (await ask(findLicence(new JszRequest({ jszh, dabh })), { wait: true }))?.value ?? null;
      if (this.found) TraffUtil.saveLicenceInfo(this.found.licence);
      else this.problem = noDataWidget('查询失败，请重试。', 'error', () => this.query());
    }
    this.draw();
  }
}

/** The days are counted from the server's date: the phone's clock may be wrong. */
async function findLicence(request: JszRequest) {
  const { code } = JszInfoEffectivenessEnum.当天Kavru数据;
  const licence = await MyRPC.traff().queryJszByEffectiveness(request, code).then(present);
  const today = dayOf(await MyRPC.user().getCurrentDate());
  return { licence, days: daysToClearing(licence.cclzrq, today) };
}
