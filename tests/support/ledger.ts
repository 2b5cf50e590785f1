import type { CDPSession } from 'playwright';

declare global {
  var ledger: ReturnType<typeof installLedger>;
}

type Kind = 'timeout' | 'interval' | 'frame' | 'watch' | 'observer' | 'screen';

/**
 * Notes what the app starts, and at which address, until it ends. Runs in the page before any script of the app, so
 * it can use nothing from outside itself.
 */
export function installLedger() {
  const entries = new Set<{ kind: Kind; place: string; thing?: WeakRef<object> }>();

  const ledger = {
    /** Gives the function that strikes it out. With a `thing` it also ends when that has been collected. */
    note(kind: Kind, thing?: object): () => void {
      const entry = { kind, place: location.hash || '#', thing: thing && new WeakRef(thing) };
      entries.add(entry);
      return () => entries.delete(entry);
    },

    /** For each one that hasn't ended, the address at which it began. */
    open: (...kinds: Kind[]): string[] =>
      [...entries]
        .filter(({ kind, thing }) => kinds.includes(kind) && (!thing || thing.deref()))
        .map(({ place }) => place),

    clear: () => entries.clear(),
  };

  // Timeouts and intervals share their numbers, and either function clears both.
  const timers = new Map<number, () => void>();
  for (const [kind, start, cancel, ends] of [
    ['timeout', 'setTimeout', 'clearTimeout', timers],
    ['interval', 'setInterval', 'clearInterval', timers],
    ['frame', 'requestAnimationFrame', 'cancelAnimationFrame', new Map<number, () => void>()],
  ] as const) {
    const [plainStart, plainCancel] = [Reflect.get(window, start), Reflect.get(window, cancel)];
    const end = (id: number) => {
      ends.get(id)?.();
      ends.delete(id);
    };
    Reflect.set(window, start, (action: (...args: unknown[]) => void, ...rest: []) => {
      const noted = (...args: unknown[]) => {
        if (kind !== 'interval') end(id);
        action(...args);
      };
      const id: number = Reflect.apply(plainStart, window, [noted, ...rest]);
      ends.set(id, ledger.note(kind));
      return id;
    });
    Reflect.set(window, cancel, (id: number) => {
      end(id);
      plainCancel(id);
    });
  }

  // An observer needn't be disconnected: it goes with the elements that it observes.
  for (const name of ['ResizeObserver', 'IntersectionObserver', 'MutationObserver'] as const) {
    const construct = (plain: typeof ResizeObserver, args: unknown[]) => {
      const observer = Reflect.construct(plain, args);
      ledger.note('observer', observer);
      return observer;
    };
    Reflect.set(window, name, new Proxy(Reflect.get(window, name), { construct }));
  }

  globalThis.ledger = ledger;
  return ledger;
}

/** The events for which the app listens on `window` or `document`, once for each listener. */
export async function pageListeners(devtools: CDPSession): Promise<string[]> {
  const types: string[] = [];
  for (const expression of ['window', 'document']) {
    const { result } = await devtools.send('Runtime.evaluate', { expression });
    const { listeners } = await devtools.send('DOMDebugger.getEventListeners', { objectId: result.objectId! });
    const ofPlaywright = listeners.find(({ type }) => type.startsWith('__playwright'))?.scriptId;
    types.push(...listeners.filter(({ scriptId }) => scriptId !== ofPlaywright).map(({ type }) => type));
  }
  return types.sort();
}
