/*
 * Does with web APIs what a phone shell would do natively, from key and network events to
 * pictures, position, sound and files. Pictures and codes first get a file through `pickPicture`,
 * then hand it to a module imported at that moment. What listens or watches gives back a function
 * that ends exactly that. `browserDevice` works out the device once and keeps it while the page
 * lives.
 */
import { confirm } from './confirm';
import type { Device, Shell, ShellEvent } from './Shell';
import { NotOffered, ShellFailure } from './ShellFailure';

interface Source {
  readonly type: string;
  readonly applies?: (event: Event) => boolean;
}

/** The back key is missing: in a browser it is the history, and whoever keeps the history hears of it. */
const sources: Partial<Record<ShellEvent, Source>> = {
  menu: { type: 'keydown', applies: (event) => (event as KeyboardEvent).key === 'ContextMenu' },
  online: { type: 'online' },
  offline: { type: 'offline' },
  pause: { type: 'visibilitychange', applies: () => document.hidden },
  resume: { type: 'visibilitychange', applies: () => !document.hidden },
};

/** The web's own means. What is large loads when it is first used. */
export const browserShell: Omit<Shell, 'device'> = {
  listen(event, listener) {
    // The listener runs before `listen` returns, so it can't use the returned stop yet. Like
    // `back`, `ready` has no source and gets a stop that does nothing.
    if (event === 'ready') listener();
    const source = sources[event];
    if (!source) return () => {};
    const onEvent = (happened: Event) => {
      // Without `applies` each event of the type counts; a false from it stays false, as `??`
      // replaces only null and undefined.
      if (source.applies?.(happened) ?? true) listener();
    };
    addEventListener(source.type, onEvent);
    return () => removeEventListener(source.type, onEvent);
  },

  connectionType() {
    const { connection } = navigator as { connection?: { type?: string } };
    return navigator.onLine ? (connection?.type ?? 'unknown') : 'none';
  },

  async getPicture(options) {
    // The file is asked for before the import, as the tap that allows the dialog may have expired
    // once a module has loaded.
    const picture = await pickPicture(options.source === 'camera');
    const { shrink } = await import('./pictures');
    return shrink(picture, options);
  },

  async scanBarcode() {
    if (!('BarcodeDetector' in globalThis)) throw new NotOffered('This browser reads no codes');
    const picture = await pickPicture(true);
    const { readBarcode } = await import('./pictures');
    return readBarcode(picture);
  },

  getPosition: (options) =>
    new Promise((resolve, reject) => {
      navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), reject, options);
    }),

  watchPosition(options, onFix, onFailure) {
    const watch = navigator.geolocation.watchPosition(({ coords }) => onFix(coords), onFailure, options);
    return () => navigator.geolocation.clearWatch(watch);
  },

  watchHeading(interval, onHeading) {
    let last = 0;
    const onTurn = (event: DeviceOrientationEvent & { webkitCompassHeading?: number }) => {
      // `alpha` grows counterclockwise and a compass clockwise: 90 becomes 270. Unless the event
      // is absolute, its zero is an arbitrary direction, so it gives no heading.
      const turned = event.absolute && event.alpha !== null ? 360 - event.alpha : undefined;
      const heading = event.webkitCompassHeading ?? turned;
      if (heading === undefined || event.timeStamp - last < interval) return;
      last = event.timeStamp;
      onHeading(heading);
    };
    // Some phones tell nothing before the user has agreed.
    const { DeviceOrientationEvent: orientation } = globalThis as {
      DeviceOrientationEvent?: { requestPermission?(): Promise<unknown> };
    };
    orientation?.requestPermission?.().catch(() => {});
    // Browsers differ in which of the two carries absolute values. Both share `last`, so together
    // they keep to the interval.
    const types = ['deviceorientation', 'deviceorientationabsolute'] as const;
    for (const type of types) addEventListener(type, onTurn);
    return () => {
      for (const type of types) removeEventListener(type, onTurn);
    };
  },

  findFile: async (...file) => (await import('./files')).findFile(...file),
  removeFile: async (...file) => (await import('./files')).removeFile(...file),
  download: async (...request) => (await import('./files')).download(...request),
  startRecording: async () => (await import('./startRecording')).startRecording(),

  openSound(address, onEnd, onFailure) {
    const audio = new Audio(address);
    let isOver = false;
    // The first outcome sets `isOver` and silences the other. `stop` sets it too, so the rejection
    // of a `play` that it interrupts isn't told as a failure.
    const end = (tell: () => void) => () => {
      if (!isOver) tell();
      isOver = true;
    };
    const fail = end(onFailure);
    audio.addEventListener('ended', end(onEnd));
    audio.addEventListener('error', fail);
    const stop = () => {
      isOver = true;
      audio.pause();
    };
    return {
      get duration() {
        // The duration is NaN until the metadata is there, and infinite for a live stream.
        return Number.isFinite(audio.duration) ? audio.duration : 0;
      },
      play() {
        isOver = false;
        audio.currentTime = 0;
        audio.play().catch(fail);
      },
      stop,
      release() {
        stop();
        // Without `src`, `load` makes the element let go of the sound.
        audio.removeAttribute('src');
        audio.load();
      },
    };
  },

  async sendSms(number, text) {
    // Half of the phones want "?" before the text, the others "&".
    location.href = `sms:${number}?&body=${encodeURIComponent(text)}`;
  },

  confirm,

  openInAppBrowser(address) {
    open(address, '_blank', 'noopener');
  },

  exitApp() {
    // Works for an installed app alone.
    close();
    return false;
  },
};

/**
 * The address in full, if it is one of the web: a script address must not run in the app's page, nor any other kind
 * reach the phone's files and apps. What is relative here the phone might read otherwise.
 */
export function webAddress(address: string): string | undefined {
  const isFull = (text: string) => /^https?:\/\//i.test(text);
  try {
    // The text itself wins if it is full, otherwise its resolved form is tested: `a.png` becomes
    // full on a web page, while a `javascript:` text stays what it is and gives undefined. `URL`
    // runs in either case, so a malformed full address ends in the catch.
    return [address, new URL(address, document.baseURI).href].find(isFull);
  } catch {
    return undefined;
  }
}

/**
 * Throws at once without a tap; both callers are async, so theirs is a rejection all the same.
 */
function pickPicture(fromCamera: boolean): Promise<File> {
  // Without a tap before it the browser opens nothing and tells nobody.
  if (navigator.userActivation?.isActive === false) throw new ShellFailure('Only a tap may open the camera');
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  if (fromCamera) input.capture = 'environment';
  input.hidden = true;
  // Some browsers forget an input that isn't on the page.
  document.body.append(input);
  const picked = new Promise<File>((resolve, reject) => {
    input.addEventListener('change', () => resolve(input.files![0]!));
    input.addEventListener('cancel', () => reject(new ShellFailure('No picture chosen')));
  });
  input.click();
  return picked.finally(() => input.remove());
}

let device: Device | undefined;

export function browserDevice(): Device {
  device ??= { shellVersion: '', uuid: ownId(), ...systemOf(navigator.userAgent) };
  return device;
}

function systemOf(userAgent: string): Pick<Device, 'model' | 'platform' | 'systemVersion'> {
  // From `Android 13; M1 Build/7)` come `13` and `M1 Build/7`, whose end is then cut off to leave
  // `M1`.
  const [, android, model = ''] = /Android ([\d.]+); ([^;)]+)/.exec(userAgent) ?? [];
  if (android) return { platform: 'Android', systemVersion: android, model: model.replace(/ Build\/.*/, '') };
  // `iPhone OS 16_5` gives the version `16.5`.
  const [, apple = '', ios] = /(iPhone|iPad).* OS ([\d_]+)/.exec(userAgent) ?? [];
  if (ios) return { platform: 'iOS', systemVersion: ios.replaceAll('_', '.'), model: apple };
  return { platform: 'Browser', systemVersion: '', model: '' };
}

function ownId(): string {
  // Eight random bytes make 16 hex digits; the padding keeps 10 as `0a`.
  const fresh = Array.from(crypto.getRandomValues(new Uint8Array(8)), (byte) => byte.toString(16).padStart(2, '0'));
  try {
    const id = localStorage.getItem('deviceId') ?? fresh.join('');
    // Where storage is refused, the catch gives the fresh id, which `device` then holds until the
    // page is loaded anew.
    localStorage.setItem('deviceId', id);
    return id;
  } catch {
    return fresh.join('');
  }
}
