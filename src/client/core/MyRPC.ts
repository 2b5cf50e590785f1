import { MobileConstants_ } from '../../settings';
import type { Upload, UploadPath } from '../../shared/rpc/forms';
import type { Stub } from '../../shared/rpc/service';
import type { services } from '../../shared/rpc/services';
import { MyNativeProxy } from './MyNativeProxy';

type Services = typeof services;

/**
 * One stub for each service, made once. The protocol and its tables load with the first call, so that
 * the first screen needn't wait for them; the server still gets all calls in the order in which they are made.
 */
function stubOf<N extends keyof Services>(entryName: N): () => Stub<Services[N]> {
  const call =
    (name: string) =>
    async (...given: unknown[]) => {
      const args = copyOf(given);
      const { callRemote } = await import('../../shared/rpc/send');
      return callRemote(entryName, name, args, {
        base: MyRPC.baseUrl,
        clientVersion: `${MyNativeProxy.getVersionName()} ${MyNativeProxy.getVersionCode()}`,
        trailer: MyRPC.requestTrailer,
      });
    };
  const stub = new Proxy({} as Stub<Services[N]>, { get: (_, name) => call(String(name)) });
  return () => stub;
}

/** A call says what its arguments were when it was made, whatever the caller does with them next. */
function copyOf<T>(value: T, copies = new Map<unknown, unknown>()): T {
  if (typeof value !== 'object' || value === null || value instanceof Date) return value;
  if (copies.has(value)) return copies.get(value) as T;
  const empty = Array.isArray(value) ? [] : Object.create(Object.getPrototypeOf(value));
  const copy = value instanceof Map ? new Map(value) : Object.assign(empty, value);
  copies.set(value, copy);
  if (copy instanceof Map) for (const [key, item] of copy) copy.set(key, copyOf(item, copies));
  else for (const key of Reflect.ownKeys(copy)) copy[key] = copyOf(copy[key], copies);
  return copy as T;
}

let baseUrl: string | undefined;

/** Where the app reaches its server: `await MyRPC.traff().queryViolation(request)`. */
export const MyRPC = {
  /** The server's address, chosen on first use and kept while the app runs. */
  get baseUrl(): string {
    const { productionServerUrl, testServerUrl } = MobileConstants_;
    baseUrl ??= new URL(MyNativeProxy.isProductPhone() ? productionServerUrl : testServerUrl, document.baseURI).href;
    return baseUrl;
  },

  /** Names the platform and the app's version at the end of each call. */
  requestTrailer: '',

  /** The address of a form or a picture: in a plain browser these lie beside the page. */
  toServerUrl: (path: string): string =>
    (MyNativeProxy.isKavruPhone() ? MyRPC.baseUrl : new URL('.', document.baseURI).href) + path,

  /** Posts photos or a report as a form. What the answer means is for the caller to say. */
  async upload<P extends UploadPath>(path: P, record: Upload<P>, signal?: AbortSignal): Promise<Response> {
    const { formBody } = await import('../../shared/rpc/forms');
    return fetch(MyRPC.toServerUrl(path), {
      method: 'POST',
      headers: { 'Content-Type': 'application/x-www-form-urlencoded; charset=utf-8' },
      body: formBody(path, record),
      credentials: 'include',
      signal,
    });
  },

  accident: stubOf('accident'),
  allnews: stubOf('allnews'),
  analyse: stubOf('analyse'),
  clnj: stubOf('clnj'),
  compt: stubOf('compt'),
  etc: stubOf('etc'),
  fastclaim: stubOf('fastclaim'),
  hljs: stubOf('hljs'),
  insurance: stubOf('insurance'),
  knowledge: stubOf('knowledge'),
  mobilepay: stubOf('mobilepay'),
  preorder: stubOf('preorder'),
  road: stubOf('road'),
  route: stubOf('route'),
  rrespy: stubOf('rrespy'),
  ruwrg: stubOf('ruwrg'),
  ssp: stubOf('ssp'),
  traff: stubOf('traff'),
  user: stubOf('user'),
  version: stubOf('version'),
  xcjl: stubOf('xcjl'),
};
