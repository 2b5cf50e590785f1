import { html } from 'lit-html';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import { MySession } from '../core/MySession';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { TraffUtil } from '../traff/common/TraffUtil';
import { cardTitleView } from '../user/common/cardTitleView';
import { selectedCardParam } from './params';

/** The user chooses the bank card that pays for tolls, or for a mirror's deposit. */
export class SetupETCSelectCardView extends PhoneView {
  override getTitle() {
    return '我的银行卡';
  }

  protected override content() {
    const cards = MySession.loginUser?.bankCards ?? [];
    if (!cards.length) return noDataWidget('您还没有添加银行卡');
    return html`${cards.map((card) => cardTitleView(card, () => this.choose(card)))}`;
  }

  private choose({ cardNo }: UCardInfo): void {
    this.putParam(selectedCardParam, cardNo);
    TraffUtil.saveBankCardNo(cardNo?.replaceAll(' ', '') ?? '');
    this.clientFactory.goBack();
  }
}
