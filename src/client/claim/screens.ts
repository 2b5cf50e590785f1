/*
 * Maps the names of the claim area's two screens, list and map, to their classes.
 */
import type { ClaimPlace, ScreensOf } from '../places';
import { SetupFastClaimAddressView } from './SetupFastClaimAddressView';
import { SetupFastClaimView } from './SetupFastClaimView';

export const screens = { SetupFastClaimView, SetupFastClaimAddressView } satisfies ScreensOf<typeof ClaimPlace>;
