/*
 * Lists the user's bank cards and hands on the digits of the one that is tapped: they go into a
 * parameter and to `TraffUtil`, and then the app goes back.
 */
import { html } from 'lit-html';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import { fetchedBankCards } from '../core/session/ownLists';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { TraffUtil } from '../traff/common/TraffUtil';
import { cardTitleView } from '../user/common/cardTitleView';
import { selectedCardParam } from './params';

/** The user chooses the bank card that pays for tolls, or for a mirror's deposit. */
export class SetupETCSelectCardView extends PhoneView {
  private readonly cards = fetchedBankCards(() => this.draw());

  override getTitle() {
    return '我的银行卡';
  }

  override onLoad(): void {
    super.onLoad();
    // Cards that are here already are shown without another request.
    if (!this.cards.isHere) this.cards.load();
  }

  protected override content() {
    return this.cards.show((cards) =>
      cards.length
        ? html`${cards.map((card) => cardTitleView(card, () => this.choose(card)))}`
        : noDataWidget('您还没有添加银行卡'),
    );
  }

  private choose({ digits }: UCardInfo): void {
    // Stored before going back, so that the choice is there when the next screen looks for it.
    this.putParam(selectedCardParam, digits);
    TraffUtil.saveBankCardNo(digits);
    this.clientFactory.goBack();
  }
}
