/*
 * Checks the layer between the app and the methods that a phone puts on the global NativeProxy.
 * Calls go out through MyNativeProxy, which must give a usable answer whatever state the bridge is
 * in; payment outcomes come back through global functions that the phone calls. Payment state
 * lives in the module and outlasts a single call, so the steps of the last test depend on their
 * order.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { MyNativeProxy, type ShellCalls } from '../../../src/client/core/MyNativeProxy';

const shellCalls = globalThis as unknown as ShellCalls;
const onAnswer = vi.fn();
/**
 * Has a method under whatever name is asked for, and each one throws when called. Testing whether
 * a method exists is therefore not enough to pass this row.
 */
const broken = new Proxy(
  {},
  {
    get: () => () => {
      throw new Error('broken');
    },
  },
);

afterEach(() => {
  vi.unstubAllGlobals();
  onAnswer.mockClear();
});

test.each([
  ['without a bridge', undefined],
  ['without the methods', {}],
  ['with an empty answer', { isProductPhone: () => null }],
  ['when the methods fail', broken],
])('%s every call has its answer', (_, bridge) => {
  vi.stubGlobal('NativeProxy', bridge);
  const opened = vi.fn();
  vi.stubGlobal('open', opened);
  vi.stubGlobal('document', { baseURI: 'https://lunvik.example/' });

  // The defaults differ by question and are not simply false: without an answer the phone counts
  // as a product phone with GPS enabled, the coordinate type is "def", and an unknown device or
  // volume is null. A null from the bridge is treated like no answer.
  expect({
    isProductPhone: MyNativeProxy.isProductPhone(),
    isTest: MyNativeProxy.isTest(),
    isKavruPhone: MyNativeProxy.isKavruPhone(),
    getStartView: MyNativeProxy.getStartView(),
    getKeyboardStatus: MyNativeProxy.getKeyboardStatus(),
    clearCache: MyNativeProxy.clearCache(),
    isGpsEnabled: MyNativeProxy.isGpsEnabled(),
    getGpsCoorType: MyNativeProxy.getGpsCoorType(),
    getSdkDevice: MyNativeProxy.getSdkDevice(),
    getVolume: MyNativeProxy.getVolume(),
    takeScreenShot: MyNativeProxy.takeScreenShot(0),
  }).toEqual({
    isProductPhone: true,
    isTest: false,
    isKavruPhone: false,
    getStartView: null,
    getKeyboardStatus: false,
    clearCache: false,
    isGpsEnabled: true,
    getGpsCoorType: 'def',
    getSdkDevice: null,
    getVolume: null,
    takeScreenShot: false,
  });

  MyNativeProxy.startRecord(onAnswer);
  MyNativeProxy.stopRecord(onAnswer);
  // Without a working bridge the recording callbacks stay silent; they get no made-up result.
  expect(onAnswer).not.toHaveBeenCalled();

  MyNativeProxy.shareToSinaWeibo('text');
  MyNativeProxy.openDefaultBrowser('https://lunvik.example/app.apk');
  MyNativeProxy.openDefaultBrowser('javascript:alert(1)');
  // Opening an address falls back to the browser's own window, but for the script address nothing
  // is opened. Sharing has no such fallback.
  expect(opened.mock.calls).toEqual([['https://lunvik.example/app.apk', '_blank', 'disabled,noopener']]);
});

test('the bridge gets its own names and texts', () => {
  // Pretends to have every method but shareToSinaWeibo, so that this call has to land on
  // sendSinaWeiboShare. The others log their name and arguments and return the name, which is how
  // the callback of stopRecord comes to receive "stopRecord".
  const calls: unknown[] = [];
  const record = (_: object, method: string) =>
    method === 'shareToSinaWeibo'
      ? undefined
      : (...args: unknown[]) => {
          calls.push([method, ...args]);
          return method;
        };
  vi.stubGlobal('NativeProxy', new Proxy({}, { get: record }));

  MyNativeProxy.shareToWeixin('title', null, undefined, true);
  MyNativeProxy.shareToSinaWeibo('text');
  MyNativeProxy.shareToQQFriends('text');
  MyNativeProxy.loginWithWeixin(0);
  MyNativeProxy.setPushAlias('7', 'tags');
  MyNativeProxy.deleteAllMediaFiles();
  MyNativeProxy.deleteFile('/a.amr');
  MyNativeProxy.openGps();
  MyNativeProxy.pay('token');
  MyNativeProxy.stopRecord(onAnswer);

  // Missing texts cross the bridge as the word "null" and the number 0 as "0", while a boolean
  // stays a boolean.
  expect(calls).toEqual([
    ['sendToWX', 'title', 'null', 'null', true],
    ['sendSinaWeiboShare', 'text'],
    ['shareTOQQHY', 'text'],
    ['loginWithWeixin', '0'],
    ['setJPushAlias', '7', 'tags'],
    ['delAllMediaFile'],
    ['delFile', '/a.amr'],
    ['openGPS'],
    ['doUpPay', 'token'],
    ['stopRecord'],
  ]);
  expect(onAnswer).toHaveBeenCalledExactlyOnceWith('stopRecord');
});

test('the outcome of a payment reaches the order that was paid, also when that begins to listen late', () => {
  vi.stubGlobal('NativeProxy', { doUpPay: () => {} });
  const outcomes: string[] = [];
  const listen = (name: string) =>
    MyNativeProxy.setPayListener({ onPayCallback: (outcome) => outcomes.push(`${name} ${outcome}`) });
  // The page was reloaded while the phone paid.
  shellCalls.firePayCallbackEvent('success');
  shellCalls.firePayCallbackEvent('cancel');
  // Both outcomes came while nobody listened, so they were kept and are now handed over in order.
  listen('before the reload');
  // Three payments in a row. The first gets no outcome, the second gets three, and the third must
  // hear nothing of those: its name is absent from the list below.
  for (const name of ['without an answer', 'paid', 'next']) {
    expect(MyNativeProxy.pay(name)).toBe(true);
    listen(name);
    if (name !== 'paid') continue;
    // The phone may pass something other than a text. The value reaches the listener all the same,
    // so 1 becomes "paid 1".
    for (const word of ['success', 1, undefined]) shellCalls.firePayCallbackEvent(word as string);
  }
  const paid = ['paid success', 'paid 1', 'paid undefined'];
  expect(outcomes).toEqual(['before the reload success', 'before the reload cancel', ...paid]);

  vi.stubGlobal('NativeProxy', broken);
  expect(MyNativeProxy.pay('unreached')).toBe(false);
  // Reports success and then throws. The outcome has arrived by then, so pay must return true,
  // whereas a bridge that throws straight away gives false.
  const doUpPay = () => {
    shellCalls.firePayCallbackEvent('success');
    throw new Error('broken');
  };
  vi.stubGlobal('NativeProxy', { doUpPay });
  expect(MyNativeProxy.pay('paid before it broke')).toBe(true);
});
