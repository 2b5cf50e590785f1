/*
 * Drives the accident report, the retaking of refused photos, the calls for help and the claim
 * sites through the app's pages, and checks what the user sees against what has been posted.
 * `open` puts a simulated camera, dialler and position into the page. The camera numbers its
 * photos, and `posts` turns them back into P1, P2 and so on, so that a test can tell which photo
 * went out in which post and how often. Held, lost or failing answers together with two clocks,
 * the city's (`app.setClock`) and the page's (`pass`), bring about the moments in between. A
 * reload wipes the simulated phone, so `equip` has to run again before photos are taken.
 */
import type { Locator, Page, Route } from 'playwright';
import { beforeEach, expect, test } from 'vitest';
import { photo } from '../../sample/data/files';
import { AcDetail } from '../../src/shared/model/remoterespy/AcDetail';
import { AcInfo } from '../../src/shared/model/remoterespy/AcInfo';
import { RemoterespyResponseData } from '../../src/shared/model/remoterespy/RemoterespyResponseData';
import { RemoteResponsibilityRemoteService } from '../../src/shared/RemoteResponsibilityRemoteService';
import { RoadRemoteService } from '../../src/shared/RoadRemoteService';
import { useApp } from '../support/app';
import {
  box,
  eventually,
  fill,
  go,
  leave,
  logIn,
  openPlace,
  pass,
  place,
  pressBack,
  pull,
  shownNotices,
  tap,
  title,
  told,
} from '../support/steps';

const app = useApp();
/**
 * A new report posts here twice: first the scene, photos 1 to 3, without a case number, then the
 * papers, photos 4 to 6, with the number that the case has got meanwhile. The tests read from
 * these two steps how far a try has come.
 */
const reportPath = 'accident/uploadData';
const retakePath = 'Remote/uploadData';
/** A corner in the sample city, in the map's coordinates. */
const spot = { lng: 114.3273, lat: 30.5717 };
/**
 * Base64 text: the camera in `equip` and the search in `posts` both decode it, add the photo's
 * number and encode it again. The two have to do this alike, or no photo would be recognised.
 */
const jpeg = photo('crash-front');

// Half past ten lies within the hours of both steps, 8:30 to 19:00 for beginning a report and 7:00
// to 19:00 for sending it. Tests about the hours move the clock themselves.
beforeEach(() => app.setClock('10:30'));

/**
 * Without a token the page stays where the app starts. The phone is equipped before the place
 * opens, so the view finds camera and position from its first moment.
 */
async function open(token: string | null, { isRefused = false } = {}) {
  const page = await app.open({ user: '13800000000' });
  await equip(page, isRefused);
  if (token) await openPlace(page, token);
  return page;
}

/** The phone's camera writes a number after each photo's end; it knows where it is unless the user refuses. */
async function equip(page: Page, isRefused = false) {
  // The function runs in the browser and can't see this module's variables, so the place, the
  // picture and the refusal go in as an argument. What it sets lives as long as the document does,
  // and a second call starts the photo numbers at 1 again.
  await page.evaluate(
    ([{ lng, lat }, image, refused]) => {
      let taken = 0;
      // `Object.assign` gives back `window` itself, so both fields become globals of the page,
      // where `dialled` and `positionsAsked` read them later.
      const phone = Object.assign(window, { positionsAsked: 0, dialled: [] as string[] });
      Object.assign(window.NativeProxy!, {
        // With this answer a position counts as the map's own, and a report carries `spot`
        // unchanged. The test of the slow map service answers 'def' instead, which makes the page
        // ask the map to convert.
        gpsCoorType: () => 'mapll',
        callPhoneNo: (number: string) => void phone.dialled.push(number),
      });
      Object.assign(window.phoneShell!, {
        getPicture: async () => btoa(atob(image) + ++taken),
        async getPosition() {
          // Counted before the refusal is thrown, so that refused questions count too; the test of
          // the claim sites with a refused position depends on it.
          phone.positionsAsked++;
          if (refused) throw { code: 1, message: 'refused' };
          return { longitude: lng, latitude: lat, accuracy: 10 };
        },
      });
    },
    [spot, jpeg, isRefused] as const,
  );
}

const dialled = (page: Page) => page.evaluate(() => Reflect.get(window, 'dialled'));
const positionsAsked = (page: Page): Promise<number> => page.evaluate(() => Reflect.get(window, 'positionsAsked'));
const emptyTiles = (page: Page) => page.locator('.photoTile[data-empty]');

/** The fields of each post in their order, with P1, P2 … for the photos. */
async function posts(path: string): Promise<Record<string, string>[]> {
  // The photos sit in a JSON text inside the post's fields. Base64 has no quotes or backslashes,
  // so a photo reads the same however deep it is nested, and one replacement over the whole text
  // finds it. The loop knows nine photos for each equipped page, and `photosSent` likewise reads a
  // single digit after the P.
  let text = JSON.stringify(await app.calls(path));
  for (let taken = 1; taken <= 9; taken++) text = text.replaceAll(btoa(atob(jpeg) + taken), `P${taken}`);
  return JSON.parse(text).map(([, fields]: [string, object]) => fields);
}

/** The case number and the photos of each post of the report. */
const photosSent = async () =>
  (await posts(reportPath)).map(({ acId, imgInfoList }) => [acId, imgInfoList!.match(/P\d/g)!.join()]);

async function takePhotos(page: Page, count: number) {
  await emptyTiles(page).first().waitFor();
  const empty = await emptyTiles(page).count();
  // A photo arrives some time after the click. The count must have fallen by one before the next
  // click, or that click would meet the same tile while it is still waiting for its photo. The
  // pictures thus fill the empty tiles in their order.
  for (let taken = 1; taken <= count; taken++) {
    await emptyTiles(page).first().click();
    await expect.poll(() => emptyTiles(page).count()).toBe(empty - taken);
  }
}

/**
 * Five of the six tiles are filled: P1 to P3 are the scene, P4 and P5 the papers. The one that
 * stays empty is what later tests count to see that the photos are still there. Only the user's
 * own name is typed, for the form goes on without the other party.
 */
async function openPhotos(options?: { isRefused: boolean }) {
  const page = await open('LocationPlace:SetupAccidentDealView', options);
  await go(page, '无以上状况');
  await page.getByRole('button', { name: '本方保险公司 人保财险' }).waitFor();
  await fill(page, { 本方姓名: '陆知远' });
  await go(page, '下一步');
  await takePhotos(page, 5);
  // The position is asked for twice a second.
  await pass(page, 600);
  return page;
}

async function swipeRight(page: Page) {
  const touch = await page.context().newCDPSession(page);
  // The finger goes from 100 to 250 pixels at one height. The last entry has no position, so `xs`
  // is empty and `touchEnd` is sent without touch points, as the protocol demands.
  for (const [type, ...xs] of [['touchStart', 100], ['touchMove', 250], ['touchEnd']] as const) {
    await touch.send('Input.dispatchTouchEvent', { type, touchPoints: xs.map((x) => ({ x, y: 25 })) });
  }
}

/**
 * The notice is closed at the end, so that the next step finds the page free and a later `told`
 * doesn't see the old text.
 */
async function refuses(page: Page, button: string, text: string) {
  await tap(page, button);
  await told(page).toContain(text);
  await tap(page, '确定');
}

/** Two minutes after a report that got no answer the user sends it once more. */
async function sendAnew(page: Page) {
  // Before two minutes are over another tap shows just the waiting. After them Back closes the
  // waiting, and the next tap brings the question whose answer sends the report anew.
  await pass(page, 120_000);
  await pressBack(page);
  await tap(page, '下一步');
  await tap(page, '重新提交');
}

/** Pulls the chat for the police's next message about the case, and follows its link. */
async function followNews(page: Page, text: RegExp) {
  await pull(page.locator('.PullList'), -200);
  // The locator is strict: waiting fails if two cards match. The patterns therefore contain the
  // case number, which keeps older messages of the same kind out.
  const card = page.locator('.messageCard', { hasText: text });
  await card.waitFor();
  await leave(page, () => card.getByText('>>').click());
}

test('from home to the decision: report, refused photos, retake', async () => {
  let page = await open(null);
  await go(page, /快撤快赔 /);
  await go(page, '事故报案');
  await go(page, '无以上状况');
  await page.getByRole('button', { name: '本方保险公司 人保财险' }).waitFor();
  // The phone number is too short on purpose and is refused below. The blank within the name is
  // meant as well: the post must carry it as it was typed.
  await fill(page, { 本方姓名: '陆 知远', '对方（乙）姓名': '白川', '对方（乙）联系电话': '1390000' });
  await go(page, /^对方（乙）保险公司/);
  await leave(page, () => page.getByRole('radio', { name: '江左财险' }).click());
  await go(page, /^本方责任类型/);
  await leave(page, () => page.getByRole('radio', { name: '主责' }).click());
  await refuses(page, '下一步', '请输入正确的手机号码');
  await fill(page, { '对方（乙）联系电话': '13900000066' });
  await go(page, '下一步');

  await takePhotos(page, 2);
  await refuses(page, '下一步', '请上传完整的三张事故现场照片');
  await takePhotos(page, 2);
  await refuses(page, '下一步', '请上传本人和对方的行驶证和驾驶证照片');
  await takePhotos(page, 2);
  await go(page, '拍摄样张');
  await pressBack(page);
  await title(page).toBe('拍照取证');
  // This is the third tile. It loses P3 and gets the seventh picture, so the scene goes out as P1,
  // P2 and P7, and P7 still has index 3: the index belongs to the tile, not to the order of the
  // photos.
  await go(page, '车辆碰撞部位特写');
  await tap(page, '删除');
  await leave(page, () => page.locator('.actionSheet').getByRole('button', { name: '删除' }).click());
  await takePhotos(page, 1);
  await pass(page, 600);
  await go(page, '下一步');

  const [first, second, ...more] = await posts(reportPath);
  const acId = second.acId;
  // Pairs in a list, because `toEqual` ignores the order of an object's keys, and here the order
  // of the fields is checked too. `uMobile1` wasn't typed: it is the number of the user who is
  // logged in.
  const fields = (imgInfoList: string) => [
    ['acAreaId', '8073'],
    ['acLat', String(spot.lat)],
    ['aclng', String(spot.lng)],
    ['acCarNum', '2'],
    ['uName1', '陆 知远'],
    ['uMobile1', '13800000000'],
    ['insurerId1', '1'],
    ['aC_Responsibility1', '2'],
    ['uName2', '白川'],
    ['uMobile2', '13900000066'],
    ['insurerId2', '3'],
    ['aC_Responsibility2', '0'],
    ['uName3', ''],
    ['uMobile3', ''],
    ['acTime', expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/)],
    ['userId', '10001'],
    ['imgInfoList', imgInfoList],
    ['acDitrict', '河口区'],
    ['isNew', 'New'],
  ];
  expect(Object.entries(first)).toEqual(
    fields('[{"img":"P1", "index":1}, {"img":"P2", "index":2}, {"img":"P7", "index":3}]'),
  );
  // The second post repeats the fields of the first, with the case number in front of them and the
  // other three photos.
  expect(Object.entries(second)).toEqual([
    ['acId', expect.stringMatching(/^\d{8}$/)],
    ...fields('[{"img":"P4", "index":4}, {"img":"P5", "index":5}, {"img":"P6", "index":6}]'),
  ]);
  expect(more).toEqual([]);
  await page.getByText(`编号${acId}`).waitFor();

  await go(page, '关闭');
  await go(page, '定责查询');
  await page
    .getByRole('button', { name: /事故时间/ })
    .first()
    .getByText('下单成功')
    .waitFor();
  await go(page, '返回');
  await followNews(page, new RegExp(`${acId}.*重新拍摄`));
  // Another phone of the driver's has never had the message, which has been read by now.
  page = await open('YcdzPlace:SetupYcdzServiceView');
  const refusal = page.locator('.messageCard', { hasText: `${acId}的照片中有两张` }).getByText('>>');
  await leave(page, () => refusal.click());
  await takePhotos(page, 2);
  await go(page, '提交');
  await go(page, '关闭');
  // The same link once more, after the photos have gone out: the case has nothing left to take,
  // and without a button nothing can be sent twice.
  await leave(page, () => refusal.click());
  await page.getByText('没有需要重新拍摄的照片').waitFor();
  expect(await page.getByRole('button', { name: '提交' }).count()).toBe(0);
  await go(page, '返回');
  await followNews(page, new RegExp(`${acId}.*审核通过`));
  await tap(page, '有，拨打122');
  expect(await dialled(page)).toEqual(['122']);
  await go(page, '返回');
  await followNews(page, new RegExp(`${acId}已定责`));
  await page.getByText('定责完毕：甲主责').waitFor();
  expect((await page.locator('.detailCard dd').allInnerTexts()).slice(4)).toEqual([
    ...['陆 知远', '13800000000', '人保财险', '主责'],
    ...['白川', '13900000066', '江左财险', '次责'],
  ]);
  // The two photos taken again stand in place of the refused ones: six pictures, not eight.
  expect(await page.locator('.caseDetail img').count()).toBe(6);
});

test('failed posts lose nothing, and a case with a number is not opened again, even after a look at the form', async () => {
  const page = await openPhotos();
  // The server answers, but with a status that counts as a failure, so no case number comes back
  // and the next try sends the scene again without one.
  await app.answer({ method: `upload.${reportPath}`, body: '{"status":"0001"}' });
  await refuses(page, '下一步', '提交失败');
  // The answers are used up in the order in which they are set. The delayed one lets the scene
  // through, and the 502 meets the papers, so this try fails when the case already has its number.
  await app.answer({ method: `upload.${reportPath}`, delay: 1 });
  await app.answer({ method: `upload.${reportPath}`, status: 502 });
  await refuses(page, '下一步', '提交失败');

  // The form's list of insurers fails to load on the way back. The posts below still carry
  // `insurerId1` '1': the choice must not hang on that list.
  await app.answer({ method: 'AccidentRemoteService.getInsuranceCompany', status: 500 });
  await go(page, '返回');
  expect(await box(page, '本方姓名').inputValue()).toBe('陆知远');
  await go(page, '下一步');
  // At 19:00 a new report would be turned away. This one goes on because its case has a number.
  await app.setClock('19:00');
  await go(page, '下一步');

  const sent = await posts(reportPath);
  const { acId } = sent[2];
  await page.getByText(`编号${acId}`).waitFor();
  // Five posts in three tries: the scene, refused; the scene, taken, and the papers, lost; then,
  // after the visit to the form, scene and papers once more. The last two carry the number from
  // the second try, so no second case comes into being.
  expect(sent.map((post) => [post.acId, post.insurerId1, post.imgInfoList.match(/P\d/g)!.join()])).toEqual([
    [undefined, '1', 'P1,P2,P3'],
    [undefined, '1', 'P1,P2,P3'],
    [acId, '1', 'P4,P5'],
    [acId, '1', 'P1,P2,P3'],
    [acId, '1', 'P4,P5'],
  ]);
});

// From the form the user is led on without doing anything; from the samples one step back is
// needed first, which is what the third entry does.
test.for([
  ['the form before', '返回', () => Promise.resolve()],
  ['the samples', '拍摄样张', (page: Page) => leave(page, () => pressBack(page))],
] as const)(
  'who looks at %s during the upload is led to its result, and nothing goes out again',
  async ([, way, back]) => {
    const page = await openPhotos();
    const late = await app.hold(page, reportPath);
    await tap(page, '下一步');
    await late.reached();
    await pressBack(page);
    await go(page, way);
    await late.release();
    // The papers go out while the user is on another page, so the upload doesn't depend on the
    // photos' view being shown.
    await eventually(page, async () => (await posts(reportPath)).length).toBe(2);
    await back(page);
    await title(page).toBe('取证审核');
    const [first, second, ...more] = await posts(reportPath);
    expect([first.acId, more]).toEqual([undefined, []]);
    await page.getByText(`编号${second.acId}`, { exact: true }).waitFor();
    await go(page, '关闭');
    await place(page).toBe('SetupRoadSpeedView');
  },
);

test('what is being sent is what the forms show: a tap there only shows the waiting again', async () => {
  const page = await openPhotos();
  const late = await app.hold(page, reportPath);
  await tap(page, '下一步');
  await late.reached();
  // The waiting has to be gone before the click, otherwise the last line would be content with the
  // old one and prove nothing.
  const isShownAgain = async (control: Locator) => {
    await pressBack(page);
    await page.getByText('请稍后').waitFor({ state: 'detached' });
    await control.click();
    await page.getByText('请稍后').waitFor();
  };
  // Counted from zero: tile 4 holds P5 and tile 5 is empty. Neither may react while the report is
  // on its way; a new photo would show up as P6 in the posts below.
  for (const tile of [4, 5]) await isShownAgain(page.locator('.photoTile').nth(tile));
  await pressBack(page);
  await go(page, '返回');
  await isShownAgain(box(page, '本方姓名'));
  await leave(page, () => late.release());
  const sent = await posts(reportPath);
  expect(sent.map(({ imgInfoList }) => imgInfoList.match(/P\d/g)!.join())).toEqual(['P1,P2,P3', 'P4,P5']);
  await page.getByText(`编号${sent[1].acId}`).waitFor();
});

test('two minutes without an answer: the user decides, and a late one still counts', async () => {
  const page = await openPhotos();
  const silence = '提交已超过两分钟，还没有收到回复。';
  const first = await app.hold(page, reportPath);
  const tapAgain = async () => {
    await pressBack(page);
    await tap(page, '下一步');
  };
  await tap(page, '下一步');
  await first.reached();
  await tapAgain();
  await told(page).toEqual([]);
  await pass(page, 120_000);
  await tapAgain();
  await told(page).toEqual([silence]);
  await tap(page, '继续等待');
  await page.getByText('请稍后').waitFor();
  await tapAgain();
  // `first` has caught the post that is under way, so this one waits for the next to the same
  // path. It must be set before the tap that sends it.
  const second = await app.hold(page, reportPath);
  // The photos on their way leave no room for an answer of the map's.
  await page.route('**/map/geocoder*', (route) => route.abort());
  await tap(page, '重新提交');
  await second.reached();
  await leave(page, () => first.release());
  await second.release();
  const sent = await photosSent();
  const [, [acId]] = sent;
  // The second try already carries a case number, though the first one's answer was still held
  // when it went out. After that both tries go on to the papers, so these are posted twice, but
  // for one case, whose number is taken from the second post.
  expect(sent).toEqual([
    [undefined, 'P1,P2,P3'],
    [expect.any(String), 'P1,P2,P3'],
    [acId, 'P4,P5'],
    [acId, 'P4,P5'],
  ]);
  await page.getByText(`编号${acId}`).waitFor();
});

test('a late answer gives the next try its case, though the question for the case fails', async () => {
  const page = await openPhotos();
  const scene = await app.hold(page, reportPath);
  await tap(page, '下一步');
  await scene.reached();
  const question = await app.hold(page, 'listRemoterespy');
  const papers = await app.hold(page, reportPath);
  await sendAnew(page);
  await question.reached();
  // The order matters: the second try is still asking for its case when the first one's answer
  // arrives with the number. When the question then fails, the try uses that number and goes
  // straight to the papers, so the scene is in the list just once.
  await scene.release();
  await papers.reached();
  await leave(page, () => question.lose());
  await papers.release();
  const sent = await photosSent();
  const [, [acId]] = sent;
  expect(sent).toEqual([
    [undefined, 'P1,P2,P3'],
    [expect.any(String), 'P4,P5'],
    [acId, 'P4,P5'],
  ]);
  await page.getByText(`编号${acId}`).waitFor();
});

test("a first try's connection that breaks at last doesn't end the second try", async () => {
  const page = await openPhotos();
  const first = await app.hold(page, reportPath);
  await tap(page, '下一步');
  await first.reached();
  const second = await app.hold(page, reportPath);
  await sendAnew(page);
  await second.reached();
  // The first connection breaks while the second try is still open. Its failure must neither show
  // a notice nor stop the waiting for the second.
  await first.lose();
  await leave(page, () => second.release());
  await title(page).toBe('取证审核');
});

test('a double tap on a tile takes one photo', async () => {
  const page = await openPhotos();
  await page.evaluate(() => {
    // The camera is slowed to half a second, so the second click comes while the first photo is
    // being taken. The real function still makes the picture and its number: the sixth tile must
    // hold P6, and a second photo put in its place would be P7.
    const { getPicture } = window.phoneShell!;
    window.phoneShell!.getPicture = async (options) => {
      await new Promise((isTaken) => setTimeout(isTaken, 500));
      return getPicture!(options);
    };
  });
  await emptyTiles(page).dblclick();
  await eventually(page, () => emptyTiles(page).count()).toBe(0);
  await go(page, '下一步');
  expect((await photosSent())[1]).toEqual([expect.any(String), 'P4,P5,P6']);
});

test.for(['in the same page', 'after the phone has ended the app'])(
  'when the answer to the scene was lost, the next try goes on with its case %s',
  async (where) => {
    const page = await openPhotos();
    const answer = await app.hold(page, reportPath);
    await tap(page, '下一步');
    await answer.lose();
    await told(page).toEqual(['提交失败']);
    await tap(page, '确定');
    // A reload takes away all that the page had in memory. The one empty tile shows that the five
    // photos came back from the phone's storage, and 600 milliseconds give the page time to ask
    // for its position again.
    if (where !== 'in the same page') {
      await page.reload();
      await equip(page);
      await eventually(page, () => emptyTiles(page).count()).toBe(1);
      await pass(page, 600);
    }
    await app.setClock('19:00');
    // To go on, the next try asks the server for the case whose number was lost. If that question
    // fails nothing is posted, which is why `sent` has no entry for the refused tap.
    await app.answer({ method: 'RemoteResponsibilityRemoteService.listRemoterespy', status: 500 });
    await refuses(page, '下一步', '你的网络好像有点问题,请重试![M-97]');
    await go(page, '下一步');
    const sent = await photosSent();
    const [, [acId]] = sent;
    expect(sent).toEqual([
      [undefined, 'P1,P2,P3'],
      [expect.any(String), 'P1,P2,P3'],
      [acId, 'P4,P5'],
    ]);
    await page.getByText(`编号${acId}`).waitFor();
  },
);

test('a report that is taken while another app is shown is not offered again by the next page', async () => {
  const page = await openPhotos();
  const late = await app.hold(page, reportPath);
  await tap(page, '下一步');
  await late.reached();
  await page.evaluate(() => {
    // Hidden pages can't be had directly here, so the document gets a `hidden` of its own, which
    // covers the browser's, and the event is sent by hand.
    Object.defineProperty(document, 'hidden', { value: true });
    dispatchEvent(new Event('visibilitychange'));
  });
  await late.release();
  await title(page).toBe('取证审核');
  await page.evaluate(() => {
    // From here on nothing more can be stored, not even by the page as it closes. The next page
    // finds just what was written when the report was taken, as if the phone had ended the app.
    Storage.prototype.setItem = () => {};
  });
  await page.reload();
  await title(page).toBe('取证审核');
  await openPlace(page, 'LocationPlace:SetupAccidentMessageView');
  expect(await box(page, '本方姓名').inputValue()).toBe('');
});

test('a report that was begun survives a reload, and a new one asks for it', async () => {
  const page = await openPhotos();
  await page.reload();
  await eventually(page, () => emptyTiles(page).count()).toBe(1);
  await openPlace(page, 'YcdzPlace:SetupYcdzServiceView');
  await tap(page, '事故报案');
  await told(page).toEqual(['您有一份事故报案还没有提交，是否继续？']);
  // Both answers are tried: going on brings back the name that was typed, beginning again gives an
  // empty form.
  await go(page, '继续报案');
  expect(await box(page, '本方姓名').inputValue()).toBe('陆知远');
  await openPlace(page, 'YcdzPlace:SetupYcdzServiceView');
  await tap(page, '事故报案');
  await go(page, '重新报案');
  await go(page, '无以上状况');
  expect(await box(page, '本方姓名').inputValue()).toBe('');
});

test('a logout between the posts asks first, and the next report continues the half case', async () => {
  const page = await openPhotos();
  await go(page, '返回');
  await go(page, /^对方（乙）保险公司/);
  await leave(page, () => page.getByRole('radio', { name: '江左财险' }).click());
  await go(page, /^本方责任类型/);
  await leave(page, () => page.getByRole('radio', { name: '主责' }).click());
  await go(page, '下一步');
  const late = await app.hold(page, reportPath);
  await tap(page, '下一步');
  await late.reached();
  await pressBack(page);
  await openPlace(page, 'UserPlace:SetupUserSettingView');
  await tap(page, '退出登录');
  await told(page).toEqual(['照片正在上传，退出登录可能会中断上传。']);
  await go(page, '仍要退出');
  await late.release();
  // The logout came between the two posts. The scene's answer arrives afterwards, and the papers
  // must not follow it in the name of a user who has left.
  const [begun, ...more] = await posts(reportPath);
  expect([begun.acId, more]).toEqual([undefined, []]);

  await page.reload();
  await openPlace(page, 'UserPlace:SetupLoginView');
  await logIn(page);
  await app.setClock('19:00');
  await openPlace(page, 'LocationPlace:SetupAccidentDealView');
  await go(page, '无以上状况');
  const question = /^您\d\d:\d\d的事故报案（编号(\d{8})）还没有传完照片，是否继续？$/;
  await told(page).toEqual([expect.stringMatching(question)]);
  // The question tells the user the number of the half case, and the group in the pattern takes it
  // from there. The posts at the end must carry this very number.
  const [, caseId] = question.exec((await shownNotices(page))[0])!;
  await app.forgetCalls();
  await equip(page);
  // At night another accident can't be reported. Whoever photographs it all the same doesn't mix the two.
  await tap(page, '另报事故');
  await told(page).toEqual(['每天8:30 ~ 19:00之间可以快撤快赔，其他时间段请呼叫122']);
  await go(page, '下一步');
  await takePhotos(page, 1);
  await go(page, '返回');
  expect(await app.calls('getInsuranceCompany')).toHaveLength(1);
  await told(page).toEqual([]);
  await go(page, '下一步');
  await go(page, /^车辆侧前方/);
  await tap(page, '删除');
  await leave(page, () => page.locator('.actionSheet').getByRole('button', { name: '删除' }).click());
  await go(page, '返回');
  await go(page, '继续报案');
  // The photo numbers start at 1 again. The two papers taken next are P1 and P2, and the scene
  // photo that is then replaced is P3.
  await equip(page);
  await go(page, '返回');
  await go(page, '下一步');
  // Three of six are empty: the scene's photos are still known after logout, reload and the
  // accident begun in between, and just the papers are missing.
  await eventually(page, () => emptyTiles(page).count()).toBe(3);
  await takePhotos(page, 2);
  await page.evaluate(() => {
    window.phoneShell!.getPosition = async () => ({ longitude: 114.2, latitude: 30.5, accuracy: 10 }) as never;
  });
  await pass(page, 1100);
  await tap(page, /^车辆侧后方/);
  // Two papers and the new second photo are pictures held in the page. The other two scene photos,
  // which the police already have, are shown in another way and aren't posted again: the first
  // post below has P3 alone, with index 2.
  await eventually(page, () => page.locator('.photoTile img[src^="data:"]').count()).toBe(3);
  await pass(page, 1100);
  await go(page, '下一步');
  // The police keep the scene's place and the parties, also with one more photo that was taken elsewhere.
  expect(await posts(reportPath)).toMatchObject([
    { ...begun, acId: caseId, imgInfoList: '[{"img":"P3", "index":2}]' },
    { ...begun, acId: caseId, imgInfoList: '[{"img":"P1", "index":4}, {"img":"P2", "index":5}]' },
  ]);
});

test('an accident is reported where it has happened, not where the form was looked at before or afterwards', async () => {
  const page = await openPhotos();
  const there = { lng: 114.30524, lat: 30.59276 };
  /** Without a point the phone doesn't know where it is. */
  const locate = async (point: typeof spot | null, accuracy = 10) => {
    await page.evaluate(
      ([where, metres]) => {
        window.phoneShell!.getPosition = async () => {
          if (!where) throw { code: 2, message: 'none' };
          return { longitude: where.lng, latitude: where.lat, accuracy: metres } as never;
        };
      },
      [point, accuracy] as const,
    );
    await pass(page, 600);
  };
  /** On the way the phone says nothing: a busy machine would take the last place for that after the drive. */
  const driveOn = async () => {
    await locate(null);
    // The page's clock jumps twenty minutes without running the timers in between, so a place seen
    // before the drive is old at once.
    await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 20 * 60_000);
  };
  const beginAnew = async () => {
    await openPlace(page, 'YcdzPlace:SetupYcdzServiceView');
    await tap(page, '事故报案');
    await go(page, '重新报案');
    await go(page, '无以上状况');
    await go(page, '下一步');
  };
  await driveOn();
  await beginAnew();
  await takePhotos(page, 5);
  // Photos taken without a position, then a drive, then a good position at `spot`: the report must
  // not take that one for the scene, and asks the user instead.
  await driveOn();
  await locate(spot);
  await tap(page, '下一步');
  await told(page).toEqual([expect.stringMatching(/^拍照时没有取得事故现场的位置。/)]);
  await tap(page, '取消');

  await driveOn();
  // A rough position: 0.03 degrees of longitude are nearly 2.9 km at this latitude, within the
  // 3000 metres of its accuracy. Once the phone knows the place to 10 metres, that one must
  // replace it.
  await locate({ ...there, lng: there.lng + 0.03 }, 3000);
  await beginAnew();
  await takePhotos(page, 5);
  await locate(there);
  // The last one in the next bay, for the road has to be cleared.
  await go(page, '车辆碰撞部位特写');
  await tap(page, '删除');
  await leave(page, () => page.locator('.actionSheet').getByRole('button', { name: '删除' }).click());
  // 0.0125 degrees are about 1.2 km further on. One photo taken there must not move the scene: the
  // posts below still give `there` and its district.
  await locate({ ...there, lng: there.lng + 0.0125 });
  await takePhotos(page, 1);
  await driveOn();
  await locate(spot);
  await go(page, '返回');
  await go(page, '下一步');
  await go(page, '下一步');
  const [first, , ...more] = await posts(reportPath);
  expect([first.acLat, first.aclng, first.acDitrict, more]).toEqual([
    String(there.lat),
    String(there.lng),
    '江左区',
    [],
  ]);
});

test('on a slow map service the photos ask it one thing at a time, and nothing about a place that it has told', async () => {
  const page = await openPhotos();
  const asked: Route[] = [];
  // The route is neither answered nor passed on, so the question stays open until the test
  // continues it.
  await page.route('**/map/convert*', (route) => void asked.push(route));
  await page.evaluate(() => Object.assign(window.NativeProxy!, { gpsCoorType: () => 'def' }) && null);
  // Three seconds with a position asked for twice a second would make about six questions if each
  // position brought its own. While one is open no other may go out.
  await pass(page, 1000);
  await pass(page, 2000);
  // A busy machine hears of the question a moment later.
  await expect.poll(() => asked.length).toBe(1);
  const before = await positionsAsked(page);
  await asked[0].continue();
  // More positions come in from the same place after the answer. The count at the end is still 1,
  // so the answer is remembered and not asked for again.
  await eventually(page, () => positionsAsked(page)).toBeGreaterThan(before + 2);
  await go(page, '下一步');
  expect(asked).toHaveLength(1);
});

test('a new report keeps the hours of its steps', async () => {
  const page = await openPhotos();
  await app.setClock('19:00');
  await tap(page, '下一步');
  await told(page).toEqual(['每天7:00 ~ 19:00之间可以快撤快赔，其他时间段请呼叫122']);
  expect(await posts(reportPath)).toEqual([]);

  await openPlace(page, 'LocationPlace:SetupAccidentDealView');
  // The two edges: one minute before the opening, and 19:00 itself, which is already outside.
  // Further down 8:30 is let in, so the first minute counts and the last doesn't.
  for (const clock of ['08:29', '19:00']) {
    await pass(page, 3000);
    await app.setClock(clock);
    await tap(page, '无以上状况');
    await told(page).toEqual(['每天8:30 ~ 19:00之间可以快撤快赔，其他时间段请呼叫122']);
  }
  // The page's address comes before the city's clock.
  await page.evaluate(() => history.replaceState(history.state, '', `?clock=8:30${location.hash}`));
  await go(page, '无以上状况');
  await place(page).toBe('SetupAccidentMessageView');
});

test('without a position or its district nothing is sent, and the photos stay', async () => {
  const page = await openPhotos({ isRefused: true });
  await refuses(page, '下一步', '获取位置失败，请重试');
  await page.evaluate(({ lng, lat }) => {
    // Now the phone has a place, even one without an accuracy, but the map can't name its
    // district, which each post of a report carries. So this try fails as well before anything is
    // sent.
    window.phoneShell!.getPosition = async () => ({ longitude: lng, latitude: lat }) as never;
  }, spot);
  await page.route('**/map/geocoder*', (route) => route.abort());
  await pass(page, 600);
  await refuses(page, '下一步', '提交失败');
  expect(await posts(reportPath)).toEqual([]);
  expect(await emptyTiles(page).count()).toBe(1);
});

test('five photos taken again outlast a failure between the posts, and then go out once, as they were at the tap', async () => {
  const page = await open('YcdzPlace:SetupYcdzServingMainView');
  await leave(page, () => page.locator('.messageCard', { hasText: '五张' }).getByText('>>').click());
  await takePhotos(page, 4);
  // A swipe on the page with four unsent photos must not lose them: the refusal that follows asks
  // for the missing one, and a single photo more completes the five.
  await swipeRight(page);
  await refuses(page, '提交', '请上传全部审核未通过的现场照片');
  await takePhotos(page, 1);
  // The first post gets through and the second gets an answer that isn't JSON, so the failure
  // falls between the two.
  await app.answer({ method: `upload.${retakePath}`, delay: 1 });
  await app.answer({ method: `upload.${retakePath}`, body: '<html>' });
  await refuses(page, '提交', '提交失败');
  await go(page, '乙方车辆行驶证与当事人驾驶证');
  await go(page, '返回');
  const late = await app.hold(page, retakePath);
  await tap(page, '提交');
  await late.reached();
  await pressBack(page);
  await tap(page, '乙方车辆行驶证与当事人驾驶证');
  await page.getByText('请稍后！').waitFor();
  await leave(page, () => late.release());
  await page.getByText('编号80729990').waitFor();

  const post = (...positions: number[]) => {
    const photos = positions.map((at) => `{"detailId":${at},"markLabel":${at},"img":"P${at}","isVerfiyPass":2}`);
    return { acId: '80729990', acAreaId: '', acDetail: `[${photos.join(', ')}]` };
  };
  // Five photos need two posts, three and two. The failed try made both, and the next one repeats
  // them both with the same photos, since the taps in between changed nothing.
  expect(await posts(retakePath)).toEqual([post(1, 2, 3), post(5, 4), post(1, 2, 3), post(5, 4)]);
});

test("the service's console sends, and photos taken again from its card go to the case that the police name", async () => {
  const page = await open('YcdzPlace:SetupYcdzServingMainView');
  await page.locator('.messageCard', { hasText: /取证审核结果告知\s*您提交的事故照片中有一张/ }).waitFor();
  await fill(page, { 咨询内容: '照片怎么补拍' });
  await tap(page, '发送');
  await page.getByText('照片怎么补拍').waitFor();
  // The police may know the case by another number than the message.
  const acDetail = [new AcDetail({ detailId: 2, markLabel: 2, isVerfiyPass: 2 })];
  // The answer names another case than the message and marks photo 2 as the one refused. The page
  // must offer just that tile and post to the number given here.
  const found = new RemoterespyResponseData({ acInfo: new AcInfo({ acId: '80730022' }), acDetail });
  await app.reply(RemoteResponsibilityRemoteService, 'queryRemoterespy', found);
  await go(page, /有一张看不清车牌/);
  await eventually(page, () => emptyTiles(page).allInnerTexts()).toEqual(['车辆侧后方']);
  await takePhotos(page, 1);
  await app.answer({ method: `upload.${retakePath}`, body: '{"status":"0000"}' });
  await go(page, '提交');
  expect((await posts(retakePath)).map(({ acId }) => acId)).toEqual(['80730022']);
});

test('the one-tap report dials only after a right plate; the rescue always, and remembers its number', async () => {
  const page = await open('LocationPlace:SetupAccidentReportView');
  await page.getByText(/河口区/).waitFor();
  await fill(page, { 车牌号码: '奥12345' });
  await refuses(page, '拨打电话', '请输入正确的车牌号码');
  expect(await dialled(page)).toEqual([]);
  // The first plate lacks the letter after its first character and is refused. This one has a
  // blank in front, which is allowed and is cut off before the plate is sent.
  await fill(page, { 车牌号码: ' 奥A1234' });
  await tap(page, '拨打电话');
  const phones = { phone: '13800000000', phoneNo: '13800000000' };
  await eventually(page, () => app.calls('uploadAccident')).toMatchObject([
    [
      'uploadAccident',
      { carNumber: '奥A1234', carType: '02', ...spot, location: expect.stringContaining('河口区'), ...phones },
    ],
  ]);

  await openPlace(page, 'LocationPlace:SetupRoadRescueView');
  // The number has to be in the phone's storage before the next visits, which get a useless answer
  // or none and must fall back on it.
  await eventually(page, () => page.evaluate(() => localStorage['LastRoadRescuePhoneNo.{}'])).toContain('08096122');
  await tap(page, '拨打电话');
  await go(page, '返回');
  // A dialling code counts as no answer.
  await app.reply(RoadRemoteService, 'getRoadRescuePhoneNo', '**21*122#');
  await openPlace(page, 'LocationPlace:SetupRoadRescueView');
  await eventually(page, () => app.calls('getRoadRescuePhoneNo')).toHaveLength(2);
  await tap(page, '拨打电话');
  await go(page, '返回');
  await app.answer({ method: 'RoadRemoteService.getRoadRescuePhoneNo', status: 500 });
  await openPlace(page, 'LocationPlace:SetupRoadRescueView');
  await fill(page, { 车牌号码: '' });
  await refuses(page, '拨打电话', '请输入正确的车牌号码');
  // The first is the one-tap report, the others are the rescue: with the server's number, after
  // the dialling code, and after the failed question with no plate. That last call is dialled
  // although the plate is refused, but isn't uploaded, so there are two uploads for three calls.
  expect(await dialled(page)).toEqual(['122', '08096122', '08096122', '08096122']);
  expect(await app.calls('uploadRoadRescue')).toHaveLength(2);
});

test('claim sites stand by distance, and the map calls the one that is shown', async () => {
  const page = await open('YcdzPlace:SetupYcdzServiceView');
  await go(page, '快撤理赔点');
  await eventually(page, () => page.locator('.siteRow .line').allTextContents()).toEqual([
    expect.stringMatching(/^南湖快撤理赔点29\dm$/),
    '江右快撤理赔点2Km',
    '江左快撤理赔点2Km',
    '东山快撤理赔点2Km',
    '新城快撤理赔点5Km',
  ]);
  expect(await app.calls('getClaimDetailList')).toEqual([
    ['getClaimDetailList', '13800000000', '奥A12345', '3', '8073'],
  ]);
  await go(page, /^南湖/);
  // Four pins for five sites: the site that is shown has another picture. A click on one of the
  // four changes the site, and the next number dialled is that one's.
  await eventually(page, () => page.locator('img[src*=dingwei01]').count()).toBe(4);
  await tap(page, '08085605566');
  // The event goes straight to the image, whether or not something on the map lies over it.
  await page.locator('img[src*=dingwei01]').first().dispatchEvent('click');
  await tap(page, '08085601122');
  expect(await dialled(page)).toEqual(['08085605566', '08085601122']);
  await go(page, '返回');
  await go(page, '返回');
  await place(page).toBe('SetupYcdzServiceView');
});

test('a refused position leaves the sites in their order, and is asked again slowly and only while they are shown', async () => {
  const page = await open('ClaimPlace:SetupFastClaimView', { isRefused: true });
  await page.getByRole('button', { name: '江左快撤理赔点 江左区中山路56号' }).waitFor();
  // A refusal isn't final: the position is asked for again while the sites are shown. The limit of
  // 30 keeps this slow, and five seconds after leaving the count must not have moved.
  await eventually(page, () => positionsAsked(page)).toBeGreaterThan(2);
  await go(page, '返回');
  const atEnd = await positionsAsked(page);
  expect(atEnd).toBeLessThan(30);
  await pass(page, 5000);
  expect(await positionsAsked(page)).toBe(atEnd);
});

test('claim sites, the cases and one of them are tried again by a tap when they failed to load', async () => {
  // Makes the next question of this kind fail, so it is called right before the step that asks;
  // the retry then gets the usual answer.
  const failNext = (method: string) =>
    app.answer({ method: `RemoteResponsibilityRemoteService.${method}`, status: 500 });
  await app.answer({ method: 'FastClaimRemoteService.getClaimDetailList', status: 500 });
  const page = await open('ClaimPlace:SetupFastClaimView');
  await tap(page, '重试');
  await page.getByText('南湖快撤理赔点').waitFor();
  await failNext('listRemoterespy');
  await openPlace(page, 'YcdzPlace:RemoteResponsibilityQueryView');
  await tap(page, '确定');
  await tap(page, '重试');
  await failNext('queryRemoterespy');
  await leave(page, () => page.getByText('定责完毕').first().click());
  await tap(page, '确定');
  await tap(page, '重试');
  await page.getByText('责任界定').waitFor();
});
