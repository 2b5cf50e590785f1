import { html } from 'lit-html';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import { PhoneView } from '../core/ui/view/PhoneView';
import { TraffPlace } from '../places';
import { cardTitleView } from '../user/common/cardTitleView';
import { TraffUtil } from './common/TraffUtil';
import { offeredCardsParam, selectedCardParam } from './params';

/** The user chooses the bank card that pays for a violation. */
export class SetupTraffSelectCardView extends PhoneView {
  private readonly offer = this.requiredParam(offeredCardsParam, () =>
    this.goTo(new TraffPlace('SetupQueryViolationsView')),
  );

  override getTitle() {
    return '我的银行卡';
  }

  protected override content() {
    const [cards = [], current] = this.offer ?? [];
    return html`${cards.map((card) => cardTitleView(card, () => this.choose(card), card.digits === current))}`;
  }

  private choose({ digits }: UCardInfo): void {
    this.putParam(selectedCardParam, digits);
    TraffUtil.saveBankCardNo(digits);
    this.clientFactory.goBack();
  }
}
