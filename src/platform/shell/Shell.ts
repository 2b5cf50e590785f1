export interface Device {
  readonly model: string;
  readonly shellVersion: string;
  readonly platform: string;
  /** The same on this phone at every start. */
  readonly uuid: string;
  readonly systemVersion: string;
}

/** A shell tells all of these or has no `listen`. A listener for `ready` that comes late is told at once. */
export type ShellEvent = 'ready' | 'back' | 'menu' | 'online' | 'offline' | 'pause' | 'resume';
export type Stop = () => void;

export interface PictureOptions {
  readonly source: 'camera' | 'library';
  /** From 1 to 100. */
  readonly quality: number;
  /** The picture shrinks to fit in; it never grows. */
  readonly maxWidth: number;
  readonly maxHeight: number;
  readonly correctOrientation?: boolean;
  /** Base64 JPEG text, unless the address of a file is wanted. */
  readonly asFile?: boolean;
}

/** A position in GPS coordinates, unless the phone says otherwise. */
export type Fix = Omit<GeolocationCoordinates, 'toJSON'>;

/** Where an operation on files ended: no storage at all, no such folder, no such file, no room, or a broken download. */
export type FileStep = 'storage' | 'folder' | 'file' | 'space' | 'download';

export interface Failure {
  /** Of a position: 1 refused by the user, 2 not to be had, 3 too late. Of a download: the HTTP status, or 0. */
  readonly code: number;
  readonly message: string;
  readonly step?: FileStep | undefined;
}

export interface Recording {
  /** `address` plays the sound again, also after a new start; `content` is the same as Base64 text. */
  stop(): Promise<{ readonly address: string; readonly content: string }>;
}

export interface Sound {
  /** Seconds; 0 while nobody can tell. */
  readonly duration: number;
  play(): void;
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
  listen(event: ShellEvent, listener: () => void): Stop;
  /** `wifi`, `none`, or another word for what is known. */
  connectionType(): string;

  getPicture(options: PictureOptions): Promise<string>;
  /** Gives the text of a bar code or QR code. */
  scanBarcode(): Promise<string>;

  getPosition(options: PositionOptions): Promise<Fix>;
  watchPosition(options: PositionOptions, onFix: (fix: Fix) => void, onFailure: (failure: Failure) => void): Stop;
  /** Tells the compass heading in degrees, at most once in `interval` ms. */
  watchHeading(interval: number, onHeading: (heading: number) => void): Stop;

  /** The file's address, good until the app ends; none for a file that isn't there or isn't whole. */
  findFile(folder: string, name: string): Promise<string | undefined>;
  removeFile(folder: string, name: string): Promise<void>;
  /** Gives the new file's address. Progress is a whole percentage; a broken download leaves no file. */
  download(address: string, folder: string, name: string, onProgress?: (percent: number) => void): Promise<string>;

  startRecording(): Promise<Recording>;
  /** Tells the end or a failure, whichever comes first. */
  openSound(address: string, onEnd: () => void, onFailure: () => void): Sound;

  /** Hands the message to the phone's own messaging app. */
  sendSms(number: string, text: string): Promise<void>;
  /** Asks without the app's own dialog: the app itself may be broken. */
  confirm(title: string, question: string, ok: string, cancel: string): Promise<boolean>;
  /** Opens addresses of the web only. */
  openInAppBrowser(address: string, title: string): void;
  /** False where only the user can leave: a browser keeps its pages. */
  exitApp(): boolean;
}

/** What a phone shell offers the page as its global object `phoneShell`: any part of the whole. */
export type PhoneShell = Partial<Omit<Shell, 'device'>> & { readonly device?: Partial<Device> };
