import type { JszResponse } from '../../shared/model/JszResponse';
import type { QuerySurveilResponseV2 } from '../../shared/model/QuerySurveilResponseV2';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { param } from '../core/params';
import { TraffPlace, XxmfPlace } from '../places';
import type { ViolationList } from './ViolationList';

/** The list as it was left: coming back shows it again, without a query. */
export const savedListParam = param<ViolationList>('VilationsSp', 'SetupQueryViolationsView');
/** Whatever is known of another vehicle besides its violations. */
export const otherCarKey = 'carNo';
/** Another vehicle's plate and violations: they are shown in place of the user's own. */
export const carNoParam = param<string>(otherCarKey, 'SetupQueryViolationsView');
export const violationDetailParam = param<QuerySurveilResponseV2>('violationDetail', 'SetupQueryViolationsView');
/** How recent the shown violations of the user's own vehicle are. */
export const updateTimeParam = param<Date>('updateTime', 'SetupQueryViolationsView');
/** The past violations of one kind. */
export const lswfDetailParam = param<readonly WfxwDetailInfo[]>('lswfDetail', 'SetupQueryViolationsView');
/** The way back leads home, not to the service. */
export const violationsFromHomeParam = param<boolean>('ViolationsFromHome', 'SetupQueryViolationsView');
/** Plate, plate type and identification code. */
export type CarData = readonly [hphm: string, hpzl: string, clsbdh: string];
/** The vehicle that takes part in the points study, unless it is the user's own. */
export const carDataParam = param<CarData>('CarData', 'SetupCheckPhoneView');
/** The user is inside the points study: its lessons lead on to the quiz. */
export const studyGoesOnParam = param<boolean>(XxmfPlace.key, 'SetupXxmfVideoView');

/** Analytics: the violations are those of another vehicle. */
export const isOtherCarParam = param<boolean>('isOtherCar', 'SetupQueryOtherCarView');

/** The violation that is to be paid. */
export const violationsPayParam = param<TraffRecord>('violationsPay', 'SetupViolationsPayView');
/** The same for the text of its decision, with the licence that answers for it and the card that pays. */
export const punishBookRecordParam = param<TraffRecord>('TraffRecord', 'SetupPunishBookView');
export const punishBookLicenceParam = param<JszResponse>('JszResponse', 'SetupPunishBookView');
export const punishBookCardParam = param<string>('PayCardNo', 'SetupPunishBookView');
/** A code of `PanelType` for the points study. */
export const transCodeTypeParam = param<string>('TransCodeType', 'SetupPunishBookView');

/** The violation whose place is shown on the map. */
export const wfdzParam = param<TraffRecord | WfxwDetailInfo>(TraffPlace.key, 'SetupWfdzView');
/** The serial number of the capture whose photo is shown. */
export const surveilPhotoParam = param<string>(TraffPlace.key, 'SetupSurveilPhotoView');
/** What the violation query opens for: a code of `PanelType`. */
export const panelTypeParam = param<string>('panelType', 'SetupQueryViolationsView');
/** Whether the violation screens are about a driving licence, not about a vehicle. */
export const isJszParam = param<boolean>('isJsz', 'SetupViolationsPayView');
/** The way back from the licence's data leads home. */
export const jszInfoFromHomeParam = param<boolean>('JszInfoFromHome', 'SetupQueryJszInfoView');
/** What the punishment decisions open for: a code of `PanelType`. */
export const punishBookPanelParam = param<string>('panelType', 'SetupQueryPunishBookView');
/** The decision that was found by its number. */
export const decisionParam = param<TraffRecord>(TraffPlace.key, 'SetupPunishBookPayView');
