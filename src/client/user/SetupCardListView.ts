/*
 * Shows the fetched bank cards with a key to add one, and plugs their deletion into the editable
 * list. `load` runs when the screen opens and again on each `LoginEvent` that carries a user, so
 * the rows follow changes made to the account elsewhere.
 */
import { html } from 'lit-html';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { LoginEvent } from '../core/events';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { fetchedBankCards, forgetBankCards } from '../core/session/ownLists';
import { Toast } from '../core/ui/dialog/Toast';
import { mButton } from '../core/ui/form/mButton';
import { present } from '../core/util/present';
import { UserPlace } from '../places';
import { cardTitleView } from './common/cardTitleView';
import { EditableListView } from './EditableListView';

const mostCards = 5;

/** The user's bank cards: up to five, several can be deleted at once. */
export class SetupCardListView extends EditableListView<UCardInfo> {
  private readonly fetched = fetchedBankCards(() => this.draw());

  override getTitle() {
    return '银行卡';
  }

  override init(): void {
    // An event without a user, such as a logout, loads nothing.
    super.init();
    // A card may be saved, or deleted, after its screen was left.
    this.on(LoginEvent, ({ user }) => user && this.load());
  }

  override onLoad(): void {
    super.onLoad();
    this.load();
  }

  protected override content() {
    const row = (card: UCardInfo) => cardTitleView(card, () => this.toggle(card), this.isSelected(card));
    return this.fetched.show((cards) => html`${cards.map(row)}${mButton('添加', () => this.add())}`);
  }

  protected override items() {
    // Until the cards are there the list counts as empty, so the header offers no editing.
    return this.fetched.value ?? [];
  }

  private load(): void {
    // Editing ends before the fetch: the selection compares objects, and newly fetched cards would
    // not match the chosen ones.
    this.setEditing(false);
    this.fetched.load();
  }

  private add(): void {
    // With four cards the form opens, with five only the toast appears.
    if (this.items().length >= mostCards) {
      Toast.make(`最多只能收藏${mostCards}张银行卡`, 3000).show();
      return;
    }
    AnalyticsUtil.trackEventChecked('我', '点击', '我-银行卡-添加-(131)');
    this.goTo(new UserPlace('SetupAddCardView'));
  }

  protected override delete(selected: readonly UCardInfo[]): void {
    AnalyticsUtil.trackEventChecked('我', '点击', '我-银行卡-删除-(133)');
    const ids = selected.map(({ id }) => id!);
    // The server answers with the whole user, who replaces the one in the session. Editing isn't
    // ended here; `load` does that.
    send(() => MyRPC.user().userdelcardinfolist(ids).then(present).catch(forgetBankCards), {
      wait: '删除中...',
      keep: (user) => MySession.setLoginUser(user),
    });
  }
}
