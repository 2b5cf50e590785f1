import type { UCardInfo } from '../../../shared/model/UCardInfo';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { cardRow } from '../../pay/common/payRow';
import { EtcPlace, UserPlace } from '../../places';
import { pickedCard } from '../../user/common/bankCards';
import { selectedCardParam } from '../params';

/** Any of the user's cards may pay: the one that was picked, else the first. */
const payingCard = (): UCardInfo | undefined => pickedCard(selectedCardParam) ?? MySession.loginUser?.bankCards?.[0];

/** Shows the card, and leads to the choice of another. */
export function payingCardRow() {
  const card = payingCard();
  const place = card ? new EtcPlace('SetupETCSelectCardView') : new UserPlace('SetupAddCardView');
  return cardRow(card, () => clientFactory.placeController.goTo(place));
}

/** The card's digits; none after the user has been asked to add a card. */
export function requireCardNo(): string | undefined {
  const cardNo = payingCard()?.cardNo?.replaceAll(' ', '');
  if (!cardNo) Dialogs.alert('系统提示', '请添加银行卡');
  return cardNo;
}
