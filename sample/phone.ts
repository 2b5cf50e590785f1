import './phone.css';
import type { NativeBridge, ShellCalls } from '../src/client/core/MyNativeProxy';
import type { SessionCalls } from '../src/client/core/shellEvents';
import type { PhoneShell } from '../src/platform/shell';
import { tone } from './tone';

/**
 * Stands in for the shell of a phone. What a phone does outside the page shows in a panel at the
 * edge: as a note for a while, or as a question how it should end. Everything else is left to the
 * browser's own means.
 */
const panel = document.createElement('aside');
panel.className = 'sample-phone';
document.body.append(panel);

/** The app's side: it sets these while it loads. */
const app = globalThis as unknown as ShellCalls & SessionCalls & { focusSelected?(): void };
const noteTime = 4000;
/** Where the panel lies beside the app (see the sheet), a shared link stays until it is opened or the next note comes. */
const beside = matchMedia('(min-width: 1000px)');
const endShares = () => {
  for (const row of panel.querySelectorAll('[data-phone=share]')) row.remove();
};
beside.addEventListener('change', endShares);

function show(name: string, text: string | Node): HTMLElement {
  const row = document.createElement('section');
  row.dataset.phone = name;
  row.append(text);
  panel.append(row);
  return row;
}

function note(name: string, ...texts: string[]): void {
  if (beside.matches) endShares();
  const text = texts.join(' · ');
  const linkAt = name === 'share' ? text.search(/https?:[^\s#]+$/) : -1;
  const row = show(name, linkAt < 0 ? text : endWithLink(text, linkAt));
  setTimeout(() => (linkAt >= 0 && beside.matches) || row.remove(), noteTime);
}

function endWithLink(text: string, at: number): HTMLElement {
  const line = document.createElement('span');
  const link = Object.assign(document.createElement('a'), { href: text.slice(at), target: '_blank' });
  link.append(text.slice(at));
  link.addEventListener('click', endShares);
  line.append(text.slice(0, at), link);
  return line;
}

/** `answers` are the outcomes and what their buttons say. */
function ask<A extends string>(name: string, text: string, answers: Record<A, string>): Promise<A> {
  const row = show(name, text);
  return new Promise((resolve) => {
    for (const answer of Object.keys(answers) as A[]) {
      const button = document.createElement('button');
      button.dataset.answer = answer;
      button.textContent = answers[answer];
      button.addEventListener('click', () => {
        row.remove();
        resolve(answer);
      });
      row.append(button);
    }
  });
}

const bridge: NativeBridge = {
  isProductPhone: () => true,
  isTest: () => false,
  isKavruPhone: () => true,
  /** `?startView=…` in the page's address is what the user chose outside the app. */
  getStartView: () => new URLSearchParams(location.search).get('startView'),
  getKeyboardStatus: () => false,
  closeKeyboard: () => {},
  requestFocus: () => void setTimeout(() => app.focusSelected?.()),
  openDefaultBrowser: (address) => note('browser', address),
  callPhoneNo: (number) => note('call', number),
  clearCache: () => {},
  delAllMediaFile: () => {},
  delFile: () => {},
  async doUpPay(token) {
    const outcomes = { success: 'Paid', cancel: 'Cancelled', fail: 'Failed', none: 'No answer' };
    const outcome = await ask('pay', token, outcomes);
    if (outcome !== 'none') app.firePayCallbackEvent(outcome);
  },
  async loginWithWeixin(type) {
    const accounts = { known: 'Known account', unknown: 'Unknown account', refused: 'Refused' };
    app.weiXinLogin(await ask('login', 'by the chat app', accounts), Number(type));
  },
  shareToSinaWeibo: (text) => note('share', 'blog', text),
  sendSinaWeiboShare: (text) => note('share', 'blog', text),
  sendToWX: (title, picture, link, toTimeline) => note('share', toTimeline ? 'timeline' : 'chat', title, picture, link),
  shareTOQQHY: (text) => note('share', 'friend', text),
  setJPushAlias: () => {},
  keepScreenOn: () => {},
  openGPS: () => note('settings', 'position'),
  gpsEnabled: () => true,
  gpsCoorType: () => 'def',
  getSDKDevice: () => 'sample-phone',
  getVolume: () => String(1 + (Math.floor(Date.now() / 500) % 4)),
  startRecord() {
    note('record', 'A tone is recorded in place of a voice');
    return `data:audio/wav;base64,${tone()}`;
  },
  stopRecord: tone,
  takeScreenShot: () => {},
};

const shell: PhoneShell = {
  watchPosition(...watch) {
    const started = import('./drive').then(({ watchPosition }) => watchPosition(...watch));
    return () => void started.then((stop) => stop());
  },
  async scanBarcode() {
    const code = await ask('scan', 'the code on a mirror', { 'MOVRA-10001': 'Found', none: 'Cancelled' });
    if (code === 'none') throw new Error('Nothing scanned');
    return code;
  },
  async sendSms(number, text) {
    const outcome = await ask('sms', `${number} · ${text}`, { sent: 'Sent', none: 'Cancelled' });
    if (outcome === 'none') throw new Error('Nothing sent');
  },
  openInAppBrowser: (address, title) => note('browser', title, address),
  exitApp() {
    note('exit', 'The app is left');
    return true;
  },
};

// At a desk the phone is in the sample city from the start.
if (!navigator.webdriver) import('./drive');

Object.assign(globalThis, { NativeProxy: bridge, phoneShell: shell });
