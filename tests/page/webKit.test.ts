import { expect, test } from 'vitest';
import { allPlaceClasses } from '../../src/client/places';
import { useApp } from '../support/app';
import { control, launchWebKit } from '../support/webKit';

const app = useApp();
const views = allPlaceClasses().flatMap(({ prefix, views }) => views.map((view) => `${prefix}:${view}`));

/** Called in the page, like all that `run` gets. */
const isAtRest = () =>
  !window.app.clientFactory.placeController.isArriving() && !document.querySelector('.screen .waitingPanel');

/** Where the user is once the screen stands there; until the app has started, what the splash tells. */
const placeOrSplash = () => {
  const { where, isArriving } = window.app?.clientFactory.placeController ?? {};
  return where ? !isArriving?.() && where.view : document.querySelector('.load_text')?.textContent;
};

/** What a finger may do on the list. No finger can be sent, but this is what the browser asks. */
const touchAction = () => {
  const list = document.querySelector('.screen .ScrollPanel');
  return list && list.scrollHeight > list.clientHeight ? getComputedStyle(list).touchAction : 'nothing to scroll';
};

// Only a build is translated for phones of that age. Elsewhere than on Linux this browser doesn't exist.
test.skipIf(process.env.LIVE || process.platform !== 'linux')(
  'on an iPhone a pasted number logs in, a long list scrolls, a fine is paid, and no screen fails',
  // It takes most of a minute, and several on a busy machine.
  { timeout: 600_000 },
  async ({ onTestFinished }) => {
    const phone = await launchWebKit();
    onTestFinished(phone.quit);

    async function open(address: string) {
      await phone.open(address);
      await phone.run(() => {
        // The app reports what nobody caught. What it only logs counts here, too.
        console.error = (error) => reportError(error);
        window.alert = () => {};
      });
    }
    const arriveAt = (view: string) => expect.poll(() => phone.run(placeOrSplash)).toBe(view);
    const goTo = (token: string) => phone.run((to) => window.app.goTo(to), token);

    await open(app.address);
    await arriveAt('SetupVersionView');
    await phone.tap('开始使用');
    await arriveAt('SetupPreLoginView');
    await phone.tap('登录');
    await arriveAt('SetupLoginView');
    await phone.run(() => {
      document.body.append(Object.assign(document.createElement('textarea'), { ariaLabel: 'message' }));
    });
    await phone.type('message', `+86 138-0000-0000${control}ac`);
    await phone.type('手机号码', `${control}v`);
    const number = () => document.querySelector<HTMLInputElement>('[aria-label=手机号码]')!.value;
    await expect.poll(() => phone.run(number)).toBe('13800000000');
    await phone.type('登录密码', 'abc123');
    await phone.tap('登录');
    await arriveAt('SetupHomeView');

    await goTo('XcjlPlace:SetupBaspNewMainView');
    // Home has a list, too.
    await arriveAt('SetupBaspNewMainView');
    await expect.poll(() => phone.run(touchAction)).toMatch(/auto|pan-y/);

    await goTo('TraffPlace:SetupQueryViolationsView');
    await phone.tap('办理');
    await phone.tap('下一步');
    await phone.tap('Paid');
    await phone.tap('交易成功');

    for (const [at, token] of views.entries()) {
      // An iPhone lets a page take only a hundred steps in half a minute.
      if (at % 50 === 0) {
        await open(`${app.address}?${at}`);
        await arriveAt('SetupHomeView');
      }
      await goTo(token);
      await expect.poll(() => phone.run(isAtRest), { message: token }).toBe(true);
    }
    expect(await app.calls('logError')).toEqual([]);
  },
);
