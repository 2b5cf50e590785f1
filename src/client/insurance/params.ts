import type { InsuranceStoreBean } from '../../shared/model/insurance/InsuranceStoreBean';
import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import type { ChatList } from '../core/chat/ChatList';
import { param } from '../core/params';

/** The account manager whom the user looks at or writes to. */
export const insureUserParam = param<Insureuser>('InsureUser', 'SetupInsuranceChatView');
/** Opens the chat with a manager who isn't the user's own. */
export const fromNearbyParam = param<boolean>('ifFromNearby', 'SetupInsuranceChatView');
/** The manager's details were opened from the chat: their button leads back there. */
export const backToChatParam = param<boolean>('backToChat', 'SetupInsuranceChatView');
/** The manager who is asked for a quote. */
export const currentManagerParam = param<Insureuser>('currentManager', 'SetupInsuranceEnquiryView');
/** The quote that is shown in full. */
export const insuranceInfoParam = param<InsurePriceResp>('insuranceInfo', 'SetupInsuranceInfoView');
/** The promotion that is shown in full. */
export const activityParam = param<InsuranceStoreBean>('managerDetail_Activity', 'SetupAutoInsuranceServeView');
export const backFromActivityParam = param<boolean>('theBackFromActivityView', 'SetupPreferentialActivityView');

/** The lists as they were left, to be shown again; without one they are built anew. Each screen knows its own. */
export const chatPanelParam = param<ChatList>('scrollPanel', 'SetupInsuranceChatView');
export const historyPanelParam = param<unknown>('thisPage', 'SetupQuotedHistoryView');
