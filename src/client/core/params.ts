/**
 * What screens hand to each other. A feature declares its entries in its `params.ts`:
 *
 *   export const driverParam = param<Driver>(TraffPlace.key, 'SetupFineListView');
 *
 * Removing a key drops the entries of all views filed under it.
 */
export interface Param<T> {
  readonly key: string;
  readonly view: string;
  /** Only for the type checker. */
  readonly value?: T;
}

export function param<T>(key: string, view: string): Param<T> {
  return { key, view };
}

/** The login was opened from the login-or-register screen: afterwards the user goes home, not back. */
export const preLoginParam = param<boolean>('preLogin', 'SetupPreLoginView');
/** The service that was opened last: the chat screens ask by it. */
export const serviceCodeParam = param<string>('ServiceCode', 'SetupHomeView');
/** The guide opens at a start, not from the settings. */
export const changeSizeParam = param<boolean>('changeSize', 'SetupVersionView');
/** The chat app's answer for a user whose phone number is still unknown. */
export const weixinAccessTokenParam = param<string>('WeixinAccessToken', 'SetupCheckUserPhoneNoView');
export const loginChannelParam = param<string>('LoginChannel', 'SetupCheckUserPhoneNoView');
/** What the violation query opens for: a code of `PanelType`. */
export const panelTypeParam = param<string>('panelType', 'SetupQueryViolationsView');
