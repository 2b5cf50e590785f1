/*
 * Asks the server for the logged-in user's licence and shows its details with the days to the next
 * clearing. onLoad chooses between three ways: the login screen without a login, an offer to
 * register when the account has no licence number, and otherwise the request. found runs query and
 * redraws the view, and content shows either its state or the registration button.
 */
import { html } from 'lit-html';
import { JszInfoEffectivenessEnum } from '../../shared/_enum/JszInfoEffectivenessEnum';
import { JszRequest } from '../../shared/model/JszRequest';
import type { JszResponse } from '../../shared/model/JszResponse';
import { ask } from '../core/calls';
import { PaidEvent } from '../core/events';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { mButton } from '../core/ui/form/mButton';
import { detailCard } from '../core/ui/list/detailCard';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace, TraffPlace, UserPlace } from '../places';
import { saveLicenceInfo } from './common/carAndJszInfo';
import { dayOf, daysToClearing } from './dayCounts';
import { dayFigure } from './dayFigure';
import { jszInfoFromHomeParam } from './params';

/**
 * The server's figure counts points already taken, so the card shows the rest: 3 taken leaves 9.
 */
const allPoints = 12;

/** The user's licence as the police hold it today. */
export class SetupQueryJszInfoView extends PhoneView {
  private readonly found = new Fetched(
    () => this.query(),
    () => this.draw(),
    { failedText: '查询失败，请重试。' },
  );

  override getTitle() {
    return '驾驶证信息';
  }

  override init(): void {
    this.setBackText('驾驶证');
    super.init();
    // The way back depends on where the user came from: the home screen if the parameter was set
    // there, otherwise the licence chat.
    const before = this.param(jszInfoFromHomeParam) ? new HomePlace() : new TraffPlace('SetupJszServiceView');
    this.takeBack(() => this.clientFactory.goBackTo(before));
  }

  override onLoad(): void {
    super.onLoad();
    this.on(PaidEvent, () => this.openAnew());
    const user = MySession.loginUser;
    if (user && StringUtil.isEmpty(user.licenceNo)) this.offerToRegister();
    else if (user) this.found.load();
    else this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  protected override content() {
    const user = MySession.loginUser;
    // Without a user this still shows the state of found, as onLoad is already leading to the
    // login screen. The registration button is for an account that has no number.
    if (!user || StringUtil.isNotEmpty(user.licenceNo)) return this.found.show(licenceDetails);
    return html`${noDataWidget('您尚未登记驾驶证', 'no-licence')}${mButton('登记驾驶证', () => this.register())}`;
  }

  private offerToRegister(): void {
    Dialogs.confirm('系统提示', '您尚未登记驾驶证,是否现在进行登记', () => this.register());
  }

  private register(): void {
    this.goTo(new UserPlace('SetupModifyLicenseAndArchivesView'));
  }

  private async query() {
    // Without a login or a connection nothing is asked and the result is undefined, the same as
    // for a question without an answer.
    if (!this.checkLogin() || !this.checkOnline()) return;
    const { licenceNo: jszh, archiveNo: dabh } = MySession.loginUser!;
    const found = await ask(findLicence(new JszRequest({ jszh, dabh })), { wait: true });
    // Saved just after an answer, so a failed query leaves what was saved before untouched.
    if (found) saveLicenceInfo(found.value.licence);
    return found;
  }
}

function licenceDetails({ licence, days }: { readonly licence: JszResponse; readonly days: number | null }) {
  const { sfzmhm, xm, zjcx, ljjf, yxqs, yxqz } = licence;
  return html`<section class="card">${dayFigure('距离清分日期', days)}</section>
    ${detailCard([
      ['驾驶证:', sfzmhm],
      ['姓名:', xm],
      ['准驾车型:', zjcx],
      ['剩余分值:', `${allPoints - ljjf}分`],
      ['有效起始日期:', yxqs?.slice(0, 10) ?? '-'],
      ['换证日期:', yxqz ? html`${yxqz.slice(0, 10)}<small>前90日内申请换领新驾驶证</small>` : '-'],
    ])}`;
}

/** The days are counted from the server's date: the phone's clock may be wrong. */
async function findLicence(request: JszRequest) {
  const { code } = JszInfoEffectivenessEnum.当天Kavru数据;
  const licence = await MyRPC.traff().queryJszByEffectiveness(request, code).then(present);
  // The date is asked for after the licence has arrived, so a failed licence query ends here
  // without a second request. If the date fails, the whole result fails with it.
  const today = dayOf(await MyRPC.user().getCurrentDate());
  return { licence, days: daysToClearing(licence.cclzrq, today) };
}
