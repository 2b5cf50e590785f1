import { shell, webAddress } from '../../platform/shell';

/**
 * What a phone's shell offers as the global object `NativeProxy`, before the page's scripts run. Any of it may be missing
 * or fail, and an empty answer counts as none. Answers come at once, not as promises.
 */
export interface NativeBridge {
  /** False sends everything, payments included, to the test server. */
  isProductPhone(): boolean;
  /**
   * True on the phones of those who build the app: nothing is counted, home offers a payment on trial, and an accident
   * can be reported from any city.
   */
  isTest(): boolean;
  /** Without true, photos, captchas and reports go to the page's own address, and nobody can pay. */
  isKavruPhone(): boolean;
  /**
   * The code of the service that the user chose outside the app, such as `clwz`; it opens first. It is told once: a page
   * that takes the place of a dropped one gets null.
   */
  getStartView(): string | null;
  /** Whether the keyboard is on the screen: a press of the back key then does no more than close it. */
  getKeyboardStatus(): boolean;
  /** Comes at each change of screen, whether or not a keyboard is shown. */
  closeKeyboard(): void;
  /** Readies the keyboard for the form's next box. The shell answers by calling the page's `focusSelected`. */
  requestFocus(): void;
  /** Opens a full address of the web outside the app. */
  openDefaultBrowser(address: string): void;
  /** Calls this number, or offers to. */
  callPhoneNo(number: string): void;
  /** Empties the web view's cache, but not the page's storage: the app does that itself. */
  clearCache(): void;
  /** Deletes all that `startRecord` has left on the phone. */
  delAllMediaFile(): void;
  /** Deletes one such file, by the address that `startRecord` gave. */
  delFile(address: string): void;
  /**
   * Lets the user pay. The shell answers by calling `firePayCallbackEvent` with a word for how it ended, one for each
   * order: `success`, `cancel` or `fail`. After any other word the app takes the order for one that may be paid.
   */
  doUpPay(token: string): void;
  /** Logs in ("1") or registers ("0") by the chat app. The shell answers by calling `weiXinLogin`. */
  loginWithWeixin(type: string): void;
  /**
   * Gets `text#picture#link`. The picture is an address, or `localPic` for the one that `takeScreenShot` has just
   * taken; what is missing reads `null`.
   */
  shareToSinaWeibo(text: string): void;
  /** The same under an older name, for shells without the other. */
  sendSinaWeiboShare(text: string): void;
  /** Shares in a chat or with all friends. The picture is an address, `localPic` or `null`. */
  sendToWX(title: string, picture: string, link: string, toTimeline: boolean): void;
  /** Gets what `shareToSinaWeibo` gets, for one friend. */
  shareTOQQHY(text: string): void;
  /** Whom pushed messages are for: the user's id, and `city,region code`. */
  setJPushAlias(alias: string, tags: string): void;
  /** The screen stays on while the road map is shown. */
  keepScreenOn(isOn: boolean): void;
  /** Opens the phone's settings for the position. */
  openGPS(): void;
  /** If false, the app asks the user to switch the position on, and doesn't look for it before. */
  gpsEnabled(): boolean;
  /** "mapll" when positions come in the map service's coordinates; with any other word they count as GPS. */
  gpsCoorType(): string;
  /** Names the phone in reports of illegal parking. */
  getSDKDevice(): string | null;
  /** How loud the recording is, from "1" to "4". Without it the bars move by themselves. */
  getVolume(): string | null;
  /** Begins to record, and gives the address at which `openSound` finds the sound. Without one `phoneShell` records. */
  startRecord(): string;
  /** Ends it, also where nothing is being recorded, and gives the sound as Base64 text. */
  stopRecord(): string;
  /** Keeps a picture of the screen for the share that follows: 0 shows a drive on the map, 50 a mirror's photo. */
  takeScreenShot(mode: number): void;
}

export interface PayListener {
  onPayCallback(result: string): void;
}

declare global {
  var NativeProxy: Partial<NativeBridge> | undefined;
  /** The host page's version record. */
  var webApp: { readonly versionCode: number; readonly versionName: string } | undefined;
}

/** Texts that a share may go without. */
type Missing = string | null | undefined;
type Method = keyof NativeBridge;
type Args<M extends Method> = Parameters<NativeBridge[M]>;
type Answer<M extends Method> = ReturnType<NativeBridge[M]>;

/** Nothing when the phone has no bridge, the bridge no such method, or the method fails. */
function call<M extends Method>(method: M, args: Args<M>): { readonly answer: Answer<M> } | undefined {
  // A plain browser has none: there each start would throw and catch several errors.
  if (!globalThis.NativeProxy) return undefined;
  try {
    const bridge = globalThis.NativeProxy as unknown as Record<Method, (...args: Args<M>) => Answer<M>>;
    return { answer: bridge[method](...args) };
  } catch {
    return undefined;
  }
}

/** Asks the phone; `otherwise` holds when it can't answer, or gives an empty answer. */
function ask<M extends Method>(method: M, otherwise: Answer<M>) {
  return (...args: Args<M>): Answer<M> => call(method, args)?.answer ?? otherwise;
}

/** Tells the phone to do something; false when it can't. */
function tell<M extends Method>(method: M) {
  return (...args: Args<M>): boolean => call(method, args) !== undefined;
}

/** Hands the answer on; without one nobody is called. */
function handOn<M extends Method>(method: M) {
  return (onAnswer: (answer: Answer<M>) => void): void => {
    const reply = call(method, [] as unknown as Args<M>);
    if (reply) onAnswer(reply.answer);
  };
}

let payListener: PayListener | null = null;
/** The phone's words while nobody listens: the page was reloaded while the phone paid. */
const unheardOutcomes: string[] = [];

/** The phone's native services. No call fails: each has an answer for a phone that can't give one. */
export const MyNativeProxy = {
  isProductPhone: ask('isProductPhone', true),
  isTest: ask('isTest', false),
  isKavruPhone: ask('isKavruPhone', false),
  getStartView: ask('getStartView', null),
  getKeyboardStatus: ask('getKeyboardStatus', false),
  closeKeyboard: tell('closeKeyboard'),
  requestFocus: tell('requestFocus'),
  openDefaultBrowser(address: string): void {
    const full = webAddress(address);
    if (full && !tell('openDefaultBrowser')(full)) open(full, '_blank', 'disabled,noopener');
  },
  callPhoneNo: tell('callPhoneNo'),
  clearCache: tell('clearCache'),
  deleteAllMediaFiles: tell('delAllMediaFile'),
  deleteFile: tell('delFile'),
  /** False when the phone can't be reached. Whoever listens from then on hears how it ended. */
  pay(token: string): boolean {
    // One outcome belongs to one order: who waited for an earlier one hears no more.
    payListener = null;
    unheardOutcomes.length = 0;
    // A shell that says how it ended has got the order, also when it fails after that.
    return tell('doUpPay')(token) || unheardOutcomes.length > 0;
  },
  loginWithWeixin: (type: number) => tell('loginWithWeixin')(String(type)),
  shareToSinaWeibo: (text: string) => tell('shareToSinaWeibo')(text) || tell('sendSinaWeiboShare')(text),
  shareToWeixin: (title: Missing, picture: Missing, link: Missing, toTimeline: boolean) =>
    tell('sendToWX')(title ?? 'null', picture ?? 'null', link ?? 'null', toTimeline),
  shareToQQFriends: tell('shareTOQQHY'),
  setPushAlias: tell('setJPushAlias'),
  keepScreenOn: tell('keepScreenOn'),
  openGps: tell('openGPS'),
  isGpsEnabled: ask('gpsEnabled', true),
  getGpsCoorType: ask('gpsCoorType', 'def'),
  getSdkDevice: ask('getSDKDevice', null),
  getVolume: ask('getVolume', null),
  startRecord: handOn('startRecord'),
  stopRecord: handOn('stopRecord'),
  takeScreenShot: tell('takeScreenShot'),

  openInAppBrowser: (address: string, title: string) => shell.openInAppBrowser(address, title),
  /** Players load a voice by its address, so there is nothing to wait for. */
  downloadVoiceFile: (address: string, onFile: (address: string) => void) => onFile(address),
  getVersionCode: () => globalThis.webApp?.versionCode ?? 0,
  getVersionName: () => globalThis.webApp?.versionName ?? '',
  isMiDevice: () => shell.device.model.toUpperCase().startsWith('MI'),

  setPayListener(listener: PayListener): void {
    payListener = listener;
    for (const outcome of unheardOutcomes.splice(0)) listener.onPayCallback(outcome);
  },
};

/** A shell calls these without asking whether they are there. */
const unheard = () => {};

/** What the phone's shell calls, from now on at any moment. */
const shellCalls = {
  firePayCallbackEvent(result: string) {
    // A shell may give a number, or nothing: that is a word that nobody knows.
    const outcome = String(result);
    if (payListener) payListener.onPayCallback(outcome);
    else unheardOutcomes.push(outcome);
  },
  // No screen moves for the keyboard: a shell may leave these out.
  kavrukeyboard: { onShow: unheard, onHide: unheard },
  // And these: older shells tell here what they have already answered.
  kavruRecordCallbacks: { backRecordPath: unheard },
  kavruRecordDataCallbacks: { backRecordDataPath: unheard },
  kavruVioceFileDownCallbacks: { VioceFilePath: unheard },
};
export type ShellCalls = typeof shellCalls;
Object.assign(globalThis, shellCalls);
