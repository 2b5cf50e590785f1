import type { JszRequest } from '../../shared/model/JszRequest';
import type { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { param } from '../core/params';
import { AnalysePlace } from '../places';

/** Whose past is analysed: a licence's or a vehicle's. */
export type Subject =
  readonly [isLicence: true, request: JszRequest] | readonly [isLicence: false, request: QuerySurveilRequest];

/** The server answers statistics and regulations as rows of named texts. */
export type Row = ReadonlyMap<string, string | null>;

/** For the history below what is still open, and for the history alone. */
export const jdcAnalyseParam = param<Subject>(AnalysePlace.key, 'SetupJdcAnalyseView');
export const historicalDataParam = param<Subject>(AnalysePlace.key, 'SetupHistoricalDataAnalyseView');
/** What the user lacks for an analysis: true for a licence, false for a vehicle. */
export const analyseErrorParam = param<boolean>(AnalysePlace.key, 'SetupAnalyseErrorView');
/** The violations of one kind of behaviour, and one of them. */
export const wfxwListParam = param<readonly WfxwDetailInfo[]>(AnalysePlace.key, 'SetupWfxwListView');
export const vecDetailParam = param<WfxwDetailInfo>(AnalysePlace.key, 'SetupVecDetailView');
export const lawParam = param<readonly [groupName: string, explanation: string | null]>(
  AnalysePlace.key,
  'LawRegulation',
);
/** A capture's serial number. */
export const photoParam = param<string>(AnalysePlace.key, 'SetupPhotoView');
/** The frequent violations as they were when the map was opened; without them the list asks the server. */
export const highOccurParam = param<readonly Row[]>(AnalysePlace.key, 'HighOccurViolation');
/** The category whose places the map shows. */
export const highOccurMapParam = param<string>(AnalysePlace.key, 'HighOccurMap');
