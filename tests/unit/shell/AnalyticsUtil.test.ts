import { afterEach, expect, test, vi } from 'vitest';
import { countPage } from '../../../html/common/analytics';
import { AnalyticsUtil } from '../../../src/client/core/AnalyticsUtil';
import { LocalUserInfo, userInfoStore } from '../../../src/store/LocalUserInfo';
import { stubStorage } from '../../support/memoryStorage';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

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

test("the service's script never runs where the app keeps a login", async () => {
  stubStorage();
  const append = vi.fn();
  const place = { append };
  const createElement = () => ({ style: {}, addEventListener() {} });
  vi.stubGlobal('document', { baseURI: 'https://lunvik.example/', createElement, head: place, body: place });
  vi.stubGlobal('__PAGE__', { analyticsScriptUrl: 'https://count.example/?' });
  countPage('site');
  expect(append).toHaveBeenCalledOnce();
  userInfoStore.save(new LocalUserInfo({ pwkey: 'key' }));
  countPage('site');

  vi.stubEnv('LUNVIK_ANALYTICS_SCRIPT_URL', 'https://count.example/?');
  vi.resetModules();
  const counting = await import('../../../src/client/core/AnalyticsUtil');
  vi.stubGlobal('location', { origin: 'https://lunvik.example' });
  counting.AnalyticsUtil.createRelayFrame();
  expect(append).toHaveBeenCalledOnce();
  vi.stubGlobal('location', { origin: 'https://app.example' });
  counting.AnalyticsUtil.createRelayFrame();
  expect(append).toHaveBeenCalledTimes(2);
});
