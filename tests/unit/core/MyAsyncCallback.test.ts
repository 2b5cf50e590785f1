/*
 * Hands failures to `handleFailure` and `showFailureDialog` and reads from a mocked dialog what
 * the user is told. Who is logged in, which place is open and whether the phone is online are
 * shared state, which is set anew before each test because the outcome depends on all three.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { clientFactory } from '../../../src/client/core/MyFactoryImpl';
import { MySession } from '../../../src/client/core/MySession';
import { MyShellEventManager } from '../../../src/client/core/MyShellEventManager';
import { HomePlace, TraffPlace, UserPlace } from '../../../src/client/places';
import { UUser } from '../../../src/shared/model/UUser';
import { IncompatibleServiceFailure, SerializationFailure, StatusFailure } from '../../../src/shared/rpc/failures';
import { WebTransException } from '../../../src/shared/rpc/WebTransException';
import { LocalUserInfo, userInfoStore } from '../../../src/store/LocalUserInfo';
import { stubStorage } from '../../support/memoryStorage';

/**
 * Hoisted, because the factory of `vi.mock` runs before the ordinary constants of this module are
 * set. Each step returns the dialog, so calls can be chained on it.
 */
const dialog = vi.hoisted(() => {
  const step = () => vi.fn().mockReturnThis();
  return {
    show: step(),
    setButtons: step(),
    setOkText: step(),
    setCancelText: step(),
    setOkHandler: step(),
    setCancelHandler: step(),
  };
});
vi.mock('../../../src/client/core/ui/dialog/MessageDialog', () => ({ MessageDialog: dialog }));
const { handleFailure, showFailureDialog } = await import('../../../src/client/core/MyAsyncCallback');

const told = () => dialog.show.mock.calls.map(([, message]) => message);
const refusal = (code: string, message: string | null = '请稍后') => new WebTransException({ code, message });
const loggedOut = '由于您长时间没有使用APP，请重新登录![M-11]';
const user = new UUser({ userId: 7 });

stubStorage();
vi.spyOn(console, 'warn').mockReturnValue();

beforeEach(() => {
  // Forgets the recorded calls only: the steps go on returning the dialog, and `console.warn`
  // stays silent.
  vi.clearAllMocks();
  MyShellEventManager.isOnline = true;
  clientFactory.placeController.goTo(new TraffPlace('SetupJszView'));
  MySession.logIn(user);
});

const network = '你的网络好像有点问题,请重试!';
const outdated = '服务器不支持当前版本的协议,请更新最新版本![M-95]';
test.each<[string, unknown, string]>([
  ['a refusal', refusal('L-W01'), '请稍后'],
  ['a refusal without a word', refusal('L-W01', null), network],
  ['a refusal with an empty one', refusal('L-W01', ''), network],
  ['a code with a blank behind it', refusal('M-11 '), '请稍后'],
  ['a value that can not travel', new SerializationFailure(''), outdated],
  ['a reply for another version', new IncompatibleServiceFailure(''), outdated],
  ['a server that is down', new StatusFailure(503, ''), `${network}[M-97]`],
  ['something thrown that is no error', 'x', `${network}[M-96]`],
])('%s is told', (_, failure, text) => {
  handleFailure(failure);
  expect(told()).toEqual([text]);
  expect(MySession.loginUser).toBe(user);

  // Of the two calls made offline just one opens a dialog, and its text no longer depends on the
  // failure.
  MyShellEventManager.isOnline = false;
  handleFailure(failure);
  showFailureDialog(failure);
  expect(told()).toEqual([text, `${network}[M-98]`]);
});

test('an ended login logs out, and forgets the account with the app', () => {
  userInfoStore.save(new LocalUserInfo({ phoneno: '13800000000', pwkey: 'K', userid: 7, hphm: '奥A1', jsz: 'L' }));
  const leave = vi.spyOn(clientFactory, 'leaveApp').mockReturnValue();
  // Lower case ends the login as well, whereas the same code with a blank behind it is an ordinary
  // refusal in the table above.
  handleFailure(refusal('m-11'));
  expect(told()).toEqual([loggedOut]);
  expect(MySession.loginUser).toBeNull();
  expect([dialog.setOkText.mock.lastCall, dialog.setCancelText.mock.lastCall]).toEqual([['重新登录'], ['退出']]);

  // Runs the handler behind the button 退出, as a tap would. The phone number stays in the store for
  // the next login, while key, id and plate are gone.
  dialog.setCancelHandler.mock.lastCall![0]();
  expect(leave).toHaveBeenCalledOnce();
  expect(userInfoStore.load()).toMatchObject({ phoneno: '13800000000', pwkey: null, userid: null, hphm: null });
});

test.each([new UserPlace('SetupLoginView'), new HomePlace('SetupPreLoginView')])(
  'on the login screen $view an ended login is no news',
  (place) => {
    clientFactory.placeController.goTo(place);
    handleFailure(refusal('M-12'));
    expect(told()).toEqual([]);
    expect(MySession.loginUser).toBe(user);
  },
);
