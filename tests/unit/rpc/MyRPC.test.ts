/*
 * Drives MyRPC's service proxies against a spy in place of fetch, so no request leaves the
 * process. Each test calls a proxy method and then looks at what reached the spy or at the failure
 * that the caller gets. Where arguments matter, the sent bodies are read back with the server's
 * half of the protocol, so that names and values are compared instead of raw text. Page address,
 * spy and a null reply are set up anew before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MyRPC } from '../../../src/client/core/MyRPC';
import { Address } from '../../../src/shared/model/map/Address';
import { InvocationFailure, StatusFailure, TimeoutFailure } from '../../../src/shared/rpc/failures';
import { openPayload, readCall } from '../../../src/shared/rpc/serve';
import { services } from '../../../src/shared/rpc/services';

// Vitest lifts this call above the imports, so MyRPC already loads with the mock. Name and code
// come back as '3.9.5 499' in the version header.
vi.mock('../../../src/client/core/MyNativeProxy', () => ({
  MyNativeProxy: {
    isProductPhone: () => true,
    isKavruPhone: () => false,
    getVersionName: () => '3.9.5',
    getVersionCode: () => 499,
  },
}));

const fetched = vi.fn<(address: string, options: RequestInit) => Promise<Response>>();
const sentCalls = () =>
  fetched.mock.calls.map(([, { body }]) => readCall(openPayload(String(body)), Object.values(services)));

beforeEach(() => {
  // File name, query and fragment must all drop out: the expected request address keeps just the
  // folder, followed by rpc/traff.
  vi.stubGlobal('document', { baseURI: 'https://city.example/app/index.html?a=b#place' });
  vi.stubGlobal('fetch', fetched);
  // A response body can be read only once, so each call gets a new one. The reset also forgets
  // earlier calls, which lets a test rely on calls[0].
  fetched.mockReset().mockImplementation(async () => new Response('//OK[0,[],0,7]'));
});
afterEach(() => void vi.useRealTimers());

test.each([
  ['', ''],
  ['Android 3.9.5', '|Android 3.9.5'],
])('a call is signed and hides its texts; the trailer "%s" ends it', async (trailer, end) => {
  vi.spyOn(Date, 'now').mockReturnValueOnce(1420070400000);
  MyRPC.requestTrailer = trailer;
  await MyRPC.traff().getAddrssInfoOfCity('a\nb');
  const [address, { method, headers, body }] = fetched.mock.calls[0];
  expect([method, address]).toEqual(['POST', 'https://city.example/app/rpc/traff']);
  expect(headers).toEqual({ 'Content-Type': 'text/x-lunvik-rpc; charset=utf-8', MyClientVersion: '3.9.5 499' });
  expect(body).toBe(
    '7|0|6|https://city.example/|AE7D48809F6A198AFEAB512CAC53451F|' +
      'ipQY8FTM2YTMwQDMwIzLn5WayR3UucmbhxmLkR3c89mZul0czJHZkFEdldGflNWa2JXZTVGdv1WZSZmZhJHVuQWZyFGaz5SZslmYv1mL1JndhtmLt92Y' +
      `|1|2|3|4|1|5|6||2E9CCF404CB14F988190BA26607D0C54|1420070400000${end}`,
  );
});

test('calls reach the server as they were made, in the order in which they were made', async () => {
  const area = new Address({ city: 'Vessa' });
  const calls = [
    MyRPC.traff().getAllRoadLineInfo([area], null),
    MyRPC.user().current(),
    MyRPC.version().getCityName('42'),
  ];
  // Changed after the call but before anything is awaited. The server must still see Vessa, so the
  // arguments have to be written out during the call itself.
  area.city = 'Tarno';
  await Promise.all(calls);
  expect(sentCalls().map(({ name, args }) => [name, args])).toEqual([
    ['getAllRoadLineInfo', [[new Address({ city: 'Vessa' })], null]],
    ['current', []],
    ['getCityName', ['42']],
  ]);
});

// The garbled reply is quoted in its failure only up to its 20th character, which cuts the key
// after 12345678.
test.each([
  [
    'a refused request',
    () => Promise.reject(new TypeError('Failed to fetch')),
    new InvocationFailure(
      'Unable to initiate the asynchronous service invocation (VersionRemoteService_Proxy.getCityName) -- check the network connection',
    ),
  ],
  [
    'another status',
    async () => new Response('//EX[0,[],0,7]', { status: 500 }),
    new StatusFailure(500, '//EX[0,[],0,7]'),
  ],
  [
    'an empty reply',
    async () => new Response(''),
    new InvocationFailure('No response payload from VersionRemoteService_Proxy.getCityName'),
  ],
  [
    'a garbled reply with a login key',
    async () => new Response(`/OK[1,["key 1234567890"],0,7]`),
    new InvocationFailure('/OK[1,["key 12345678 from VersionRemoteService_Proxy.getCityName'),
  ],
])('%s has its own failure', async (_, answer, failure) => {
  fetched.mockImplementation(answer);
  const thrown = await MyRPC.version()
    .getCityName('42')
    .catch((caught: unknown) => caught);
  expect(thrown).toBeInstanceOf(failure.constructor);
  expect(thrown).toHaveProperty('message', failure.message);
});

test('a call without a reply ends after 36 seconds', async () => {
  vi.useFakeTimers();
  // This fetch settles only through the abort signal, so the call can end in no other way than by
  // its own time limit.
  fetched.mockImplementation(
    (_, { signal }) => new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
  );
  const ended = vi.fn();
  void MyRPC.version().getCityName('42').catch(ended);
  await vi.advanceTimersByTimeAsync(35_999);
  expect(ended).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(ended).toHaveBeenCalledExactlyOnceWith(new TimeoutFailure(36_000));
});
