import { clientFactory } from '../../core/MyFactoryImpl';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { cardRow } from '../../pay/common/payRow';
import { EtcPlace } from '../../places';
import { bankCards, pickedCard, requireCard } from '../../user/common/bankCards';
import { selectedCardParam } from '../params';

/** Any of the user's cards may pay. */
const payingCard = () => pickedCard(selectedCardParam, bankCards());

/** Shows the card, and leads to the choice of another. */
export const payingCardRow = () =>
  cardRow(payingCard, () => clientFactory.placeController.goTo(new EtcPlace('SetupETCSelectCardView')));

/** The card's digits; none after the user has been told what is missing, or has left. */
export async function requireCardNo(): Promise<string | undefined> {
  return (await requireCard(payingCard, () => Dialogs.alert('系统提示', '请添加银行卡')))?.digits;
}
