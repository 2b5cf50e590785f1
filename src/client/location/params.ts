import type { RoadEventInfo } from '../../shared/model/AllRoadInfo';
import type { MyRoadLineInfo } from '../../shared/model/cb/MyRoadLineInfo';
import type { EventPointComment } from '../../shared/model/EventPointComment';
import type { InsuranceCompany } from '../../shared/model/InsuranceCompany';
import type { LinePoint } from '../../shared/model/LinePoint';
import type { PicEvidenceRequest } from '../../shared/model/PicEvidenceRequest';
import { param } from '../core/params';
import { LocationPlace } from '../places';

/** The road map opens with the wish that the user switches the position service on. */
export const asksForGpsParam = param<boolean>('ignoreGPSWran', 'SetupRoadSpeedView');
/** The road map opens with the self-service terminals on it; the value is their service's code. */
export const nearbyTerminalsParam = param<string>('fjzd', 'SetupRoadSpeedView');
/** All of the user's recorded drives, once they have been fetched, and the one that is looked at. */
export const myRoadLinesParam = param<readonly MyRoadLineInfo[]>(LocationPlace.key, 'SetupMyRoadLineView', {
  isFetchedAnew: true,
});
export const roadLineParam = param<MyRoadLineInfo>(LocationPlace.key, 'SetupRoadLineDetailView');
interface EventTalk {
  readonly eventInfo: RoadEventInfo;
  /** Those that have been fetched already. */
  readonly comments: readonly EventPointComment[];
  readonly typed?: string;
}

/** The event whose comments are to be read. */
export const tucaoParam = param<EventTalk>(LocationPlace.key, 'SetupStatusTucaoView');
/** The accident report was begun from the quick-claim service, and ends there. */
export const fromQuickClaimParam = param<boolean>('SetupUploadResultView_NextView', 'SetupUploadResultView');
/** The six photos of the accident report that is being written. */
export const accidentPhotoParams = [1, 2, 3, 4, 5, 6].map((slot) =>
  param<string>(`pic${slot}`, 'SetupPicEvidenceView'),
);
export interface ScenePhoto {
  /** Its position among the six. */
  readonly at: number;
  readonly time: number;
  /** As far as the phone knows. */
  readonly place: LinePoint | null;
}

/** When and where the photos of the scene were taken, the oldest first. */
export const sceneParam = param<readonly ScenePhoto[]>('scenes', 'SetupPicEvidenceView');
/** The region's insurers, fetched once for a report. */
export const companiesParam = param<readonly InsuranceCompany[]>('companies', 'SetupAccidentMessageView');
/** The parties of the report that is being written, and its case number once the server has given one. */
export const accidentReportParam = param<PicEvidenceRequest>('uploadData', 'SetupAccidentMessageView');
/** They end with their report. */
export const lastReportParams = [accidentReportParam, ...accidentPhotoParams, sceneParam, companiesParam];
/** Which photo is looked at: its position in the report, or `retakenPhoto`. */
export const photoPositionParam = param<number>('picDetail', 'SetupPicDetailView');
/** In place of a position: the photo belongs to a case whose photos were refused. */
export const retakenPhoto = 99;
/** That photo's `detailId`. */
export const retakenPhotoIdParam = param<number>('pic', 'SetupPicDetailView');
/** The number of the case whose photos the server has just taken. */
export const accidentResultParam = param<string>('accidentResult', 'SetupUploadResultView');
export const uploadTypeParam = param<'submit' | 'resubmit'>('Type', 'SetupUploadResultView');
