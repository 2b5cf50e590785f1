import { html, nothing } from 'lit-html';
import { WflxEnum } from '../../shared/model/TraffRecords';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import { MySession } from '../core/MySession';
import { PhoneView } from '../core/ui/view/PhoneView';
import { TraffPlace } from '../places';
import { cardTitleView } from '../user/common/cardTitleView';
import { TraffUtil } from './common/TraffUtil';
import { digitsOf } from './PayingCard';
import { offeredCardsParam, selectedCardParam, wflxParam } from './params';

/** The user chooses the bank card that pays for a violation. */
export class SetupTraffSelectCardView extends PhoneView {
  private readonly offer = this.requiredParam(offeredCardsParam, () =>
    this.goTo(new TraffPlace('SetupQueryViolationsView')),
  );

  override getTitle() {
    return '我的银行卡';
  }

  protected override content() {
    const [offered, current] = this.offer ?? [];
    if (!offered) return nothing;
    return html`${this.payingCards(offered).map(([key, card]) =>
      cardTitleView(card, () => this.choose(key), digitsOf(key) === digitsOf(current ?? '')),
    )}`;
  }

  /** Anybody may pay what has been decided; for a camera capture the user has to answer with an own card. */
  private payingCards(offered: ReadonlyMap<string, UCardInfo>): (readonly [key: string, card: UCardInfo])[] {
    const { bankCards, licenceNo } = MySession.loginUser ?? {};
    if (this.param(wflxParam) === WflxEnum.已处罚的违法事实.code) {
      return (bankCards ?? []).map((card) => [card.cardNo ?? '', card]);
    }
    return [...offered].filter(([, { sfzmhm }]) => licenceNo && sfzmhm === licenceNo);
  }

  private choose(key: string): void {
    this.putParam(selectedCardParam, key);
    TraffUtil.saveBankCardNo(digitsOf(key));
    this.clientFactory.goBack();
  }
}
