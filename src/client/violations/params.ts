import type { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { QuerySurveilResponseV2 } from '../../shared/model/QuerySurveilResponseV2';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { param } from '../core/params';
import { TraffPlace } from '../places';
import type { ViolationList } from './ViolationList';

/** Which violations a list shows, and whose. */
export type FinesOf =
  | { readonly of: 'ownCar' | 'licence' }
  | { readonly of: 'otherCar'; readonly request: QuerySurveilRequest }
  /** Without a request the user's own vehicle takes part. */
  | { readonly of: 'study'; readonly request: QuerySurveilRequest | null }
  | { readonly of: 'history'; readonly violations: readonly WfxwDetailInfo[] };

/** What the list is opened for: whoever files it opens a new list. */
export const fineListParam = param<FinesOf>('fineList', 'SetupQueryViolationsView');
/** The list as it was left: coming back to it shows it again, without a query. */
export const savedListParam = param<ViolationList>('VilationsSp', 'SetupQueryViolationsView');
/** What the search for another vehicle has found. A payment removes it: the list then has to ask again. */
export const violationDetailParam = param<QuerySurveilResponseV2>('violationDetail', 'SetupQueryViolationsView');
/** The way back from a vehicle's list leads home, not to the service, until something has been paid. */
export const violationsFromHomeParam = param<boolean>('ViolationsFromHome', 'SetupQueryViolationsView');

/** The violation that is to be paid. */
export const violationsPayParam = param<TraffRecord>('violationsPay', 'SetupViolationsPayView');

/** What the punishment decisions open for: a code of `PanelType`. */
export const punishBookPanelParam = param<string>('panelType', 'SetupQueryPunishBookView');
/** The decision that was found by its number. */
export const decisionParam = param<TraffRecord>(TraffPlace.key, 'SetupPunishBookPayView');
