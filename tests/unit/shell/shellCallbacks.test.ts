/*
 * Checks what happens when the phone reports a chat app login or a pushed message. Server calls,
 * failure handling and dialogs are mocked and write into one list of events, so a test can compare
 * the texts shown and their order. The client factory, the session and the places are the real
 * modules, shared with the code under test; their state carries over from one test to the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';

const user = { id: 7 };
/**
 * Mock factories are hoisted above ordinary constants, so what they share with the tests must be
 * hoisted as well. The answer is looked up at each call, which lets a test replace it later.
 */
const world = vi.hoisted(() => ({ answer: async (): Promise<unknown> => null, events: [] as string[], ok: () => {} }));
const { events } = world;

vi.mock('../../../src/client/core/MyRPC', () => ({
  MyRPC: { user: () => ({ getWeiXinAccessToken: () => world.answer() }) },
}));
vi.mock('../../../src/client/core/MyAsyncCallback', () => ({
  handleFailure: () => void world.events.push('failure'),
  isOutsideLoginScreens: () => false,
}));
vi.mock('../../../src/client/core/HandlerUtil', () => ({
  HandlerUtil: { onLoginSuccess: () => world.events.push('logged in'), placeForServiceCode: () => undefined },
}));
vi.mock('../../../src/client/core/ui/dialog/Toast', () => ({ Toast: {} }));
vi.mock('../../../src/client/core/ui/dialog/MessageDialog', () => {
  class Dialog {
    show(_title: string, message: string) {
      world.events.push(message);
      return this;
    }
    setButtons = () => this;
    setHideListener = () => this;
    setBackHandler = () => this;
    hide = () => this;
    /**
     * Keeps the handler of the latest dialog, so a test can press OK by calling world.ok().
     */
    setOkHandler(onOk: () => void) {
      world.ok = onOk;
      return this;
    }
    isShowing = () => false;
  }
  return { Dialog, MessageDialog: new Dialog() };
});

const { clientFactory } = await import('../../../src/client/core/MyFactoryImpl');
const { MySession } = await import('../../../src/client/core/MySession');
const { loginChannelParam, weixinAccessTokenParam } = await import('../../../src/client/user/params');
const { loginByChatApp, onPushMessage } = await import('../../../src/client/core/shellCallbacks');
const { UserPlace } = await import('../../../src/client/places');
const where = () => clientFactory.placeController.where?.view;

beforeEach(() => {
  // Empties the array in place: the mocks and the tests hold the same one, and a new array would
  // part them.
  events.length = 0;
});

// The type decides the wording: 0 speaks of registering, 1 and 9 of logging in. An access token
// without a login channel is a refusal, an empty answer ends in the same kind of message, and a
// rejected call goes to the common failure handling instead.
test.each<[string, number, () => Promise<unknown>, string[]]>([
  ['a known account', 1, async () => ({ user }), ['登录中', 'logged in']],
  ['a refusal', 0, async () => ({ accessToken: 'a', loginChannel: null }), ['注册中', '注册失败']],
  ['no answer at all', 9, async () => null, ['登录中', '登录失败']],
  ['a failed call', 1, () => Promise.reject(new Error('offline')), ['登录中', 'failure']],
])('the chat app login with %s', async (_, type, answer, told) => {
  world.answer = answer;
  await loginByChatApp('code', type);
  expect(events).toEqual(told);
});

test('an account without a phone number leads to the phone check, once', async () => {
  world.answer = async () => ({ accessToken: 'token', loginChannel: 'channel' });
  await loginByChatApp('code', 1);
  expect(where()).toBe('SetupCheckUserPhoneNoView');
  expect([weixinAccessTokenParam, loginChannelParam].map((param) => clientFactory.getParam(param))).toEqual([
    'token',
    'channel',
  ]);
  // The phone check is already on screen, so the second login asks for the number in a message;
  // the first one showed none.
  await loginByChatApp('code', 1);
  expect(events).toEqual(['登录中', '登录中', '请输入手机号验证']);
});

test('a pushed message renews the services, or asks who is there', () => {
  // Sets a known starting place, so that the move after OK can be told from what the earlier tests
  // left behind.
  clientFactory.placeController.goTo(new UserPlace('SetupCheckUserPhoneNoView'));
  const reloadServiceCities = vi.fn();
  Object.assign(MySession, { homeView: { reloadServiceCities } });
  onPushMessage('title', 'message', true);
  expect([reloadServiceCities.mock.calls.length, where()]).toEqual([0, 'SetupCheckUserPhoneNoView']);
  // With the flag set, the message alone changes nothing: the move to the login screen waits for
  // OK, and the services are not reloaded. Without the flag they are reloaded at once.
  world.ok();
  expect([reloadServiceCities.mock.calls.length, where()]).toEqual([0, 'SetupPreLoginView']);
  onPushMessage('title', 'message', false);
  expect(reloadServiceCities).toHaveBeenCalledOnce();
});
