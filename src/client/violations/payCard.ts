import './payCard.css';
import { html } from 'lit-html';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { clientFactory } from '../core/MyFactoryImpl';
import { Toast } from '../core/ui/dialog/Toast';
import { cardRow } from '../pay/common/payRow';
import { TraffPlace } from '../places';
import { offeredCardsParam, selectedCardParam } from '../traff/params';
import { pickedCard, requireCard } from '../user/common/bankCards';

/** What a violation costs, above the rows that say what is paid and with what. */
export function payCard(record: TraffRecord, rows: readonly unknown[]) {
  return html`<section class="card payCard">
    <h2>应缴金额<b>￥${MoneyUtil.formatFenAsYuan(record.payAmount())}</b></h2>
    ${rows}
  </section>`;
}

/** The card's row leads to the other `cards` that may pay; without one, to the form for a new one. */
export function payingCardRow(cards: () => readonly UCardInfo[]) {
  return cardRow(
    () => payingCard(cards()),
    ({ digits }) => {
      clientFactory.putParam(offeredCardsParam, [cards(), digits]);
      clientFactory.placeController.goTo(new TraffPlace('SetupTraffSelectCardView'));
    },
  );
}

/** The digits of the card that pays; none after the user has been told what is missing, or has left. */
export async function requireCardNo(
  cards: () => readonly UCardInfo[],
  noticeTime: number,
): Promise<string | undefined> {
  const tell = () => Toast.make('请添加银行卡', noticeTime).show();
  return (await requireCard(() => payingCard(cards()), tell))?.digits;
}

/** For what costs nothing: nobody is asked for a card, but the order names the one that the phone knows. */
export const knownCardNo = (cards: readonly UCardInfo[]) => payingCard(cards)?.digits ?? '';

const payingCard = (cards: readonly UCardInfo[]) => pickedCard(selectedCardParam, cards);
