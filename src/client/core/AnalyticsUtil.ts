import { MobileConstants_ } from '../../settings';
import { MyNativeProxy } from './MyNativeProxy';

/** The page that hands events on to the analytics service; none before it has loaded. */
let relay: Window | null = null;

const relayOrigin = () => new URL(MobileConstants_.analyticsPageUrl, document.baseURI).origin;

function post(...parts: string[]): void {
  try {
    relay?.postMessage(parts.join('_'), relayOrigin());
  } catch {
    // Counting never disturbs the user.
  }
}

const isCounted = () => MyNativeProxy.isProductPhone() && !MyNativeProxy.isTest();

/** Counts screens and taps. The relay page splits a message at each "_", so a label must have none. */
export const AnalyticsUtil = {
  /** While the app does something in the user's place. */
  isPaused: false,

  createRelayFrame(): void {
    if (relay) return;
    // On the app's own origin the service's script could read the login key.
    if (MobileConstants_.analyticsScriptUrl && relayOrigin() === location.origin) return;
    const frame = document.createElement('iframe');
    frame.style.cssText = 'position: fixed; width: 1px; height: 1px; border: none';
    // Without dialogs: the service's script could ask for the password in the app's name.
    frame.setAttribute('sandbox', 'allow-scripts allow-same-origin');
    frame.src = MobileConstants_.analyticsPageUrl;
    // The frame stands behind the dialogs: when one closes, the Tab key would lead into the frame, not to the screen.
    frame.tabIndex = -1;
    frame.addEventListener('load', () => {
      relay = frame.contentWindow;
    });
    document.body.append(frame);
  },

  trackEventChecked(category: string, action: string, label: string): void {
    if (isCounted() && !AnalyticsUtil.isPaused) post('trackEvent', category, action, label.replaceAll('_', '-'));
  },

  trackPageview(place: string, view: string): void {
    if (isCounted()) post('trackPageview', place, view);
  },
};
