import { html } from 'lit-html';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import { ask } from '../core/calls';
import { MySession } from '../core/MySession';
import { loadBankCards } from '../core/session/ownLists';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { TraffUtil } from '../traff/common/TraffUtil';
import { cardTitleView } from '../user/common/cardTitleView';
import { selectedCardParam } from './params';

/** The user chooses the bank card that pays for tolls, or for a mirror's deposit. */
export class SetupETCSelectCardView extends PhoneView {
  private hasFailed = false;

  override getTitle() {
    return '我的银行卡';
  }

  override onLoad(): void {
    super.onLoad();
    this.load();
  }

  protected override content() {
    const cards = MySession.loginUser ? MySession.loginUser.bankCards : [];
    if (!cards) return this.hasFailed ? noDataWidget('加载失败', 'error', () => this.load()) : waitingPanel;
    if (!cards.length) return noDataWidget('您还没有添加银行卡');
    return html`${cards.map((card) => cardTitleView(card, () => this.choose(card)))}`;
  }

  private async load(): Promise<void> {
    this.hasFailed = !(await ask(loadBankCards()));
    this.draw();
  }

  private choose({ digits }: UCardInfo): void {
    this.putParam(selectedCardParam, digits);
    TraffUtil.saveBankCardNo(digits);
    this.clientFactory.goBack();
  }
}
