import { digitsOf, type UCardInfo } from '../../../shared/model/UCardInfo';
import { ask } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import type { Param } from '../../core/params';
import { loadBankCards } from '../../core/session/ownLists';

export const bankCards = (): readonly UCardInfo[] => MySession.loginUser?.bankCards ?? [];

/** The user's cards whose holder is the user, too: only these pay for a camera capture. */
export function cardsOfLicence(): readonly UCardInfo[] {
  const licenceNo = MySession.loginUser?.licenceNo;
  return bankCards().filter(({ sfzmhm }) => licenceNo && sfzmhm === licenceNo);
}

/** The card that was chosen in a card picker, else the first. The choice counts only while it is among the `cards`. */
export function pickedCard(choice: Param<string>, cards: readonly UCardInfo[]): UCardInfo | undefined {
  const number = digitsOf(clientFactory.getParam(choice));
  return cards.find(({ digits }) => digits === number) ?? cards[0];
}

/**
 * For a tap that can't do without the card that pays: waits until the user's cards are known, and tells when they
 * don't come. `onNone` is for a user who has no such card.
 */
export async function requireCard(
  payingCard: () => UCardInfo | undefined,
  onNone: () => void,
): Promise<UCardInfo | undefined> {
  if (!(await ask(loadBankCards(), { wait: true, canBeTakenBack: true }))) return undefined;
  const card = payingCard();
  if (!card) onNone();
  return card;
}
