/*
 * Searches for a manager by phone number from a box in the title. onSearch validates the number,
 * finds the phone's position, asks the server with both and stores the answer in managers, from
 * which userContent picks hint, notice or rows. A step that fails ends the search and leaves the
 * earlier result standing.
 */
import { html } from 'lit-html';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MNumberTextBox } from '../core/ui/form/MNumberTextBox';
import { phoneNumber } from '../core/ui/form/plainNumber';
import { searchBox, searchHint } from '../core/ui/form/searchBox';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { closeKeyboard } from '../core/ui/view/closeKeyboard';
import { StringUtil } from '../core/util/StringUtil';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { managerInfoWidget } from './managerInfoWidget';
import { findPoint, locate } from './position';

/** Finds an account manager by the phone number that is typed into the header. */
export class SetupManagerQueryView extends MyInsuranceUserView {
  private readonly phone = new MNumberTextBox({ title: '手机号码', maxLength: 11, format: phoneNumber });
  /**
   * Undefined before the first answer, which gives the hint; an empty array means that nothing was
   * found.
   */
  private managers: readonly Insureuser[] | undefined;

  override getTitle() {
    return '附近';
  }

  protected override initForUser(): void {
    this.setTitleWidget(searchBox(this.phone, () => this.onSearch()));
    this.setRightButtonText('搜索', () => this.onSearch());
  }

  protected override userContent() {
    if (!this.managers) return searchHint('通过手机号码查找客户经理');
    if (!this.managers.length) return noDataWidget('对不起，无搜索结果', 'not-found');
    return html`${this.managers.map(managerInfoWidget)}`;
  }

  private async onSearch(): Promise<void> {
    const phoneNo = this.phone.getText();
    if (!phoneNo) return Dialogs.alert('系统提示', '请输入11位手机号码');
    if (!StringUtil.isMobileNumber(phoneNo)) return Dialogs.alert('系统提示', '手机号码格式错误');
    if (!this.checkOnline()) return;
    closeKeyboard();
    // Shared by both waits, so the user sees one message across the position search and the
    // request.
    const waiting = { wait: '正在加载客户经理.....', canBeTakenBack: true };
    const point = await locate(findPoint(), waiting);
    // Login is checked after the position is found, just before userId is sent.
    if (!point || !this.checkLogin()) return;
    const call = MyRPC.insurance().getInsureUserByInsureidOrPhoneNo(this.userId, null, phoneNo, point.lng, point.lat);
    const found = await ask(call, waiting);
    if (!found) return;
    // A null value becomes [], or the hint would appear again instead of the empty result.
    this.managers = found.value ?? [];
    this.draw();
  }
}
