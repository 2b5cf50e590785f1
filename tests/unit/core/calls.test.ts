/*
 * Runs the ways to call the server, `ask`, `send` and `quietly`, and checks what the caller gets,
 * what the callbacks hear, what the dialog says and who is logged in. With `pending` a test holds
 * a reply open, lets something happen meanwhile and then answers or refuses it. The dialogs are
 * replaced by a stack of texts. `beginVisit` takes a function that tells what the user has tapped,
 * by which answers to earlier taps are recognised. Visit, session, place and dialogs outlive a
 * test, so they are reset before each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { SendOptions } from '../../../src/client/core/calls';
import { clientFactory } from '../../../src/client/core/MyFactoryImpl';
import { MySession } from '../../../src/client/core/MySession';
import { MyShellEventManager } from '../../../src/client/core/MyShellEventManager';
import { TraffPlace, UserPlace } from '../../../src/client/places';
import { UUser } from '../../../src/shared/model/UUser';
import { WebTransException } from '../../../src/shared/rpc/WebTransException';
import { stubStorage } from '../../support/memoryStorage';

/** What the dialogs say, as far as it matters here: the newest of them lies above the others. */
const screen = vi.hoisted(() => {
  // The open dialogs from the lowest to the topmost. Each is in here once at most, since `show`
  // takes the dialog out before it pushes it again.
  const shown: Dialog[] = [];
  class Dialog {
    text = '';
    showNumber = 0;
    onBack = () => {};
    setButtons = () => this;
    setOkText = () => this;
    setCancelText = () => this;
    setOkHandler = () => this;
    setCancelHandler = () => this;
    show(_title: string, text: string) {
      this.hide();
      shown.push(this);
      // Counting up makes the number of an earlier showing worthless for `isShowing`, so a dialog
      // that has been opened again isn't mistaken for the old one. The back handler of the earlier
      // showing is dropped as well.
      return Object.assign(this, { text, showNumber: this.showNumber + 1, onBack() {} });
    }
    hide() {
      if (shown.includes(this)) shown.splice(shown.indexOf(this), 1);
      return this;
    }
    isShowing(showNumber: number) {
      return shown.includes(this) && showNumber === this.showNumber;
    }
    setBackHandler(onBack: () => void) {
      return Object.assign(this, { onBack });
    }
  }
  return {
    Dialog,
    MessageDialog: new Dialog(),
    get text() {
      return shown.at(-1)?.text ?? null;
    },
    // The dialog is off the stack before its handler runs, so the handler already finds it closed.
    pressBack: () => shown.pop()?.onBack(),
  };
});
// `screen` itself serves as the module, with `Dialog` and `MessageDialog` as its exports.
vi.mock('../../../src/client/core/ui/dialog/MessageDialog', () => screen);
vi.mock('../../../src/client/core/ui/dialog/Toast', () => ({ Toast: {} }));
vi.mock('../../../src/client/core/ui/view/closeKeyboard', () => ({ closeKeyboard() {} }));
const { ask, beginVisit, endVisit, ignore, quietly, send } = await import('../../../src/client/core/calls');
const { PhoneView } = await import('../../../src/client/core/ui/view/PhoneView');

stubStorage();
vi.spyOn(console, 'warn').mockReturnValue();

const logIn = (userId: number) => MySession.logIn(new UUser({ userId }));

/** A call that the test answers. */
function pending<T = unknown>() {
  let answer!: (value: T) => void;
  let refuse!: (failure: unknown) => void;
  // The executor runs at once, so `answer` and `refuse` are set before `pending` returns.
  const reply = new Promise<T>((...ends) => {
    [answer, refuse] = ends;
  });
  // `ask` takes the promise itself, while `send` takes the function, which it may call later or
  // not at all: hence both, with the calls counted.
  return { reply, answer, refuse, call: vi.fn(() => reply) };
}

beforeEach(() => {
  vi.useFakeTimers();
  screen.MessageDialog.hide();
  endVisit();
  clientFactory.placeController.goTo(new TraffPlace('SetupJszView'));
  logIn(7);
});

afterEach(() => vi.clearAllTimers());

/**
 * Brings the three to one signature, so that one table can drive them all.
 */
const ways = {
  ask: (reply: Promise<unknown>, options: SendOptions<unknown>) => ask(reply, options),
  send: (reply: Promise<unknown>, options: SendOptions<unknown>) => send(() => reply, options),
  // The `keep` of `quietly` isn't told whether the screen was left, so false is filled in, and the
  // table expects it even after `endVisit`.
  quietly: (reply: Promise<unknown>, { keep }: SendOptions<unknown>) => quietly(reply, (value) => keep?.(value, false)),
};

/**
 * What can happen between a call and its answer. Logging out and in again counts as another login
 * even with the same id 7, whereas a login that has merely ended and come back with this id lets
 * the answer through.
 */
const meanwhile = {
  nothing() {},
  'the screen is left': endVisit,
  'another user logs in': () => logIn(8),
  'the user logs out': () => MySession.logOut(),
  'the user logs out and in': () => [MySession.logOut(), logIn(7)],
  'the login ends and the user is back': () => [MySession.setLoginUser(null), logIn(7)],
  'a message opens': () => screen.MessageDialog.show('', '别的'),
  'the login screen opens': () => clientFactory.placeController.goTo(new UserPlace('SetupLoginView')),
};

const refusal = new WebTransException({ code: 'L-W01', message: '不行' });
const ended = new WebTransException({ code: 'M-11' });
const offer = '由于您长时间没有使用APP，请重新登录![M-11]';

/** What the caller gets, what `keep` and `fail` hear, and what the dialog says in the end. */
interface Outcome {
  got?: unknown;
  kept?: [value: unknown, isLeft: boolean];
  failed?: unknown;
  told?: string;
}

const both = ['ask', 'send'] as const;
const all = [...both, 'quietly'] as const;

// A field missing from the outcome has to be undefined, so `{}` demands that nothing is handed on,
// kept or told. Answers come wrapped in `value`, which tells an answer of null or '' from none at
// all.
test.each<[readonly (keyof typeof ways)[], keyof typeof meanwhile, unknown, Outcome]>([
  [all, 'nothing', null, { got: { value: null }, kept: [null, false] }],
  [both, 'the screen is left', 'x', { kept: ['x', true] }],
  [['quietly'], 'the screen is left', 'x', { got: { value: 'x' }, kept: ['x', false] }],
  [all, 'another user logs in', 'x', {}],
  [all, 'the user logs out', 'x', {}],
  [all, 'the user logs out and in', 'x', {}],
  [all, 'the login ends and the user is back', 'x', { got: { value: 'x' }, kept: ['x', false] }],
  [both, 'a message opens', '', { got: { value: '' }, kept: ['', false], told: '别的' }],

  [both, 'nothing', refusal, { failed: refusal }],
  [['quietly'], 'nothing', refusal, {}],
  [['ask'], 'the screen is left', refusal, {}],
  [['send'], 'the screen is left', refusal, { told: '不行' }],
  [both, 'another user logs in', refusal, {}],

  [both, 'nothing', ended, { told: offer }],
  [both, 'the screen is left', ended, { told: offer }],
  [both, 'the login screen opens', ended, { failed: ended }],
  [all, 'another user logs in', ended, {}],
  [['quietly'], 'nothing', ended, {}],
])('%j while %s, answered with %o', async (names, event, answer, expected) => {
  for (const name of names) {
    // The event of the round before may have changed the user, so each way starts with user 7
    // again.
    logIn(7);
    const seen: Outcome = {};
    const call = pending();
    const result = ways[name](call.reply, {
      wait: '请等待',
      keep: (...kept) => Object.assign(seen, { kept }),
      fail: (failed) => Object.assign(seen, { failed }),
    });
    expect(screen.text).toBe(name === 'quietly' ? null : '请等待');
    meanwhile[event]();
    // Read after the event but before the answer, to show below that the answer itself changes the
    // user only if the offer to log in again is told.
    const user = MySession.loginUser;
    if (answer instanceof WebTransException) call.refuse(answer);
    else call.answer(answer);
    // No dialog gives null, which has to become undefined here to count as a missing `told`.
    expect({ got: await result, ...seen, told: screen.text ?? undefined }, name).toEqual(expected);
    expect(MySession.loginUser, name).toBe(expected.told === offer ? null : user);
  }
});

test('a failure that is not worth a word stays untold on the next screen, too; so does an ended login to a guest who waits for nothing', async () => {
  const sent = send(() => Promise.reject(refusal), { fail: ignore });
  endVisit();
  await sent;
  expect(screen.text).toBeNull();
  // From here on nobody is logged in. The two questions below differ only in `wait`, and only the
  // one with a waiting is told about the ended login.
  MySession.logOut();
  await ask(Promise.reject(ended), { fail: ignore });
  expect(screen.text).toBeNull();
  await ask(Promise.reject(ended), { fail: ignore, wait: '请等待' });
  expect(screen.text).toBe(offer);
});

test('a screen has one send on its way about each thing; another tap only brings the waiting back', async () => {
  const { call, refuse } = pending();
  const tap = (about?: string) => send(call, { wait: '请等待', about, fail() {} });
  const first = tap();
  // Without `canBeTakenBack` the back key merely closes the waiting. The send goes on, so the next
  // tap gets undefined before any answer is there, and the server isn't called twice.
  screen.pressBack();
  expect(await tap()).toBeUndefined();
  expect([call.mock.calls.length, screen.text]).toEqual([1, '请等待']);

  refuse(refusal);
  await first;
  expect(screen.text).toBeNull();
  // The second 'row 1' is dropped, so these four taps add three calls to the first one and make 4.
  // After `endVisit` even the tap without `about` may be sent again, although its twin is still on
  // its way: that makes 5.
  const taps = [tap(), tap('row 1'), tap('row 2'), tap('row 1')];
  expect(call).toHaveBeenCalledTimes(4);
  endVisit();
  taps.push(tap());
  expect(call).toHaveBeenCalledTimes(5);
  await Promise.all(taps);
});

/** What the user has tapped, as the screen tells it. */
let form: string;
/**
 * Comes before the call that the tap leads to, because the function given to `beginVisit` returns
 * `form`. Nothing resets it between tests, so a test sets it before it calls.
 */
const tapOn = (text: string) => {
  form = text;
};

test.each(both)('%s: after a tap for something else an earlier answer is kept, but not handed on', async (name) => {
  beginVisit(() => [form]);
  const calls = [pending(), pending(), pending()];
  const kept: unknown[] = [];
  const results = calls.map(({ reply }, at) => {
    tapOn(['A12345', 'A12345', 'B12345'][at]);
    return ways[name](reply, { wait: '请等待', keep: (...of) => kept.push(of) });
  });
  for (const [at, { answer }] of calls.entries()) answer(at);
  // The second tap was the same again: only a question is asked once more.
  expect(await Promise.all(results)).toEqual([undefined, undefined, { value: 2 }]);
  // Each pair is the value and whether the caller has been left behind. The second `send` for
  // A12345 never starts, so its 1 isn't kept, while `ask` puts the question twice and keeps both
  // answers. Only B12345, the last tap, gets its value handed on.
  expect(kept).toEqual([[0, true], ...(name === 'ask' ? [[1, true]] : []), [2, false]]);
  expect(screen.text).toBeNull();
});

test('nothing lies over the answer to the last tap, although an earlier question is still on its way', async () => {
  beginVisit(() => [form]);
  tapOn('A12345');
  // Never answered, so its waiting would stay on the screen for good if the later question didn't
  // remove it.
  ask(pending().reply, { wait: '请等待' });
  tapOn('B12345');
  expect(await ask(Promise.resolve('x'), { wait: '请等待' })).toEqual({ value: 'x' });
  expect(screen.text).toBeNull();
});

test('no tap outdates what a screen has asked for as it opened', async () => {
  // With an empty `form` the function returns undefined: nothing has been tapped yet. A question
  // asked in this state belongs to no tap, so its answer is handed on even if it comes after that
  // of a later tap.
  beginVisit(() => (form ? [form] : undefined));
  tapOn('');
  const [opening, tapped] = [pending(), pending()];
  const results = [ask(opening.reply, { wait: '请等待' })];
  tapOn('查询');
  results.push(ask(tapped.reply, { wait: '请等待' }));
  tapped.answer(2);
  opening.answer(1);
  expect(await Promise.all(results)).toEqual([{ value: 1 }, { value: 2 }]);
});

test('what a form first held and what it holds now reach the server in this order, and for one user only', async () => {
  beginVisit(() => [form]);
  const [first, second, third] = [pending(), pending(), pending()];
  const sent = [first, second, third].map(({ call }, at) => {
    tapOn(`${at}`);
    return send(call, { fail() {} });
  });
  expect(second.call).not.toHaveBeenCalled();
  first.refuse(refusal);
  // Polling works under fake timers, as `vi.waitFor` moves them on itself. The refusal of the
  // first send doesn't stop the queue.
  await vi.waitFor(() => expect(second.call).toHaveBeenCalled());
  // The second send is on its way by now, so its answer is merely not handed on. The third still
  // waits in the queue of user 7 and must never start for user 8.
  logIn(8);
  second.answer(null);
  expect(await Promise.all(sent)).toEqual([undefined, undefined, undefined]);
  expect(third.call).not.toHaveBeenCalled();
});

test('the back key takes back what can be, and the same tap takes it up again', async () => {
  beginVisit(() => [form]);
  const options = { wait: '请等待', canBeTakenBack: true };
  const calls = [pending(), pending(), pending()];
  const results = calls.map(({ call }, at) => {
    tapOn(`${at}`);
    return send(call, options);
  });
  // None has waited for another.
  expect(calls.map(({ call }) => call.mock.calls.length)).toEqual([1, 1, 1]);
  const cards = pending();
  results.push(ask(cards.reply, options));
  // Takes back the question about the cards: its answer arrives right after and still isn't handed
  // on.
  screen.pressBack();
  cards.answer(3);
  expect(await results[3]).toBeUndefined();

  // `form` still holds '2', so this is the third tap once more. It gets undefined itself, and the
  // answer goes to the result of the third send, which is the only one with a value below.
  results.push(send(calls[2].call, options));
  for (const { answer } of calls) answer('x');
  expect(await Promise.all(results)).toEqual([undefined, undefined, { value: 'x' }, undefined, undefined]);

  const refused = pending();
  const last = send(refused.call, options);
  // What has been taken back may still fail, and then the failure isn't told either.
  screen.pressBack();
  refused.refuse(refusal);
  await last;
  expect(screen.text).toBeNull();
});

test('a message lies above a waiting, and takes nothing back', async () => {
  const { reply, answer } = pending();
  const result = ask(reply, { wait: '请等待', canBeTakenBack: true });
  screen.MessageDialog.show('', '别的');
  // Closes only the message on top. The waiting below hasn't been asked to go back, so its answer
  // is still handed on despite `canBeTakenBack`.
  screen.pressBack();
  expect(screen.text).toBe('请等待');
  answer('x');
  expect(await result).toEqual({ value: 'x' });
  expect(screen.text).toBeNull();
});

test('answers that nobody waits for, or that are about different things, all reach the screen', async () => {
  beginVisit(() => [form]);
  // The third and the fifth question are both about 'x', so the later one outdates the earlier,
  // which ends as undefined. The first two have neither `wait` nor `about` and don't outdate each
  // other, although `form` changes in between.
  const results = ([undefined, undefined, 'x', 'y', 'x'] as const).map((about, at) => {
    tapOn(`${at}`);
    return ask(Promise.resolve(at), { about });
  });
  expect(await Promise.all(results)).toEqual([{ value: 0 }, { value: 1 }, undefined, { value: 3 }, { value: 4 }]);
});

test.each<[keyof typeof meanwhile, goesOn: boolean, text: string | null]>([
  ['nothing', true, '第二步'],
  ['the screen is left', true, null],
  ['another user logs in', false, null],
])('a chain during whose first call %s', async (event, goesOn, text) => {
  const [first, second] = [pending(), pending()];
  const chain = async (nextStep: (wait: string) => void) => {
    await first.reply;
    // Nothing else lies between the first answer and the second call, so after another login it
    // has to be `nextStep` that ends the chain, by throwing. If only the screen was left, it
    // returns and the chain goes on unseen.
    nextStep('第二步');
    return second.call();
  };
  const result = send(chain, { wait: '第一步' });
  // Closes the waiting of the first step. With nothing else happening, `nextStep` opens it again
  // with the new text.
  screen.pressBack();
  meanwhile[event]();
  first.answer(null);
  // No time passes, but the callbacks of settled promises get their turn.
  await vi.advanceTimersByTimeAsync(0);
  expect([second.call.mock.calls.length > 0, screen.text]).toEqual([goesOn, text]);
  second.answer(null);
  await result;
  expect(screen.text).toBeNull();
});

test('logins go one after the other, also after a failure, and the last one stands', async () => {
  const logins = [pending<number>(), pending<number>(), pending<number>()];
  // Each login has its own `about`, which alone would let them run side by side: `changesUser`
  // lines them up. Unlike other sends they also survive a change of user, as the third starts
  // after the second has logged in 8.
  const results = logins.map(({ call }, about) => send(call, { about, changesUser: true, keep: logIn, fail() {} }));
  const state = async () => {
    await vi.advanceTimersByTimeAsync(0);
    return { sent: logins.filter(({ call }) => call.mock.calls.length).length, user: MySession.getUserId() };
  };
  expect(await state()).toEqual({ sent: 1, user: 7 });
  logins[0].refuse(refusal);
  expect(await state()).toEqual({ sent: 2, user: 7 });
  logins[1].answer(8);
  expect(await state()).toEqual({ sent: 3, user: 8 });
  logins[2].answer(9);
  expect(await state()).toEqual({ sent: 3, user: 9 });
  await Promise.all(results);
});

test.each(['before', 'after'])('what a screen starts %s it is left leaves nothing behind', (when) => {
  vi.stubGlobal('document', { createElement: () => ({}) });
  // The count of timers is checked at the end, so none from elsewhere may be left.
  vi.clearAllTimers();
  class Ping {}
  const target = new EventTarget();
  const heard = vi.fn();
  class Screen extends PhoneView {
    start() {
      this.after(10, heard);
      this.every(10, heard);
      this.listen(target, 'ping', heard);
      this.on(Ping, heard);
      this.onNetwork({ onOnline: heard });
      this.onBack(heard);
    }
  }
  // Hides the stack of dialogs of the same name for the rest of this test.
  const screen = new Screen();
  if (when === 'before') screen.start();
  screen.stop();
  // Starting after `stop` must have no effect, or a late answer could set timers and listeners
  // that nobody removes any more.
  if (when === 'after') screen.start();

  // The event, the bus and the network are set off for real. The timers needn't run, as a count of
  // 0 shows that none is left.
  target.dispatchEvent(new Event('ping'));
  clientFactory.eventBus.fire(new Ping());
  MyShellEventManager.setOnline(true);
  expect(heard).not.toHaveBeenCalled();
  expect(vi.getTimerCount()).toBe(0);
  expect(MyShellEventManager.takeBackHandler()).toBeUndefined();
});
