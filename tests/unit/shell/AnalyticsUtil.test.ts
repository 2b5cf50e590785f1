/*
 * Checks the two ways in which use is counted: the app posts texts to a relay page in a frame, and
 * that relay page loads the script of the analytics service. There is no real DOM, so document,
 * location and the build's constants are stubs, and the tests look at what gets appended or
 * posted. The relay frame is state of the module, which is why the second test imports a new copy.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { countPage, loadScript } from '../../../html/common/analytics';
import { AnalyticsUtil } from '../../../src/client/core/AnalyticsUtil';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

test('events go to the relay page once it has loaded, and only from phones that count', () => {
  const postMessage = vi.fn();
  let onLoad = () => {};
  const frame = {
    style: {},
    setAttribute() {},
    contentWindow: { postMessage },
    // Keeps the listener instead of calling it, so the test decides when the frame has loaded.
    addEventListener: (_: string, listener: () => void) => {
      onLoad = listener;
    },
  };
  const append = vi.fn();
  vi.stubGlobal('document', {
    baseURI: 'https://lunvik.example/app/index.html',
    createElement: () => frame,
    body: { append },
  });

  AnalyticsUtil.createRelayFrame();
  // Comes before the load and is dropped, not queued: "lost" is missing from the messages below.
  AnalyticsUtil.trackEventChecked('我', '点击', 'lost');
  onLoad();
  AnalyticsUtil.createRelayFrame();
  // The underscore separates the parts of a message, so those inside a label become hyphens:
  // "a_b_c" arrives as "a-b-c".
  AnalyticsUtil.trackEventChecked('我', '点击', 'a_b_c');
  AnalyticsUtil.trackPageview('HomePlace', 'SetupHomeView');
  vi.stubGlobal('NativeProxy', { isTest: () => true });
  AnalyticsUtil.trackEventChecked('我', '点击', 'test phone');
  AnalyticsUtil.trackPageview('HomePlace', 'SetupHomeView');

  expect(append).toHaveBeenCalledExactlyOnceWith(frame);
  expect(postMessage.mock.calls).toEqual([
    ['trackEvent_我_点击_a-b-c', 'https://lunvik.example'],
    ['trackPageview_HomePlace_SetupHomeView', 'https://lunvik.example'],
  ]);
});

test("the service's script never runs at the app's address", async () => {
  const append = vi.fn();
  const place = { append };
  const createElement = () => ({ style: {}, addEventListener() {}, setAttribute() {} });
  const analyticsPageUrl = 'https://relay.example/html/ip.html';
  const analyticsScriptUrl = 'https://count.example/?';
  vi.stubGlobal('document', { baseURI: 'https://lunvik.example/', createElement, head: place, body: place });
  vi.stubGlobal('__PAGE__', { analyticsPageUrl, analyticsScriptUrl, shareSiteId: 'shared' });
  vi.stubEnv('LUNVIK_ANALYTICS_PAGE_URL', analyticsPageUrl);
  vi.stubEnv('LUNVIK_ANALYTICS_SCRIPT_URL', analyticsScriptUrl);
  vi.resetModules();
  const counting = await import('../../../src/client/core/AnalyticsUtil');

  // Gives, for one address, the src of the first element that each of the three functions
  // appended, or undefined where it appended nothing. Clearing the mock before each call keeps
  // their results apart.
  const loadedAt = (address: string) => {
    vi.stubGlobal('location', new URL(address));
    return [countPage, () => loadScript('app'), counting.AnalyticsUtil.createRelayFrame].map((count) => {
      append.mockClear();
      count();
      return append.mock.calls[0]?.[0].src;
    });
  };
  expect(loadedAt('https://lunvik.example/')).toEqual([`${analyticsPageUrl}#shared`, undefined, analyticsPageUrl]);
  expect(loadedAt(analyticsPageUrl)).toEqual([undefined, `${analyticsScriptUrl}app`, undefined]);
  // The part after "#" chooses the site only if it equals the shared site's id. Any other value,
  // such as "other", falls back to the id passed in, here "app".
  expect(loadedAt(`${analyticsPageUrl}#shared`)[1]).toBe(`${analyticsScriptUrl}shared`);
  expect(loadedAt(`${analyticsPageUrl}#other`)[1]).toBe(`${analyticsScriptUrl}app`);
});
