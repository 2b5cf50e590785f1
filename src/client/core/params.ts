import type { ChatList } from './chat/ChatList';

/**
 * What screens hand to each other. The feature that reads an entry declares it in its `params.ts`:
 *
 *   export const driverParam = param<Driver>(TraffPlace.key, 'SetupFineListView');
 *
 * All entries end with their user, unless they say otherwise; `removeParams` takes them out sooner. Plain data and records
 * survive a reload. A value that holds anything else is gone then, and its screen leads on.
 */
export interface Param<T> {
  readonly key: string;
  readonly view: string;
  /** For what leads through a login: it is filed before the next user is known, and read afterwards. */
  readonly outlivesUser?: boolean;
  /** A password, a code or a token: it is never written down, so it ends with the page. */
  readonly isSecret?: boolean;
  /** Too long to be written down at every pause: the next page asks the server for it again. */
  readonly isFetchedAnew?: boolean;
  /** Only for the type checker. */
  readonly value?: T;
}

/** A place class, or a key by itself: it stands for all that is filed under it. */
export type ParamGroup = string | { readonly key: string; readonly prefix: string };

export function param<T>(
  key: string,
  view: string,
  options: Pick<Param<T>, 'outlivesUser' | 'isSecret' | 'isFetchedAnew'> = {},
): Param<T> {
  return { key, view, ...options };
}

/** The lists of chats and news, as they were left. They are removed when the user enters a service anew. */
export const keptListsKey = 'newsCardList';
/** The chat that was opened last: it is found again after one of the service's own screens. */
export const chatListParam = param<ChatList>(keptListsKey, 'SetupHomeView');
