import { browserDevice, browserShell, webAddress } from './browserShell';
import type { Device, Fix, PhoneShell, Shell } from './Shell';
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
    connectionType: () => shell.connectionType() ?? browserShell.connectionType(),
    getPicture: (options) => given(shell.getPicture(options)),
    download: (...request) => given(shell.download(...request)),
    async getPosition(options) {
      const fix = fixOf(await inTime(shell.getPosition(options), options.timeout));
      if (!fix) throw noPosition();
      return fix;
    },
    watchPosition(options, onFix, onFailure) {
      const fail = (reason: unknown) => onFailure(ShellFailure.from(reason));
      const tell = (told: Fix) => {
        const fix = fixOf(told);
        if (fix) onFix(fix);
        else fail(noPosition());
      };
      return shell.watchPosition(options, tell, fail);
    },
    // A phone that answers nothing has done it: the page must not leave as well.
    exitApp: () => shell.exitApp() ?? true,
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

/** Some phones end well without a picture or a file, or with the empty address of a canvas that was too large. */
async function given(answer: Promise<string>): Promise<string> {
  const text = await answer;
  if (!text || /^data:[^,]*,$/.test(text)) throw new ShellFailure('The phone gave nothing');
  return text;
}

const noPosition = () => new ShellFailure('No position', 2);

const fixParts = ['latitude', 'longitude', 'accuracy', 'altitude', 'altitudeAccuracy', 'heading', 'speed'] as const;

/** Some phones tell numbers as texts, and the browser's own record would copy as an empty one. */
function fixOf(told: Fix): Fix | undefined {
  const numberOf = (value: unknown) => (typeof value === 'string' ? Number(value.trim() || Number.NaN) : value);
  const fix = Object.fromEntries(fixParts.map((part) => [part, numberOf(told?.[part])])) as unknown as Fix;
  return Number.isFinite(fix.latitude) && Number.isFinite(fix.longitude) ? fix : undefined;
}

function inTime<T>(answer: Promise<T>, time: number | undefined): Promise<T> {
  if (!time) return answer;
  let timer: ReturnType<typeof setTimeout>;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new ShellFailure('No position in time', 3)), time + questionTime);
  });
  return Promise.race([answer, late]).finally(() => clearTimeout(timer));
}
