import './SetupCardListView.css';
import { html, nothing } from 'lit-html';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { LoginEvent } from '../core/events';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { Toast } from '../core/ui/dialog/Toast';
import { mButton } from '../core/ui/form/mButton';
import { PhoneView } from '../core/ui/view/PhoneView';
import { present } from '../core/util/present';
import { UserPlace } from '../places';
import { cardTitleView } from './common/cardTitleView';

const mostCards = 5;

/** The user's bank cards: up to five, several can be deleted at once. */
export class SetupCardListView extends PhoneView {
  private cards: readonly UCardInfo[] = MySession.loginUser?.bankCards ?? [];
  private isEditing = false;
  /** In the order in which they were chosen. */
  private selected: readonly UCardInfo[] = [];

  override getTitle() {
    return '银行卡';
  }

  override init(): void {
    this.setBackText('我');
    super.init();
    this.setEditing(false);
    this.backPanel.setBackPlace(new UserPlace());
    this.onBack(() => this.goTo(new UserPlace()));
    // A card may be saved, or deleted, after its screen was left.
    this.on(LoginEvent, ({ user }) => this.show(user?.bankCards ?? this.cards));
  }

  protected override content() {
    return html`${this.cards.map((card) =>
      cardTitleView(card, () => this.toggle(card), this.isEditing ? this.selected.includes(card) : undefined),
    )}
    ${mButton('添加', () => this.add())}`;
  }

  protected override footer() {
    if (!this.isEditing) return nothing;
    const count = this.selected.length;
    return html`<div class="cardList_bar">
      <button @click=${() => this.toggleAll()}>${this.isAllSelected() ? '取消全选' : '全选'}</button>
      <button class=${count ? 'ready' : ''} @click=${() => this.delete()}>${count ? `删除(${count})` : '删除'}</button>
    </div>`;
  }

  private show(cards: readonly UCardInfo[]): void {
    this.cards = cards;
    this.setEditing(false);
  }

  private setEditing(isEditing: boolean): void {
    this.isEditing = isEditing;
    this.selected = [];
    this.setRightButtonText(isEditing ? '取消' : '编辑', () => this.setEditing(!isEditing));
  }

  private toggle(card: UCardInfo): void {
    if (!this.isEditing) return;
    const { selected } = this;
    this.select(selected.includes(card) ? selected.filter((other) => other !== card) : [...selected, card]);
  }

  private toggleAll(): void {
    this.select(this.isAllSelected() ? [] : this.cards);
  }

  private select(cards: readonly UCardInfo[]): void {
    this.selected = cards;
    this.draw();
  }

  private isAllSelected(): boolean {
    return this.selected.length > 0 && this.selected.length === this.cards.length;
  }

  private add(): void {
    if (this.cards.length >= mostCards) {
      Toast.make(`最多只能收藏${mostCards}张银行卡`, 3000).show();
      return;
    }
    AnalyticsUtil.trackEventChecked('我', '点击', '我-银行卡-添加-(131)');
    this.goTo(new UserPlace('SetupAddCardView'));
  }

  private async delete(): Promise<void> {
    const { selected } = this;
    if (!selected.length) {
      Dialogs.alert('系统提示', '请选择要删除的条目');
      return;
    }
    AnalyticsUtil.trackEventChecked('我', '点击', '我-银行卡-删除-(133)');
    const ids = selected.map(({ id }) => String(id));
    const deleted = await send(() => MyRPC.user().userdelcardinfolist(ids).then(present), {
      wait: '删除中...',
      keep: (user) => MySession.setLoginUser(user),
    });
    if (deleted) this.show(this.cards.filter(({ id }) => !ids.includes(String(id))));
  }
}
