/** What is missing or empty here the app reads from the browser. */
export interface Device {
  /** As the maker names it: a few models are asked for the position more often, or never show the guide at a start. */
  readonly model: string;
  /** Stands in reports of errors only. */
  readonly shellVersion: string;
  /** Such as `Android`: the server hears it with each call, and offers new versions by it. */
  readonly platform: string;
  /** The same on this phone at every start: it may like a road event once. */
  readonly uuid: string;
  /** Such as `13`; it stands in reports of errors, and screens don't slide before 2.3. */
  readonly systemVersion: string;
}

/** A shell tells all of these or has no `listen`. */
export type ShellEvent =
  /** The app may start. It gives up after ten seconds without; a listener that comes late is told at once. */
  | 'ready'
  /** The phone's back key, which does nothing else then. */
  | 'back'
  /** The phone's menu key. */
  | 'menu'
  /** The network has come, or gone. */
  | 'online'
  | 'offline'
  /** Another app comes to the front, or this one is back. */
  | 'pause'
  | 'resume';
/** Ends what it was given for; a phone may leave it out. */
export type Stop = () => void;

export interface PictureOptions {
  /** The phone's camera or its album. */
  readonly source: 'camera' | 'library';
  /** The JPEG's, from 1 to 100. */
  readonly quality: number;
  /** The picture shrinks to fit in; it never grows. */
  readonly maxWidth: number;
  readonly maxHeight: number;
  /** The picture is turned upright. */
  readonly correctOrientation?: boolean;
  /** Wants an address from which the page can show and read the picture, in place of its Base64 text. */
  readonly asFile?: boolean;
}

/**
 * A position in GPS coordinates, unless `gpsCoorType` of `NativeProxy` says otherwise. Altitude, heading and speed may
 * be null. With an accuracy above 100 m, or below 0 as nobody knows it, some reports wait for a better position.
 */
export type Fix = Omit<GeolocationCoordinates, 'toJSON'>;

/** Where an operation on files ended: no storage at all, no such folder, no such file, no room, or a broken download. */
export type FileStep = 'storage' | 'folder' | 'file' | 'space' | 'download';

export interface Failure {
  /** Of a position: 1 refused by the user, 2 not to be had, 3 too late. Of a download: the HTTP status, or 0. */
  readonly code: number;
  /** For reports of errors: no user reads it. */
  readonly message: string;
  /** Decides what the user is told of a failed download. */
  readonly step?: FileStep | undefined;
}

export interface Recording {
  /** `address` plays the sound again, also after a new start; `content` is the same as Base64 text. */
  stop(): Promise<{ readonly address: string; readonly content: string }>;
}

export interface Sound {
  /** Seconds; 0 while nobody can tell. */
  readonly duration: number;
  /** From the beginning. */
  play(): void;
  /** Until it is played again. */
  stop(): void;
  /** Stops for good; nothing is told any more. */
  release(): void;
}

/**
 * The phone, as far as the web view alone doesn't reach it. What gives a promise has exactly one
 * outcome and fails with a `Failure`; giving up, as at the camera, is a failure too.
 */
export interface Shell {
  readonly device: Device;
  /**
   * Tells each such event. What the phone calls in the page is there once the page has listened for `ready`: until then
   * the phone keeps what it has to tell, the word on a payment above all.
   */
  listen(event: ShellEvent, listener: () => void): Stop;
  /** `wifi`, `none`, or another word for what is known: without `wifi` the user is asked before a video is loaded. */
  connectionType(): string;

  /**
   * Gives the Base64 text of a JPEG, unless `asFile` is set. When the page has gone meanwhile, the picture is dropped:
   * the next page opens at the same screen, and the user takes it anew.
   */
  getPicture(options: PictureOptions): Promise<string>;
  /** Gives the text of a bar code or QR code. */
  scanBarcode(): Promise<string>;

  /** The options are those of a browser's `geolocation`. */
  getPosition(options: PositionOptions): Promise<Fix>;
  /** Tells each new position, and each time that there is none. */
  watchPosition(options: PositionOptions, onFix: (fix: Fix) => void, onFailure: (failure: Failure) => void): Stop;
  /** Tells the compass heading in degrees from north, at most once in `interval` ms. */
  watchHeading(interval: number, onHeading: (heading: number) => void): Stop;

  /** The file's address, good until the app ends; none for a file that isn't there or isn't whole. */
  findFile(folder: string, name: string): Promise<string | undefined>;
  /** Deletes a file that `findFile` has found. */
  removeFile(folder: string, name: string): Promise<void>;
  /**
   * Gives the new file's address. The one to load from may be relative to the page's. Progress is a whole percentage,
   * and may be left out; a broken download leaves no file.
   */
  download(address: string, folder: string, name: string, onProgress?: (percent: number) => void): Promise<string>;

  /** Begins to record what the user says. */
  startRecording(): Promise<Recording>;
  /** Plays a recording, or a sound of the web. Tells the end or a failure, whichever comes first. */
  openSound(address: string, onEnd: () => void, onFailure: () => void): Sound;

  /** Hands the message to the phone's own messaging app, and ends when the user is back. */
  sendSms(number: string, text: string): Promise<void>;
  /** Asks without the app's own dialog: the app itself may be broken. True for `ok`. */
  confirm(title: string, question: string, ok: string, cancel: string): Promise<boolean>;
  /** Gets full addresses of the web only. */
  openInAppBrowser(address: string, title: string): void;
  /** Leaves the app. False where only the user can: a browser keeps its pages. */
  exitApp(): boolean;
}

/** What a phone shell offers as the global object `phoneShell`, before the page's scripts run: any part of the whole. */
export type PhoneShell = Partial<Omit<Shell, 'device'>> & { readonly device?: Partial<Device> };
