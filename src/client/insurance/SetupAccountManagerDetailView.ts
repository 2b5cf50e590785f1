/*
 * Shows one manager as lit-html content inside a scroll panel and lets the user bind, unbind or
 * write to them. The manager comes from a page parameter and is drawn at once; load then swaps in
 * the server's answer and looks up the phone's address for a later bind. Two managers are kept
 * apart: the one on the page and the one the header button takes as bound. Since show compares
 * them, bound has to be set before show runs. Trips to a promotion or back to the chat pass their
 * state through page parameters.
 */
import { html, nothing, render } from 'lit-html';
import { ScrollPanel } from '../../platform/screen/ScrollPanel';
import type { Activityinfo } from '../../shared/model/insurance/Activityinfo';
import { InsuranceStoreBean } from '../../shared/model/insurance/InsuranceStoreBean';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { UserInfo } from '../../shared/model/insurance/UserInfo';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { param } from '../core/params';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { mButton } from '../core/ui/form/mButton';
import { footBar } from '../core/ui/view/footBar';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { StringUtil } from '../core/util/StringUtil';
import { icon } from './icons';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { managerDetails } from './managerDetails';
import { tell } from './notices';
import { backFromActivityParam, backToChatParam, fromNearbyParam, insureUserParam } from './params';
import { findPlace, locate } from './position';
import { openChat, openPromotion } from './ways';

/** How far the screen was scrolled when a promotion was opened. */
const scrollParam = param<number>('theScrollFromManagerDetail', 'SetupAccountManagerDetailView');

/** One account manager with store and promotions. Here the user binds or unbinds them, or begins to chat. */
export class SetupAccountManagerDetailView extends MyInsuranceUserView {
  private manager: Insureuser | null = null;
  /** As the header's button shows it: after a refusal the session doesn't know it any more. */
  private bound: Insureuser | null = null;
  /**
   * Sent along with a bind or unbind; null until load has located the phone, and for a blank
   * address.
   */
  private address: string | null = null;
  /**
   * Set by the first tap on the footer's button and not reset here, so a second tap can't navigate
   * twice.
   */
  private isLeaving = false;
  private readonly panel = new ScrollPanel();

  override getTitle() {
    return this.manager?.displyName ?? '';
  }

  protected override initForUser(): void {
    const manager = this.requiredParam(insureUserParam);
    if (!manager) return;
    if (MySession.accountManagerLoaded) this.begin(manager);
    else this.withAccountManager(() => this.beginOrLeave(manager));
  }

  /** The manager who is bound has to be known: a page that was dropped knew it. */
  private beginOrLeave(manager: Insureuser): void {
    // The session may still lack its manager after the attempt to load. Without it the button
    // could offer to bind someone who is bound already, so the page goes back, once the slide is
    // over.
    if (MySession.accountManagerLoaded) this.begin(manager);
    else this.afterSlide(() => this.backPanel.goBack());
  }

  private begin(manager: Insureuser): void {
    this.bound = MySession.accountManager;
    this.show(manager);
    // The scroll place counts only on the way back from a promotion. Both parameters are read
    // before they are removed, so that they serve a single return.
    const place = this.param(backFromActivityParam) ? this.param(scrollParam) : null;
    this.clientFactory.removeParams(scrollParam, backFromActivityParam);
    // Compared with null because 0, the top of the page, is a kept place too. A restored page
    // skips the request.
    if (place === null) this.load(manager);
    else this.panel.place = place;
  }

  override stop(): void {
    super.stop();
    this.putParam(backToChatParam, null);
  }

  protected override userContent() {
    return this.manager ? html`${this.panel.element}` : waitingPanel;
  }

  protected override footer() {
    if (!this.manager) return nothing;
    return footBar(mButton(html`${icon.send}发送消息`, () => this.sendMessage()));
  }

  private show(manager: Insureuser): void {
    this.manager = manager;
    const details = managerDetails(manager, (activity) => this.openActivity(manager, activity));
    render(details, this.panel.content);
    this.setRightButtonText(this.bound?.id === manager.id ? '解绑' : '绑定', () => this.askToBind(manager));
  }

  private async load({ id }: Insureuser): Promise<void> {
    const found = await ask(MyRPC.insurance().getInsureUserByInsureidOrPhoneNo(this.userId, [id ?? -1], null, 0, 0));
    if (!found) return;
    // No match leaves the manager who is already drawn on the page.
    const fresh = found.value?.[0];
    if (!fresh) return tell('查询客户经理详情失败');
    this.show(fresh);
    if (this.checkOnline()) this.address = (await locate(findPlace()))?.address.trim() || null;
  }

  private askToBind(manager: Insureuser): void {
    // Without a bound manager there is nothing to give up, so no question is asked.
    if (!this.bound) this.bind(manager, true);
    else if (this.bound.id === manager.id) {
      Dialogs.confirm('', `确定要解绑当前客户经理"${this.getTitle()}"`, () => this.bind(manager, false));
    } else Dialogs.confirm('', '绑定新客户经理后，以前的客户经理会自动解绑', () => this.bind(manager, true));
  }

  private async bind(manager: Insureuser, isBinding: boolean): Promise<void> {
    if (!this.checkLogin()) return;
    const action = isBinding ? '绑定' : '解绑';
    const bound = isBinding ? manager : null;
    const call = () => {
      AnalyticsUtil.trackEventChecked('客户经理详情', '点击', action);
      const user = new UserInfo({ id: this.userId, address: this.address });
      return MyRPC.insurance().bindInsure(user, manager.id, isBinding);
    };
    const done = await send(call, {
      wait: '正在加载中...',
      keep: () => MySession.setAccountManager(bound),
      ifLeft: `${action}成功`,
      fail(failure) {
        tell(`${action}失败`, 2000);
        if (!(failure instanceof WebTransException)) return;
        // A WebTransException makes the session forget its manager, while bound stays, so the
        // header button keeps its text.
        MySession.accountManager = null;
        MySession.accountManagerLoaded = false;
      },
    });
    if (!done) return;
    // Not in `keep`: a user who has left may be looking at another manager.
    this.putParam(insureUserParam, bound);
    if (!isBinding) this.putParam(fromNearbyParam, false);
    this.bound = bound;
    // load may have replaced the manager during the wait, so the newer one is drawn again. bound
    // is set first because show picks the button's text from it.
    this.show(this.manager ?? manager);
    tell(`${action}成功`, 2000);
  }

  private sendMessage(): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    // Opened from a chat, the page returns there and hands over the manager; otherwise a chat is
    // opened anew.
    if (this.param(backToChatParam)) {
      this.putParam(fromNearbyParam, true);
      this.putParam(insureUserParam, this.manager);
      this.clientFactory.goBack();
    } else openChat(this.manager);
  }

  private openActivity(manager: Insureuser, activityInfo: Activityinfo): void {
    const name = manager.org?.name;
    this.putParam(insureUserParam, manager);
    this.putParam(scrollParam, this.panel.place);
    openPromotion(new InsuranceStoreBean({ activityInfo, orgName: StringUtil.isEmpty(name) ? '' : name }));
  }
}
