import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { param } from '../core/params';

/** The account manager whom the user looks at or writes to. */
export const insureUserParam = param<Insureuser>('InsureUser', 'SetupInsuranceChatView');
/** Opens the chat with a manager who isn't the user's own. */
export const fromNearbyParam = param<boolean>('ifFromNearby', 'SetupInsuranceChatView');
/** The quote that is shown in full. */
export const insuranceInfoParam = param<InsurePriceResp>('insuranceInfo', 'SetupInsuranceInfoView');
