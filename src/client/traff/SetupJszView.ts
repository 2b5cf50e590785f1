/*
 * Shows the logged-in user's licence, with ways on to its violations and to other licences. onLoad
 * sends a visitor without a login to the login screen; otherwise loadLicence takes the status left
 * in the shared parameter if it is current and has the same number, and asks the server if not.
 * Either way the result lands in summary, which content and status draw from.
 */
import { html, nothing } from 'lit-html';
import { JszRequest } from '../../shared/model/JszRequest';
import type { JszSummary } from '../../store/JszSummary';
import { ask, quietly, send } from '../core/calls';
import { PaidEvent } from '../core/events';
import { showFailureDialog } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { isRealNameVerified } from '../core/session/isRealNameVerified';
import { loadVehicles } from '../core/session/ownLists';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { mButton } from '../core/ui/form/mButton';
import { PhoneView } from '../core/ui/view/PhoneView';
import { present } from '../core/util/present';
import { HomePlace, TraffPlace, UserPlace } from '../places';
import { TraffUtil } from './common/TraffUtil';
import { daysToClearing } from './dayCounts';
import { headKey } from './figureHead';
import { countAction } from './handleViolation';
import { icon } from './icons';
import { JszMessageDialog } from './JszMessageDialog';
import { licenceCard, licenceNotFound, licenceStatus } from './licenceCard';
import { optionWidgetList } from './optionWidgetList';
import {
  jszTypeParam,
  licenceRequestParam,
  licenceStatusParam,
  typedLicenceParam,
  violationListParam,
  violationListScreenParam,
} from './params';

const dots = ['', '.', '..', '...'];
const lateClearing =
  '由于系统调整导致小部分用户驾驶证未及时清分，若您发现该情况，请携带本人相关证件到违法处理窗口申诉。';

/** The user's own licence. When the server doesn't answer it shows what the phone has kept. */
export class SetupJszView extends PhoneView {
  protected override swipeBack = false;
  /**
   * Built once with the view, so the query, the comparison in loadLicence and the violation search
   * all use the same licence.
   */
  private readonly request = this.ownRequest();
  private summary: JszSummary | null = null;
  private isLoading = true;
  private ticks = 0;

  override getTitle() {
    return '驾驶证业务';
  }

  override onLoad(): void {
    super.onLoad();
    this.on(PaidEvent, () => this.openAnew());
    if (!MySession.loginUser) {
      this.goToAfterLoading(new UserPlace('SetupLoginView'));
      return;
    }
    if (this.param(typedLicenceParam)) this.putParam(jszTypeParam, 'me');
    this.loadLicence();
  }

  protected override content() {
    const { summary } = this;
    // Deletion is offered once a summary is there, and not to a user whose real name is verified.
    const canDelete = summary && !isRealNameVerified();
    const deleteKey = canDelete ? headKey('删除驾驶证', icon.trash, () => this.confirmDelete()) : nothing;
    const other = { title: '查询其他驾驶证', text: '扣分、清分周期', iconClass: 'traff_jsz_zt' };
    return html`${licenceCard(summary ?? { sfzmhm: this.request.jszh }, this.status(), deleteKey)}
      ${mButton(html`${icon.search}交通违法查询`, () => this.queryViolations())}
      ${optionWidgetList([{ ...other, onTap: () => this.queryOther() }])}`;
  }

  private status() {
    const { summary, ticks } = this;
    if (summary) return licenceStatus(summary, '更新日期：', summary.lastModified, clearingNotice(summary));
    if (!this.isLoading) return licenceNotFound('未查询到驾驶证信息\n请点击刷新', () => this.loadLicence());
    // The first tick shows no dots, the second one, the fourth three, and the fifth starts over,
    // since (5 - 1) % 4 is 0. Before the first tick there are none either.
    return html`<p class="waiting" role="status">驾驶证信息查询中${ticks ? dots[(ticks - 1) % dots.length] : ''}</p>`;
  }

  private ownRequest(): JszRequest {
    const { licenceNo: jszh = null, archiveNo: dabh = null } = MySession.loginUser ?? {};
    // A licence that was typed in wins over the numbers on the account. jszType and validatecode
    // come after the spread, so they replace whatever it carried.
    return new JszRequest({ ...(this.param(typedLicenceParam) ?? { jszh, dabh }), jszType: 'me', validatecode: null });
  }

  private async loadLicence(): Promise<void> {
    const { licence, isOutdated } = this.param(licenceStatusParam) ?? {};
    // A camera capture may have been handled with somebody else's.
    if (licence?.sfzmhm === this.request.jszh && !isOutdated) this.summary = TraffUtil.saveJszSummary(licence);
    else await this.queryLicence();
    this.isLoading = false;
    this.draw();
  }

  private async queryLicence(): Promise<void> {
    this.isLoading = true;
    this.draw();
    // Shared with the timer below: once the question is settled, the callback returns false and
    // neither counts nor draws any more.
    let isOut = true;
    this.every(1000, () => {
      if (!isOut) return false;
      this.ticks++;
      return this.draw();
    });
    const found = await ask(MyRPC.traff().queryJsz(this.request).then(present), {
      fail: (failure) => {
        // The failure is reported when the phone has kept nothing either. Otherwise the kept
        // summary is shown, and its own modification date tells how old it is.
        this.summary = TraffUtil.loadJszSummary();
        if (!this.summary) showFailureDialog(failure);
      },
    });
    isOut = false;
    // After a failure the summary set by the fail handler has to stay, and there is nothing new to
    // save.
    if (!found) return;
    this.putParam(licenceStatusParam, { licence: found.value });
    TraffUtil.saveLicenceAndFileNo(this.request);
    this.summary = TraffUtil.saveJszSummary(found.value);
  }

  private queryViolations(): void {
    countAction(true, 'Illegalchk');
    if (!this.checkLogin()) return;
    quietly(loadVehicles());
    // A copy, so that the flow set for the violation screen doesn't get into the request this view
    // goes on using.
    this.putParam(licenceRequestParam, new JszRequest({ ...this.request, jszFlow: 'jsz' }));
    // The list of an earlier search is dropped before the screen opens, as it may belong to
    // another licence.
    this.putParam(violationListParam, null);
    this.putParam(violationListScreenParam, null);
    this.goTo(new TraffPlace('SetupViolationListView'));
  }

  private queryOther(): void {
    countAction(true, 'Otherschk');
    this.putParam(jszTypeParam, 'other');
    this.goTo(new TraffPlace('SetupInputJszView'));
  }

  private confirmDelete(): void {
    Dialogs.confirm('系统提示', '确认删除该驾驶证？', async () => {
      // The login is checked after the confirmation, because the request takes the phone number of
      // whoever is logged in at that moment.
      if (!this.checkLogin()) return;
      const deleted = await send(() => MyRPC.user().delJSZ(MySession.loginUser!.phoneNo).then(present), {
        wait: true,
        keep: (user) => {
          MySession.setLoginUser(user);
          // The next visit would show it again, and put it back on the account.
          for (const param of [typedLicenceParam, licenceRequestParam]) this.putParam(param, null);
          this.putParam(licenceStatusParam, null);
          TraffUtil.removeJszSummary();
        },
      });
      if (deleted) this.goTo(new HomePlace());
    });
  }
}

/** In the week after the clearing day there should be no points. */
function clearingNotice({ yxqs, ljjf }: JszSummary) {
  // An unknown clearing day counts as 0 and gives no notice. With 360 days left and 3 points the
  // button appears; with 356 days, or with no points, it doesn't.
  const days = daysToClearing(yxqs, new Date()) ?? 0;
  if (days < 357 || days >= 365 || ljjf <= 0) return nothing;
  return html`<button aria-label="说明" @click=${() => JszMessageDialog.show(lateClearing)}>
    <img src="images/xclk/shuoming.png" width="18" height="17" alt="" />
  </button>`;
}
