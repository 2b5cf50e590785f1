import { createShell } from './createShell';
import type { PhoneShell } from './Shell';

declare global {
  /** Set by a phone's shell, before the app's script runs if it has events to tell. */
  var phoneShell: PhoneShell | undefined;
}

export { webAddress } from './browserShell';
export { cancelConfirm } from './confirm';
export type * from './Shell';
export { NotOffered } from './ShellFailure';
export const shell = createShell(() => globalThis.phoneShell);
