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
/** One for each address: a test build beside the app must not drop its files as old ones. */
const openCopy = () => caches.open(scope);

self.addEventListener('install', (event) => event.waitUntil(install()));
self.addEventListener('message', () => self.skipWaiting());
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

self.addEventListener('fetch', (event) => {
  const { request } = event;
  if (request.method !== 'GET') return;
  const address = addressOf(request.url);
  if (keys.has(address)) {
    const others = request.mode === 'navigate' ? otherPages(event) : undefined;
    const answer = others ? openPage(request, others) : fromCopy(address);
    // A phone whose storage fails still has the server.
    event.respondWith(answer.catch(() => fetch(request)));
    if (others) event.waitUntil(dropOldFiles(others));
  } else if (address.startsWith(`${scope}assets/`)) {
    event.respondWith(
      caches.match(address).then(
        (kept) => kept ?? fetch(request),
        () => fetch(request),
      ),
    );
  }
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
  return isReload ? fromServer(url).catch(() => fromCopy(address)) : fromCopy(address);
}

async function install(): Promise<void> {
  const wanted = [...keys.keys()].filter((address) => !keptWhenSeen.test(address));
  const responses = await Promise.all(wanted.map((address) => fromCopy(address, 'low')));
  // The browser tries again at the next start, and what has come is kept.
  if (!responses.every(({ ok }) => ok)) throw new Error('The copy is not whole');
  await self.skipWaiting();
}

async function fromCopy(address: string, priority?: RequestPriority): Promise<Response> {
  const key = keys.get(address)!;
  const copy = await openCopy();
  const kept = await copy.match(key);
  if (kept) return kept;
  const fetched = await fetch(address, { priority, cache: key === address ? 'default' : 'no-cache' });
  // Once kept, a login's page that answers for the file, or another build's page, would fail at every start.
  const isPage = address.endsWith('/index.html');
  if (addressOf(fetched.url) !== address || (isPage && fetched.ok && !isOwnPage(await fetched.clone().text())))
    throw new Error(`Not from this build: ${address}`);
  // Made anew, because a page refuses a response that was redirected.
  const response = new Response(fetched.body, fetched);
  // A full phone still shows what it can't keep.
  if (response.ok) await copy.put(key, response.clone()).catch(() => {});
  return response;
}

/** While a new build is published, a server may still give the page before it. */
const isOwnPage = (text: string) => text.match(/assets\/[\w.-]+/g)?.every((path) => keys.has(scope + path));

function fromServer(url: string): Promise<Response> {
  return new Promise((resolve, reject) => {
    setTimeout(reject, patience);
    // A page refuses a response that was redirected.
    fetch(url, { cache: 'no-cache', redirect: 'manual' }).then(
      (response) => (response.ok ? resolve(response) : reject()),
      reject,
    );
  });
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
