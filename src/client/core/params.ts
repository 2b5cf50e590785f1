import type { Article } from '../../shared/model/Article';
import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import type { QuerySurveilResponseV2 } from '../../shared/model/QuerySurveilResponseV2';
import type { QueryViolationResponse } from '../../shared/model/QueryViolationResponse';
import type { HsjLastPointInfo } from '../../shared/model/wzcx/HsjLastPointInfo';
import { TraffPlace, UserPlace } from '../places';

/**
 * What screens hand to each other. A feature declares its entries in its `params.ts`:
 *
 *   export const driverParam = param<Driver>(TraffPlace.key, 'SetupFineListView');
 *
 * Removing a key drops the entries of all views filed under it.
 */
export interface Param<T> {
  readonly key: string;
  readonly view: string;
  /** Only for the type checker. */
  readonly value?: T;
}

export function param<T>(key: string, view: string): Param<T> {
  return { key, view };
}

/** The login was opened from the login-or-register screen: afterwards the user goes home, not back. */
export const preLoginParam = param<boolean>('preLogin', 'SetupPreLoginView');
/** The service that was opened last: the chat screens ask by it. */
export const serviceCodeParam = param<string>('ServiceCode', 'SetupHomeView');
/** The guide opens at a start, not from the settings. */
export const changeSizeParam = param<boolean>('changeSize', 'SetupVersionView');
/** The chat app's answer for a user whose phone number is still unknown. */
export const weixinAccessTokenParam = param<string>('WeixinAccessToken', 'SetupCheckUserPhoneNoView');
export const loginChannelParam = param<string>('LoginChannel', 'SetupCheckUserPhoneNoView');
/** What the violation query opens for: a code of `PanelType`. */
export const panelTypeParam = param<string>('panelType', 'SetupQueryViolationsView');
/** The plate prefix that the user chose last, or is about to change. */
export const carBelongParam = param<string>('carBelong', 'SetupProvinceDetailView');
/** Whether the plate-prefix screen lists what may be registered, not what may be queried. */
export const provinceDetailParam = param<boolean>('ProvinceDetail', 'SetupProvinceDetailView');
/** A phone number that is proven to be the user's: registration goes on with it. */
export const verifiedPhoneParam = param<string>(UserPlace.key, 'SetupUserRegisterPasswordView');
/** Phone number and SMS code, joined by "_": what allows the user to set a new password. */
export const passwordResetParam = param<string>(UserPlace.key, 'SetupNewPasswordView');
/** The road map opens without asking for the phone's position service. */
export const ignoreGpsWarningParam = param<boolean>('ignoreGPSWran', 'SetupRoadSpeedView');
/** Whether the violation screens are about a driving licence, not about a vehicle. */
export const isJszParam = param<boolean>('isJsz', 'SetupViolationsPayView');
/** The way back from the licence's data leads home. */
export const jszInfoFromHomeParam = param<boolean>('JszInfoFromHome', 'SetupQueryJszInfoView');
/** What the punishment decisions open for: a code of `PanelType`. */
export const punishBookPanelParam = param<string>('panelType', 'SetupQueryPunishBookView');
/** The photos of the mirror have to be fetched anew. */
export const getNewParam = param<boolean>('getNew', 'SetupMvrSspListDetailView');
/** The article that is read. `mark` is the card's own: "mvryg" offers the booking of a mirror. */
export const newsDetailParam = param<{ article: Article; isServiceNews: boolean; mark: string | null }>(
  'newsDetail',
  'SetupNewsDetailView',
);
/** The booking that began at an article has ended. */
export const fromPaySuccessParam = param<boolean>('frompaysuccess', 'SetupNewsDetailView');
/** The position that the map shows. */
export const wzcxDetailParam = param<HsjLastPointInfo>('wzcxDetail', 'SetupWzcxDetailView');
/** Goes on with what needed a login. The login screen calls it once it has gone back. */
export const afterLoginParam = param<() => void>(UserPlace.key, 'SetupLoginView');
/** The account manager whom the user looks at or writes to. */
export const insureUserParam = param<Insureuser>('InsureUser', 'SetupInsuranceChatView');
/** Opens the chat with a manager who isn't the user's own. */
export const fromNearbyParam = param<boolean>('ifFromNearby', 'SetupInsuranceChatView');
/** The quote that is shown in full. */
export const insuranceInfoParam = param<InsurePriceResp>('insuranceInfo', 'SetupInsuranceInfoView');
/** What the last vehicle query says of the vehicle's type: a payment needs it. */
export const cllxParam = param<string>('Cllx', 'SetupQueryViolationsView');
/** The violations of a vehicle and of a licence as their lists show them; without one the list asks the server. */
export const surveilListParam = param<QuerySurveilResponseV2>(TraffPlace.key, 'SetupSurveilListView');
export const violationListParam = param<QueryViolationResponse>(TraffPlace.key, 'SetupViolationListView');
