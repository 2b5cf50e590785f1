import type { AddressLables } from '../../shared/model/AddressLables';
import type { JszRequest } from '../../shared/model/JszRequest';
import type { JszResponse } from '../../shared/model/JszResponse';
import type { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { QuerySurveilResponseV2 } from '../../shared/model/QuerySurveilResponseV2';
import type { QueryViolationResponse } from '../../shared/model/QueryViolationResponse';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { param } from '../core/params';
import { TraffPlace } from '../places';

/** The vehicle whose violations are asked for: the forms begin with it, the lists query it. */
export const vehicleQueryParam = param<QuerySurveilRequest>(TraffPlace.key, 'SetupQuerySurveilView');
/** The form for a vehicle opens empty, not with the last query. */
export const addVehParam = param<boolean>(TraffPlace.key, 'SetupAddVehView');
/** The violation that is being handled, and whether that is licence business, not a camera capture. */
export const surveilDetailParam = param<readonly [isLicence: boolean, record: TraffRecord]>(
  TraffPlace.key,
  'SetupSurveilDetailView',
);
/** The vehicle's type, filed with the violation that is being handled. */
export const cllxParam = param<string>('Cllx', 'SetupQueryViolationsView');
/** The lists as they were left, to be shown again; without one they are built anew. Each list knows its own. */
export const surveilListScreenParam = param<unknown>('SetupSurveilListView', 'SetupSurveilListView');
export const violationListScreenParam = param<unknown>('SetupViolationListView', 'SetupViolationListView');

/** The cards that may pay for the violation, and the digits of the one that would pay now. */
export const offeredCardsParam = param<readonly [cards: readonly UCardInfo[], current: string]>(
  TraffPlace.key,
  'SetupTraffSelectCardView',
);
/** The chosen card's digits. The card may have been deleted since: read them through `pickedCard`. */
export const selectedCardParam = param<string>('selectedCard', 'SetupTraffSelectCardView');
/** The violations of a vehicle and of a licence as their lists show them; without one the list asks the server. */
export const surveilListParam = param<QuerySurveilResponseV2>(TraffPlace.key, 'SetupSurveilListView');
export const violationListParam = param<QueryViolationResponse>(TraffPlace.key, 'SetupViolationListView');

/** The licence whose violations are listed, or that answers for a camera capture. */
export const licenceRequestParam = param<JszRequest>(TraffPlace.key, 'SetupInputDriverlicenseView');

export interface LicenceStatus {
  readonly licence: JszResponse;
  /** Joined by "~": the only cards that may pay with it. */
  readonly registeredCards?: string | null;
  /** Something has been paid since: the points have changed. */
  isOutdated?: boolean;
}
/** The server's answer about that licence. */
export const licenceStatusParam = param<LicenceStatus>(TraffPlace.key, 'SetupQueryDriverlicenseView');
/** Whose licence the form asks for, and the own one as it was typed there. */
export const jszTypeParam = param<NonNullable<JszRequest['jszType']>>(TraffPlace.key, 'SetupJszView.JszType');
export const typedLicenceParam = param<JszRequest>(TraffPlace.key, 'SetupJszView.JszRequest');
/** Another person's licence. */
export const otherLicenceParam = param<JszResponse>(TraffPlace.key, 'SetupOtherJszView');
/** The inspection station that the map shows. */
export const stationParam = param<AddressLables>(TraffPlace.key, 'SetupExaminedAddrMap');

/** The violation whose decision is read before it is paid, with the licence that answers for it and the card that pays. */
export const punishBookRecordParam = param<TraffRecord>('TraffRecord', 'SetupPunishBookView');
export const punishBookLicenceParam = param<JszResponse>('JszResponse', 'SetupPunishBookView');
export const punishBookCardParam = param<string>('PayCardNo', 'SetupPunishBookView');
/** The violation whose place is shown on the map. */
export const wfdzParam = param<TraffRecord | WfxwDetailInfo>(TraffPlace.key, 'SetupWfdzView');
/** The serial number of the capture whose photo is shown. */
export const surveilPhotoParam = param<string>(TraffPlace.key, 'SetupSurveilPhotoView');
/** The way back from the licence's data leads home. */
export const jszInfoFromHomeParam = param<boolean>('JszInfoFromHome', 'SetupQueryJszInfoView');
