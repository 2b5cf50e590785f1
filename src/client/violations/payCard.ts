import './payCard.css';
import { html } from 'lit-html';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { clientFactory } from '../core/MyFactoryImpl';
import { cardRow } from '../pay/common/payRow';
import { TraffPlace, UserPlace } from '../places';
import { offeredCardsParam, wflxParam } from '../traff/params';
import { cardsOfLicence } from '../user/common/bankCards';

/** What a violation costs, above the rows that say what is paid and with what. */
export function payCard(record: TraffRecord, rows: readonly unknown[]) {
  return html`<section class="card payCard">
    <h2>应缴金额<b>￥${MoneyUtil.formatFenAsYuan(record.payAmount())}</b></h2>
    ${rows}
  </section>`;
}

/** The card's row leads to the other cards; without one that may pay, to the form for a new one. */
export function payingCardRow(record: TraffRecord, card: UCardInfo | undefined) {
  return cardRow(card, () => {
    clientFactory.putParam(wflxParam, record.wflx);
    clientFactory.putParam(offeredCardsParam, [cardsOfLicence(), card?.cardNo ?? null]);
    clientFactory.placeController.goTo(
      card ? new TraffPlace('SetupTraffSelectCardView') : new UserPlace('SetupAddCardView'),
    );
  });
}
