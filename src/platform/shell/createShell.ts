import { browserDevice, browserShell, webAddress } from './browserShell';
import type { Device, PhoneShell, Shell } from './Shell';
import { ShellFailure } from './ShellFailure';

type Operation = Exclude<keyof Shell, 'device'>;
type Work = (...args: unknown[]) => unknown;

/** How much longer than asked a position may take: while the phone asks the user, its own clock stands still. */
const questionTime = 10_000;

/** What the phone has still on the way when `close` runs is not heard any more. */
function listening(args: readonly unknown[]) {
  let isOpen = true;
  return {
    args: args.map((arg) => {
      if (typeof arg !== 'function') return arg;
      return (...told: unknown[]) => (isOpen ? arg(...told) : undefined);
    }),
    close() {
      isOpen = false;
    },
  };
}

function answering(work: Work): Work {
  return async (...args) => {
    const ears = listening(args);
    try {
      return await work(...ears.args);
    } catch (reason) {
      throw ShellFailure.from(reason);
    } finally {
      ears.close();
    }
  };
}

function watching(work: Work): Work {
  return (...args) => {
    const ears = listening(args);
    const stop = work(...ears.args) as (() => void) | undefined;
    return () => {
      ears.close();
      stop?.();
    };
  };
}

const plain = (work: Work) => work;

const manners: Record<Operation, (work: Work) => Work> = {
  listen: watching,
  connectionType: plain,
  getPicture: answering,
  scanBarcode: answering,
  getPosition: answering,
  watchPosition: watching,
  watchHeading: watching,
  findFile: answering,
  removeFile: answering,
  download: answering,
  startRecording: answering,
  openSound: plain,
  sendSms: answering,
  confirm: answering,
  openInAppBrowser: plain,
  exitApp: plain,
};

/** The phone's own means come first; the browser stands in for every part that the phone doesn't offer. */
export function createShell(phone: () => PhoneShell | undefined): Shell {
  const own = browserShell as unknown as Record<string, Work>;
  const operations = Object.entries(manners).map(([name, manner]) => {
    const work: Work = (...args) => {
      const offered = phone() as Partial<Record<string, Work>> | undefined;
      try {
        if (typeof offered?.[name] === 'function') return offered[name](...args);
      } catch (reason) {
        // Who waits for an answer has it now: a camera that failed must not open another one.
        if (manner === answering) throw reason;
        console.warn(reason);
      }
      return own[name]!(...args);
    };
    return [name, manner(work)];
  });
  const shell: Omit<Shell, 'device'> = Object.fromEntries(operations);
  return {
    ...shell,
    get device() {
      return { ...browserDevice(), ...toldDevice(phone) };
    },
    getPosition: (options) => inTime(shell.getPosition(options), options.timeout),
    openInAppBrowser(address, title) {
      const full = webAddress(address);
      if (full) shell.openInAppBrowser(full, title);
    },
  };
}

function toldDevice(phone: () => PhoneShell | undefined): Partial<Device> {
  try {
    return Object.fromEntries(Object.entries(phone()?.device ?? {}).filter(([, value]) => value));
  } catch (reason) {
    // Some phones can't read it in their first moments. What the browser takes them for isn't what they will say.
    console.warn(reason);
    return { platform: '' };
  }
}

function inTime<T>(answer: Promise<T>, time: number | undefined): Promise<T> {
  if (!time) return answer;
  let timer: ReturnType<typeof setTimeout>;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new ShellFailure('No position in time', 3)), time + questionTime);
  });
  return Promise.race([answer, late]).finally(() => clearTimeout(timer));
}
