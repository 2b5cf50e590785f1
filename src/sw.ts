/*
 * The copy of the app on the phone. A start opens the copy at once, and a new build is fetched behind it for the next
 * start; a reload asks the server, and so does a page beside another one. A page that is open keeps the files of its own
 * build, which the server may have dropped: old files go only when no page is open.
 */

interface WorkerEvent {
  readonly request: Request;
  /** The page that this request opens. */
  readonly resultingClientId?: string;
  waitUntil(work: Promise<unknown>): void;
  respondWith(response: Promise<Response>): void;
}

/** What is used here of a service worker's scope: its library of types can't stand beside the page's. */
declare const self: {
  readonly registration: ServiceWorkerRegistration;
  readonly clients: { claim(): Promise<void>; matchAll(options: object): Promise<{ id: string; url: string }[]> };
  skipWaiting(): Promise<void>;
  addEventListener(type: string, listener: (event: WorkerEvent) => void): void;
};

/** The build's files, each with a mark of its content; without one where the name changes with the content. */
declare const __FILES__: readonly [path: string, mark: string][];

/** How long a reload waits for the server before it makes do with the copy. */
const patience = 3000;
/** The app is kept at the first visit, with the pictures that are its keys; the others when they are first seen. */
const keptWhenSeen = /\/images\/(?!tile\/|state\/|2\.0\/lsh\/|logo\.|.*touxiang\.png)/;

const { scope } = self.registration;
/** By its address, the key under which a file is kept: one that has changed has a new key. */
const keys = new Map(
  __FILES__.map(([path, mark]) => {
    const { href } = new URL(path, scope);
    return [href, mark ? `${href}?${mark}` : href];
  }),
);
const keyOf = (address: string) => keys.get(address) ?? address;
/** One for each address: a test build beside the app must not drop its files as old ones. */
const openCopy = () => caches.open(scope);

self.addEventListener('install', (event) => event.waitUntil(install()));
self.addEventListener('message', () => self.skipWaiting());
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const address = addressOf(request.url);
  // What lies in assets/ may be of another build, whose page is open.
  if (request.method !== 'GET' || !(keys.has(address) || address.startsWith(`${scope}assets/`))) return;
  const others = request.mode === 'navigate' ? otherPages(event) : undefined;
  const answer = others ? openPage(request, others) : fromCopy(address);
  // A phone whose storage fails still has the server.
  event.respondWith(answer.catch(() => fetch(request)));
  if (!others) return;
  event.waitUntil(dropOldFiles(others));
  // The page is kept with its policy. One that was put right may come only with a whole answer, not with "not modified".
  event.waitUntil(answer.then(() => bring(address, { cache: 'reload' })).catch(() => {}));
});

/** Each page stands for its own address, whatever follows a "?". */
function addressOf(url: string): string {
  return url.replace(/[?#].*/, '').replace(/\/$/, '/index.html');
}

/** The addresses of all pages but the one that opens, which some browsers count already. */
async function otherPages({ resultingClientId }: WorkerEvent): Promise<string[]> {
  const pages = await self.clients.matchAll({ includeUncontrolled: true });
  return pages.filter(({ id }) => id !== resultingClientId).map(({ url }) => addressOf(url));
}

/** Not every browser's request tells a reload: the page that it replaces is still open. */
async function openPage({ url, cache }: Request, others: Promise<string[]>): Promise<Response> {
  const address = addressOf(url);
  const isReload = ['no-cache', 'reload'].includes(cache) || (await others).includes(address);
  if (!isReload) return fromCopy(address);
  const tooLate = new Promise<never>((_, reject) => setTimeout(reject, patience));
  return Promise.race([fromServer(url), tooLate]).catch(() => fromCopy(address));
}

async function install(): Promise<void> {
  const wanted = [...keys.keys()].filter((address) => !keptWhenSeen.test(address));
  // If one fails, the browser tries again at the next start, and what has come is kept.
  await Promise.all(wanted.map((address) => fromCopy(address, 'low')));
  await self.skipWaiting();
}

async function fromCopy(address: string, priority?: RequestPriority): Promise<Response> {
  const key = keyOf(address);
  const kept = await (await openCopy()).match(key);
  // Phones hold such answers from the time when the copy took any good one.
  if (kept && !hasWrongType(address, kept)) return kept;
  return bring(address, { priority, cache: key === address ? 'default' : 'no-cache' });
}

/** Fetches a file and keeps it. */
async function bring(address: string, options: RequestInit): Promise<Response> {
  const fetched = await fetch(address, options);
  if (!(await isOwn(address, fetched))) {
    if (options.cache === 'reload') throw new Error(`Not from this build: ${address}`);
    // While a build is published a file may be missing, and a browser may hold what was said of it for a year.
    return bring(address, { ...options, cache: 'reload' });
  }
  // Made anew, because a page refuses a response that was redirected.
  const response = new Response(fetched.body, fetched);
  const keep = async () => (await openCopy()).put(keyOf(address), response.clone());
  // A full phone still shows what it can't keep.
  await keep().catch(() => {});
  return response;
}

/** Once kept, a login's page that answers for the file, or another build's page, would fail at every start. */
async function isOwn(address: string, response: Response): Promise<boolean> {
  if (!response.ok || addressOf(response.url) !== address || hasWrongType(address, response)) return false;
  if (!address.endsWith('/index.html')) return true;
  const scripts = scriptsOf(await response.clone().text());
  return scripts.length > 0 && scripts.every((script) => keys.has(script));
}

/** Many a server gives a page in place of a file that is missing. And a page of another type would show its source. */
function hasWrongType(address: string, { headers }: Response): boolean {
  const type = headers.get('Content-Type');
  return type !== null && /^text\/html/i.test(type) !== address.endsWith('/index.html');
}

const scriptsOf = (page: string) => (page.match(/assets\/[\w.-]+/g) ?? []).map((path) => scope + path);

/** What a reload gets. While a new build is published, its page may be there before its scripts. */
async function fromServer(url: string): Promise<Response> {
  // A page refuses a response that was redirected.
  const response = await fetch(url, { cache: 'no-cache', redirect: 'manual' });
  if (!response.ok || hasWrongType(addressOf(url), response)) throw new Error('The server has no page');
  await Promise.all(scriptsOf(await response.clone().text()).map((script) => fromCopy(script)));
  return response;
}

async function dropOldFiles(others: Promise<string[]>): Promise<void> {
  if ((await others).length) return;
  const copy = await openCopy();
  const kept = await copy.keys();
  // What a newer build is bringing isn't old.
  if (self.registration.installing || self.registration.waiting) return;
  const current = new Set(keys.values());
  await Promise.all(kept.filter(({ url }) => !current.has(url)).map((request) => copy.delete(request)));
}

export {};
