/**
 * Everything that differs between two builds of the app. `vite.config.ts` reads the environment
 * once and writes the values into the build; tests and the sample server read it themselves.
 *
 * Each row: the variable LUNVIK_… and its value for the sample city. A build for phones refuses
 * to start without secrets and servers of its own.
 */
const table = {
  /** The app's display name; see `isMovraEdition`. */
  appName: 'Lunvik',
  /** The Chinese character that begins the province's plates. */
  plateProvince: '奥',
  defaultPlatePrefix: '奥A',
  centerLng: '114.30524587136',
  centerLat: '30.59276104825',
  districts:
    '江左区,江右区,河口区,北湖区,南湖区,东山区,西山区,青石区,临港区,新城区,古渡区,云台区,白沙区,柳林区,经济开发区,高新开发区,临空开发区,生态新区',
  /** The bridges and tunnels of the city's river, as the server's restrictions name them. */
  crossings: '滨江大桥,新华大桥,建设大桥,和平大桥,南湖隧道',
  inspectionCities: 'Vessa,Tolvern',
  /** The services that are switched off, by their plain codes; see `closedOnPhones`. */
  closedServices: '',
  /** The bureau's telephone number as dialled; empty hides the entry. */
  hotline: '08012345',
  smsNumber: '1069012345',
  /** Area codes that a landline number may begin with. */
  landlineAreaCodes: '080,085,086,087',
  /** Addresses may be relative to the page. */
  productionServerUrl: '/',
  testServerUrl: '/lnvk/',
  webBaseUrl: '/lnvk/',
  /** The bureau's own web pages; each link adds its port and path. */
  bureauWebHost: 'http://127.0.0.1',
  analyticsPageUrl: '/html/ip.html',
  /** The analytics service's script; the site's id follows it. Without it events are only counted in the page. */
  analyticsScriptUrl: '',
  /** The global list from which that script takes its commands. */
  analyticsList: 'analyticsCommands',
  /** The site under which the map pages under html/ are counted; without it they aren't. */
  shareSiteId: '',
  /** Where a shared video's banner leads; to the download page without it. */
  appStoreUrl: '',
  /** `{x}`, `{y}`, `{z}`; without it the map shows a plain ground. */
  mapTileUrl: '/map/tiles/{z}/{x}/{y}.svg',
  /** Two more layers, which the pages under html/ offer. */
  mapHybridTileUrl: '/map/hybrid/{z}/{x}/{y}.svg',
  mapTrafficTileUrl: '/map/traffic/{z}/{x}/{y}.svg',
  mapGeocoderUrl: '/map/geocoder',
  mapConvertUrl: '/map/convert',
  mapStaticUrl: '/map/staticimage',
  mapLogoUrl: '',
  rpcPathPrefix: 'app/rpc/',
  signingSecret: '0123456789-example-secret-ABCDEFGH',
  mapKey: '0123456789abcdef0123456789abcdef',
  analyticsSiteId: 'fedcba9876543210fedcba9876543210',
  photoSalt: 'sample-Photo-Salt_2015!',
};

export type Settings = Readonly<typeof table>;
export const secrets: readonly (keyof Settings)[] = ['signingSecret', 'mapKey', 'analyticsSiteId', 'photoSalt'];
/** Logins and personal data travel to these addresses. */
export const servers: readonly (keyof Settings)[] = [
  'productionServerUrl',
  'testServerUrl',
  'webBaseUrl',
  'bureauWebHost',
  'analyticsPageUrl',
];
/** With the sample city's, a driver would reach strangers, or read that a closed bridge is free. */
export const cityFacts: readonly (keyof Settings)[] = ['hotline', 'smsNumber', 'crossings'];
/** Whoever runs a script at one of these addresses can read the login keys that the app keeps there. */
const appAddresses = ['productionServerUrl', 'testServerUrl'] as const;
/** What the sample city serves itself: phones go without where nothing is set. */
const sampleMap: readonly (keyof Settings)[] = [
  'mapTileUrl',
  'mapHybridTileUrl',
  'mapTrafficTileUrl',
  'mapGeocoderUrl',
  'mapConvertUrl',
  'mapStaticUrl',
];

/** All services that can be switched off: phones go without them where nothing is set. */
const closedOnPhones = 'etc,clbx,hljs,jhhsj,wzcx,clnj,gjhf,jszhz';

/** May be empty. What comes from here runs in the app's pages, or learns the map's key and where the user is. */
const services: readonly (keyof Settings)[] = [...sampleMap, 'mapLogoUrl', 'analyticsScriptUrl', 'appStoreUrl'];

/** `plateProvince` is read from LUNVIK_PLATE_PROVINCE. */
export function variableName(setting: string): string {
  return `LUNVIK_${setting.replace(/[A-Z]/g, (letter) => `_${letter}`).toUpperCase()}`;
}

export function readSettings(environment: Record<string, string | undefined>, forPhones: boolean): Settings {
  const names = Object.keys(table) as (keyof Settings)[];
  const onPhones = {
    ...table,
    ...Object.fromEntries(sampleMap.map((name) => [name, ''])),
    closedServices: closedOnPhones,
  };
  const usual: Settings = forPhones ? onPhones : table;
  const settings = Object.fromEntries(names.map((name) => [name, environment[variableName(name)] ?? usual[name]]));
  // Paths follow these, and a port the bureau's.
  for (const name of [...appAddresses, 'rpcPathPrefix']) settings[name] = settings[name].replace(/[^/]$/, '$&/');
  settings.bureauWebHost = settings.bureauWebHost.replace(/\/$/, '');
  if (forPhones) {
    const isUnset = (name: keyof Settings) => environment[variableName(name)] === undefined;
    const missing = [
      ...secrets.filter((name) => !settings[name] || settings[name] === table[name]),
      ...cityFacts.filter((name) => isUnset(name) || (name === 'smsNumber' && !settings[name])),
    ];
    const addresses = [...servers, ...services.filter((name) => settings[name])];
    const open = addresses.filter((name) => !settings[name].startsWith('https://'));
    const faults = [
      missing.length && `A build for phones needs its own ${missing.map(variableName).join(', ')}`,
      open.length && `These have to begin with https://: ${open.map(variableName).join(', ')}`,
    ].filter(Boolean);
    if (faults.length) throw new Error(faults.join('\n'));
    const isBesideRelay = (name: keyof Settings) =>
      new URL(settings[name]).origin === new URL(settings.analyticsPageUrl).origin;
    if (settings.analyticsScriptUrl && appAddresses.some(isBesideRelay)) {
      throw new Error(
        `${variableName('analyticsPageUrl')} has to lie on another host than the app's servers: ` +
          `the script of ${variableName('analyticsScriptUrl')} could read the users' login keys`,
      );
    }
  }
  return settings as Settings;
}

/** The secrets with which the app proves itself to its server: no page under html/ can name them. */
const appOnly = ['signingSecret', 'photoSalt'] as const;

declare global {
  /**
   * For the pages under html/, which anybody may open and which must not import this file. Write
   * `__PAGE__.mapKey` in full: the build puts the value in its place, so a page holds only what it names.
   */
  const __PAGE__: Omit<Settings, (typeof appOnly)[number]>;
}

/** What the build replaces in the code, and by what. */
export function definitions(values: Settings): Record<string, string> {
  const forPages = Object.entries(values).filter(([name]) => !appOnly.some((secret) => secret === name));
  return {
    __SETTINGS__: JSON.stringify(values),
    ...Object.fromEntries(forPages.map(([name, value]) => [`__PAGE__.${name}`, JSON.stringify(value)])),
  };
}

declare const __SETTINGS__: Settings | undefined;
/** Tests run without a build, in Node. */
type NodeScope = { process?: { env: Record<string, string | undefined> } };
const settings: Settings =
  typeof __SETTINGS__ === 'undefined'
    ? readSettings((globalThis as NodeScope).process?.env ?? {}, false)
    : __SETTINGS__;

/** The app's constants: the settings of this build and what is the same in every build. */
export const MobileConstants_ = {
  ...settings,
  productName: 'Movra',
  cityName: 'Vessa市',
  provinceName: 'Orvel省',
  bureauName: 'Vessa市公安局交通管理局',
  regionCode: '8073',
  /** Decisions of this region carry the seal of the agency that found the violation, not of the one that handles it. */
  finderSealRegion: '8075',
  violationPayCode: 'TRAFF_ORVS_P_VIOLATION',
  surveilPayCode: 'TRAFF_ORVS_P_SURVEIL',
  mianfenPayCode: 'TRAFF_ORVS_P_MIANFEN',
  etcPayCode: 'ETC_ORVS_P_PAYMENT',
  preorderPayCode: 'MVR_P_PREORDERS',
  welcomeText: '尊敬的用户，您好!欢迎使用。您可以通过点击底部导航按钮获得相应的服务。谢谢！',
  networkFailText: '网络不给力!',
} as const;

/** The mirror's maker sells the app under the product's name: some screens say and do more there. */
export const isMovraEdition = MobileConstants_.appName === MobileConstants_.productName;
