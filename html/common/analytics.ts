import { userInfoStore } from '../../src/store/LocalUserInfo';

/** Loads the analytics service's script, which counts the page as one of that site. */
export function countPage(siteId: string): void {
  if (!__PAGE__.analyticsScriptUrl || !siteId) return;
  // Where the app itself is used, a foreign script could read the login key.
  if (userInfoStore.load()) return;
  const script = document.createElement('script');
  script.src = __PAGE__.analyticsScriptUrl + siteId;
  document.head.append(script);
}
