/*
 * Opens insurance screens for other screens: what the target is to show goes into parameters of
 * the client factory, and then the place controller goes there. The parameters are put first, so
 * that they are in place when the new screen reads them.
 */
import type { InsuranceStoreBean } from '../../shared/model/insurance/InsuranceStoreBean';
import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { clientFactory } from '../core/MyFactoryImpl';
import { InsurancePlace } from '../places';
import { activityParam, chatPanelParam, fromNearbyParam, insuranceInfoParam, insureUserParam } from './params';

/* The ways that several insurance screens share. */

/** Opens the chat anew. `isChosen` is for a manager who needn't be the user's own. */
export function openChat(manager: Insureuser | null, isChosen = true): void {
  // A panel left here by an earlier chat would otherwise reach the new one.
  clientFactory.putParam(chatPanelParam, null);
  // `false || null` is null, so a call with `isChosen` false also wipes the flag that an earlier
  // call has set.
  clientFactory.putParam(fromNearbyParam, isChosen || null);
  clientFactory.putParam(insureUserParam, manager);
  clientFactory.placeController.goTo(new InsurancePlace('SetupInsuranceChatView'));
}

export function openNearby(): void {
  clientFactory.placeController.goTo(new InsurancePlace('SetupManagerNearbyView'));
}

export function openQuote(quote: InsurePriceResp): void {
  clientFactory.putParam(insuranceInfoParam, quote);
  clientFactory.placeController.goTo(new InsurancePlace('SetupInsuranceInfoView'));
}

export function openPromotion(item: InsuranceStoreBean): void {
  clientFactory.putParam(activityParam, item);
  clientFactory.placeController.goTo(new InsurancePlace('SetupPreferentialActivityView'));
}
