/*
 * Answers the version service from constants alone, and writes reported errors to the server's
 * console.
 */
import { MobileConstants_ } from '../../src/settings';
import type { VersionRemoteService } from '../../src/shared/VersionRemoteService';
import type { Desk } from '../calls';

export const versionDesk: Desk<typeof VersionRemoteService> = () => ({
  // Any code but the region's first two characters plus 00 gets an empty name.
  getCityName: (code) => (code === `${MobileConstants_.regionCode.slice(0, 2)}00` ? MobileConstants_.provinceName : ''),
  logError(device, error) {
    console.error(`The app reports an error: ${device}\n${error}`);
  },
  /** The app is always the newest here. */
  newVersion: () => '',
});
