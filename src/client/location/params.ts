import type { InsuranceCompany } from '../../shared/model/InsuranceCompany';
import { param } from '../core/params';

/** The road map opens without asking for the phone's position service. */
export const ignoreGpsWarningParam = param<boolean>('ignoreGPSWran', 'SetupRoadSpeedView');
/** The accident report was begun from the quick-claim service, and ends there. */
export const fromQuickClaimParam = param<boolean>('SetupUploadResultView_NextView', 'SetupUploadResultView');
/** The six photos of the accident report that is being written. */
export const accidentPhotoParams = [1, 2, 3, 4, 5, 6].map((slot) =>
  param<string>(`pic${slot}`, 'SetupPicEvidenceView'),
);
/** The region's insurers, fetched once for a report. */
export const companiesParam = param<readonly InsuranceCompany[]>('companies', 'SetupAccidentMessageView');
