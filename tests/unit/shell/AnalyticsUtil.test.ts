import { afterEach, expect, test, vi } from 'vitest';
import { AnalyticsUtil } from '../../../src/client/core/AnalyticsUtil';

afterEach(() => vi.unstubAllGlobals());

test('events go to the relay page once it has loaded, and only from phones that count', () => {
  const postMessage = vi.fn();
  let onLoad = () => {};
  const frame = {
    style: {},
    contentWindow: { postMessage },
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
  AnalyticsUtil.trackEventChecked('我', '点击', 'lost');
  onLoad();
  AnalyticsUtil.createRelayFrame();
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
