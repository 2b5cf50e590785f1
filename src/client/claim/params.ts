import type { Point } from '../../platform/map';
import type { FastClaimAddress } from '../../store/FastClaimAddressInfos';
import { param } from '../core/params';
import { ClaimPlace } from '../places';

/** "3" when the quick-claim service has opened the list; else it is the home screen's, "2". */
export const claimTypeParam = param<'2' | '3'>(ClaimPlace.key, 'SetupFastClaimView');
/** Where the phone was, if the list knew it, and the site that was tapped. */
export const chosenSiteParam = param<readonly [Point | null, FastClaimAddress]>(
  ClaimPlace.key,
  'SetupFastClaimAddressView',
);
