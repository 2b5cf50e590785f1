/*
 * The analytics service's script is a foreign one. Beside the app it could read the login key, and change the app's copy
 * on the phone, which runs at every later start. So it runs on the relay page's host alone.
 */

const isRelayHost = () => new URL(__PAGE__.analyticsPageUrl, location.href).origin === location.origin;

/** Counts a page that a shared link opens: a hidden relay page does it. */
export function countPage(): void {
  if (!__PAGE__.analyticsScriptUrl || !__PAGE__.shareSiteId || isRelayHost()) return;
  const frame = document.createElement('iframe');
  frame.hidden = true;
  // Its script shows no dialogs over the page.
  frame.setAttribute('sandbox', 'allow-scripts allow-same-origin');
  frame.src = `${__PAGE__.analyticsPageUrl}#${__PAGE__.shareSiteId}`;
  document.body.append(frame);
}

/** For the relay page: counts under the app's site, unless a shared page has opened it. */
export function loadScript(appSiteId: string): void {
  if (!__PAGE__.analyticsScriptUrl || !isRelayHost()) return;
  const script = document.createElement('script');
  const isForShared = location.hash === `#${__PAGE__.shareSiteId}`;
  script.src = __PAGE__.analyticsScriptUrl + (isForShared ? __PAGE__.shareSiteId : appSiteId);
  document.head.append(script);
}
