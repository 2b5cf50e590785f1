/*
 * Checks how environment variables become settings, and how two modules behave once those settings
 * are in force. The first tests call readSettings directly: they spread a few overrides over a set
 * of values that the strict reading accepts, so a refusal can be put down to the override. The
 * last two work through the environment instead. They stub a variable, reset the module registry
 * and then import, in that order, because a module already loaded would keep what it computed from
 * the former values.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { readSettings } from '../../src/settings';
import { HsjLastPointResp } from '../../src/shared/model/wzcx/HsjLastPointResp';

/**
 * Read with no variables and without the strict checks, so it holds the built-in sample values.
 * The tables below need it while the file loads: its secret and its salt are two of the values
 * that a build for phones must refuse.
 */
const sample = readSettings({}, false);
const own = {
  LUNVIK_PRODUCTION_SERVER_URL: 'https://app.example/',
  LUNVIK_TEST_SERVER_URL: 'https://test.example/',
  LUNVIK_WEB_BASE_URL: 'https://web.example/',
  LUNVIK_BUREAU_WEB_HOST: 'https://bureau.example',
  LUNVIK_ANALYTICS_PAGE_URL: 'https://web.example/html/ip.html',
  LUNVIK_HOTLINE: '',
  LUNVIK_SMS_NUMBER: '106900',
  LUNVIK_CROSSINGS: '',
  LUNVIK_SIGNING_SECRET: 'a',
  LUNVIK_MAP_KEY: 'b',
  LUNVIK_ANALYTICS_SITE_ID: 'c',
  LUNVIK_PHOTO_SALT: 'd',
};

test('a build for phones may go without analytics and without parts of the map service', () => {
  const settings = readSettings({ ...own, LUNVIK_MAP_TILE_URL: 'https://map.example/{z}/{x}/{y}' }, true);
  expect(settings).toMatchObject({ mapTileUrl: 'https://map.example/{z}/{x}/{y}', mapGeocoderUrl: '' });
});

test('addresses may end with a "/" or without', () => {
  // The slash is settled by kind of address: a server address gains one, the bureau's host loses
  // one, and the path prefix gains one.
  const given = {
    LUNVIK_PRODUCTION_SERVER_URL: 'https://app.example/city',
    LUNVIK_BUREAU_WEB_HOST: 'https://bureau.example/',
    LUNVIK_RPC_PATH_PREFIX: 'rpc',
  };
  expect(readSettings({ ...own, ...given }, true)).toMatchObject({
    productionServerUrl: 'https://app.example/city/',
    testServerUrl: 'https://test.example/',
    bureauWebHost: 'https://bureau.example',
    rpcPathPrefix: 'rpc/',
  });
  // An empty prefix has to stay empty; a slash added here would turn it into "/".
  expect(readSettings({ LUNVIK_RPC_PATH_PREFIX: '' }, false).rpcPathPrefix).toBe('');
});

// An undefined value overwrites the entry from the complete set, so it stands for a variable that
// is not given. The hotline and the crossings may be empty, as they are in that set, but they may
// not be left out; the SMS number may be neither. The error has to contain the name of the
// variable.
test.each([
  ['LUNVIK_PRODUCTION_SERVER_URL', 'http://app.example/'],
  ['LUNVIK_TEST_SERVER_URL', ''],
  ['LUNVIK_ANALYTICS_SCRIPT_URL', 'http://count.example/s.js?'],
  ['LUNVIK_MAP_TILE_URL', 'http://map.example/{z}/{x}/{y}'],
  ['LUNVIK_MAP_GEOCODER_URL', 'HTTP://map.example/'],
  ['LUNVIK_MAP_CONVERT_URL', '//map.example/'],
  ['LUNVIK_MAP_STATIC_URL', 'http://map.example/'],
  ['LUNVIK_MAP_LOGO_URL', 'http://map.example/logo.png'],
  ['LUNVIK_HOTLINE', undefined],
  ['LUNVIK_SMS_NUMBER', undefined],
  ['LUNVIK_SMS_NUMBER', ''],
  ['LUNVIK_CROSSINGS', undefined],
  ['LUNVIK_MAP_KEY', ''],
  ['LUNVIK_SIGNING_SECRET', sample.signingSecret],
  ['LUNVIK_PHOTO_SALT', sample.photoSalt],
])('a build for phones refuses %s=%s', (variable, value) => {
  expect(() => readSettings({ ...own, [variable]: value }, true)).toThrow(variable);
});

// The first page shares its origin with the production server, the second with the test server.
// The capitals and the explicit port 443 make the second differ as text though not as an origin,
// so comparing the strings would let it through.
test.each(['https://app.example/html/ip.html', 'https://TEST.example:443/html/ip.html'])(
  'where the app keeps its logins, no script of the analytics service may run: %s',
  (page) => {
    const script = { LUNVIK_ANALYTICS_SCRIPT_URL: 'https://count.example/s.js?' };
    expect(() => readSettings({ ...own, ...script }, true)).not.toThrow();
    const beside = { ...own, LUNVIK_ANALYTICS_PAGE_URL: page };
    expect(() => readSettings(beside, true)).not.toThrow();
    expect(() => readSettings({ ...beside, ...script }, true)).toThrow('LUNVIK_ANALYTICS_PAGE_URL');
  },
);

/**
 * The codes stand in the order of ServiceInfo.values, since the test compares them as one joined
 * text.
 */
const allClosed = 'etc_close clbx_close hljs_close jhhsj_close wzcx_close clnj_close gjhf_close jszhz_close';
test.each([
  ['the sample city', sample, '', 'etc'],
  ['phones', readSettings(own, true), allClosed, 'etc_close'],
  [
    'phones, as told',
    readSettings({ ...own, LUNVIK_CLOSED_SERVICES: 'wzcx, clnj' }, true),
    'wzcx_close clnj_close',
    'etc',
  ],
])('the services that are switched off in a build for %s', async (_, { closedServices }, closed, tollCards) => {
  // Registered before the stub, so the environment is restored even when an expectation fails.
  onTestFinished(() => void vi.unstubAllEnvs());
  // The list that readSettings returned goes back in as the variable, so it must be readable in
  // its own output form. "wzcx, clnj" with its space ends as "wzcx_close clnj_close", while a
  // phone build that says nothing has all eight closed.
  vi.stubEnv('LUNVIK_CLOSED_SERVICES', closedServices);
  vi.resetModules();
  const { ServiceInfo } = await import('../../src/shared/_enum/ServiceInfo');
  const codes = ServiceInfo.values.map(({ code }) => code);
  expect(codes.filter((code) => code.endsWith('_close')).join(' ')).toBe(closed);
  // A service answers to one of its two codes, the plain or the closed one, so exactly one may
  // survive the filter.
  expect(['etc', 'etc_close'].filter(ServiceInfo.fromCode)).toEqual([tollCards]);
});

test('a build without a map service tells nobody where a place lies', async () => {
  onTestFinished(() => void vi.unstubAllEnvs());
  vi.stubEnv('LUNVIK_MAP_STATIC_URL', '');
  vi.resetModules();
  const { toMapPosition } = await import('../../src/client/wzcx/toMapPosition');
  const report = new HsjLastPointResp({ gpsLat: '30592761', gpsLng: '114305246' });
  // The optional chaining does not hide a missing position: that would give undefined, which is
  // not the empty text expected here.
  expect(toMapPosition(report, '奥A12345')?.mapPicUrl).toBe('');
});
