import type { UCardInfo } from '../../../shared/model/UCardInfo';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import type { Param } from '../../core/params';
import { StringUtil } from '../../core/util/StringUtil';

/** The user's cards whose holder is the user, too, by their numbers in groups of four: only these pay for a camera capture. */
export function cardsOfLicence(): Map<string, UCardInfo> {
  const { bankCards, licenceNo } = MySession.loginUser ?? {};
  const own = (bankCards ?? []).filter(({ sfzmhm }) => licenceNo && sfzmhm === licenceNo);
  return new Map(own.map((card) => [StringUtil.groupByFour(card.cardNo ?? ''), card]));
}

/** The card that was chosen in a card picker. It counts only while the account has it. */
export function pickedCard(choice: Param<string>): UCardInfo | undefined {
  const cardNo = clientFactory.getParam(choice)?.replaceAll(' ', '');
  return MySession.loginUser?.bankCards?.find((card) => card.cardNo === cardNo);
}
