/*
 * Drives the road map page in a browser and checks which report forms reach the server, and when.
 * The tests share one app, whose recorded calls are read back through forms(), while a page is
 * opened anew for each test. Phone functions, lookups and server answers are replaced from the
 * test before the step that uses them, because the page picks them up at that moment. Messages and
 * markers on the screen tell when a report has ended, and the forms are compared after that.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { photo } from '../../sample/data/files';
import { useApp } from '../support/app';
import { drive, marker, openRoadMap, tapMarker } from '../support/roadMap';
import { comeToRest, eventually, leave, pass, pressBack, tap, told } from '../support/steps';

const app = useApp();
const path = 'lnvjmobile/uploaddata';
/**
 * A recorded call is an array with the method first and the posted fields second, so the first
 * element is dropped. Calls that were answered with a failure are in the list as well, which the
 * tunnel test relies on when it compares two attempts.
 */
const forms = async () => (await app.calls(path)).map(([, fields]) => fields as Record<string, string>);
const failed = '网络不给力，请检查您的网络';

/**
 * Presses the talk button and returns with the mouse button still down, so the caller must end the
 * press with page.mouse.up(). The hover comes first because mouse.down() acts wherever the pointer
 * happens to be.
 */
async function talk(page: Page, ms: number): Promise<void> {
  await tap(page, '上报路况');
  await page.getByText('按住说话').hover();
  await page.mouse.down();
  await pass(page, ms);
}

test('a photo report is posted with its exact fields, stands on the map and marks the drive', async () => {
  const page = await openRoadMap(app, 'Drive');
  const picture = photo('crash-rear');
  await drive(page, 11);
  await tap(page, 'Stand');
  // The function runs in the browser and can't see the test's variables, so the picture goes in as
  // an argument. The replacement must be in place before the tap on 违停, which takes the photo.
  await page.evaluate((jpeg) => void Object.assign(phoneShell!, { getPicture: async () => jpeg }), picture);
  await tap(page, '上报路况');
  await tap(page, '违停');
  await page.getByText('已记录当前位置').waitFor();
  await tap(page, '立即发布');
  await page.getByText('+5').waitFor();
  // Comparing entries instead of an object also checks the order of the fields, and fails on an
  // extra one.
  expect(Object.entries((await forms())[0])).toEqual([
    ['name', expect.stringMatching(/^江左区(中山|人民)路$/)],
    ['type', '4'],
    ['eventtime', expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/)],
    ['eventcontent', expect.stringMatching(/^由(西向东|南向北)$/)],
    ['lng', expect.stringMatching(/^114\.30\d+$/)],
    ['lat', expect.stringMatching(/^30\.59\d+$/)],
    ['province', 'Orvel省'],
    ['city', 'Vessa市'],
    ['district', '江左区'],
    ['datasource', 'Lunvik'],
    ['remark', ''],
    ['picture', picture],
  ]);
  await tapMarker(page, 'weitingB');
  await page.getByText('上报违停').waitFor();
  await page.getByAltText('照片').waitFor();
  await tap(page, '关闭');
  await tap(page, 'Drive');
  await drive(page, 10);
  // The upload of the drive is looked for after the map has been left, and polled for, since it
  // may arrive later than the change of screen. Its packed event carries type 4, the same type as
  // the form above.
  await leave(page, () => pressBack(page));
  await eventually(page, () => app.calls('uploadMyRoadLine')).toMatchObject([
    [expect.anything(), { packedEvents: expect.stringContaining('type:4,') }],
  ]);
});

test('a report without an address is not sent, and can be sent again', async () => {
  const page = await openRoadMap(app);
  await tap(page, '上报路况');
  await tap(page, '施工');
  // Because of times: 1 just the first lookup is cut off. The second tap on 直接报料 gets its address,
  // so two taps must add up to one form.
  await page.route('**/geocoder?*', (route) => route.abort(), { times: 1 });
  await tap(page, '直接报料');
  await told(page).toEqual([failed]);
  await tap(page, '确定');
  await tap(page, '直接报料');
  await marker(page, 'shigongB').waitFor();
  // An empty rest proves that the first attempt posted nothing. The picture is undefined because a
  // report sent directly has no such field.
  const [form, ...others] = await forms();
  expect([form.type, form.picture, others]).toEqual(['0', undefined, []]);
});

test('a report whose card is closed while its place is looked up is taken back', async () => {
  const page = await openRoadMap(app);
  // The empty function gives the variable a value for the type checker. A promise runs its
  // executor at once, so answer is already the real resolver when the route below is set.
  let answer = () => {};
  const asked = new Promise<void>((onAnswer) => {
    answer = onAnswer;
  });
  // Holds the first lookup until answer() is called and then passes it on to the usual handling.
  // The second report is not held.
  await page.route('**/geocoder?*', (route) => asked.then(() => route.fallback()), { times: 1 });
  const report = async () => {
    await tap(page, '上报路况');
    await tap(page, '拥堵');
    await tap(page, '直接报料');
  };
  await report();
  await pressBack(page);
  await tap(page, '关闭');
  // The lookup may finish only now that the card is closed. Coming to rest afterwards gives a
  // wrongly continued report time to post, without which the empty list would prove little.
  answer();
  await comeToRest(page);
  expect(await forms()).toEqual([]);
  // The same report once more shows that the withdrawn one blocks nothing. A length of 1 also
  // rules out that the first was posted late.
  await report();
  await marker(page, 'yongduB').waitFor();
  expect(await forms()).toHaveLength(1);
});

test('a voice is sent when the finger lifts; only the file of a press that fails is deleted', async () => {
  const page = await openRoadMap(app);
  // The handle keeps the log inside the page, where the replaced phone functions go on writing to
  // it. Recordings are numbered: the first start returns "file 1" and its stop "sound 1", so a
  // file's name can be told from its content.
  const done = await page.evaluateHandle(() => {
    const log: string[] = [];
    let files = 0;
    const stopRecord = () => {
      log.push('stop');
      return `sound ${files}`;
    };
    Object.assign(NativeProxy!, {
      startRecord: () => `file ${++files}`,
      stopRecord,
      delFile: (file: string) => log.push(file),
    });
    return log;
  });
  // Reading empties the log, so a result covers just what happened since the previous reading.
  const heard = () => done.evaluate((log) => log.splice(0));

  // After 20 seconds the recording has been stopped although the finger is still down, yet no form
  // has been posted. Sending waits for the mouse.up() below.
  await talk(page, 20_000);
  expect([await heard(), await forms()]).toEqual([['stop'], []]);
  await page.mouse.up();
  await page.getByText('信息已收集至交管部门').waitFor();
  // The form carries what stopRecord returned, "sound 1", while the record in the local storage
  // keeps the name from startRecord, "file 1".
  expect(await forms()).toMatchObject([{ type: '7', eventcontent: '', picture: 'sound 1' }]);
  expect(await page.evaluate(() => localStorage['MyUploadSoundRecord.{"list":[]}'])).toContain('"picture":"file 1"');

  await tap(page, '上报路况');
  // A tap presses and lifts at once, which is too short for a recording. The first voice was sent
  // and its record still names "file 1", so this failed press must not delete that file.
  await tap(page, '按住说话');
  await told(page).toEqual(['录音时间太短']);
  expect(await heard()).not.toContain('file 1');

  await app.answer({ method: `upload.${path}`, body: '{"code":"1"}' });
  await talk(page, 2500);
  await page.mouse.up();
  await told(page).toEqual([failed]);
  // The name is "file 2" if the short tap never got as far as startRecord, and "file 3" if it did.
  // Either way the recording is stopped before its file is deleted.
  expect(await heard()).toEqual(['stop', expect.stringMatching(/^file [23]$/)]);
});

test('a phone without a microphone says so', async () => {
  const page = await openRoadMap(app);
  await page.evaluate(() => {
    // Without startRecord the shell's startRecording is what remains, and that one rejects.
    delete NativeProxy!.startRecord;
    Object.assign(phoneShell!, { startRecording: () => Promise.reject(new Error('No microphone')) });
  });
  await talk(page, 500);
  await page.mouse.up();
  await told(page).toEqual(['无法录音，请检查麦克风权限']);
  expect([await page.getByText('按住说话').count(), await forms()]).toEqual([1, []]);
});

test('the photo of a parked car waits for the way out of a tunnel and for a good fix, and outlasts a failure with its place', async () => {
  const page = await openRoadMap(app, 'Tunnel');
  // Sends the click straight to the sample's button, without Playwright's check that nothing
  // covers it, so it also works while a card is open.
  const key = (name: string) => page.locator(`.sample-drive [name=${name}]`).dispatchEvent('click');
  await page.evaluate((jpeg) => void Object.assign(phoneShell!, { getPicture: async () => jpeg }), photo('crash-rear'));
  await tap(page, '上报路况');
  await tap(page, '违停');
  await page.getByText('正在获取当前位置').waitFor();
  await drive(page, 60);
  await page.evaluate(() => {
    // A position with an accuracy of 800 m is too coarse: the card must go on waiting after it.
    // Its latitude of 30.7 would also show up in the form, where 30.59 is expected.
    const fix = { longitude: 114.4, latitude: 30.7, accuracy: 800 };
    Object.assign(phoneShell!, { getPosition: async () => fix });
  });
  await drive(page, 10);
  await page.getByText('正在获取当前位置').waitFor();
  await key('refuse');
  await page.getByText('您不允许地理定位').waitFor();
  await key('stand');
  await page.getByText('已记录当前位置').waitFor();
  await app.answer({ method: `upload.${path}`, status: 502 });
  await tap(page, '立即发布');
  await told(page).toEqual([failed]);
  await tap(page, '确定');
  // By now the user has driven on.
  await key('drive');
  await drive(page, 100);
  await tap(page, '立即发布');
  await page.getByText('+5').waitFor();
  const [first, ...again] = await forms();
  expect(first).toMatchObject({ type: '4', lat: expect.stringMatching(/^30\.59/), picture: photo('crash-rear') });
  // The second attempt must repeat the time, the address and the coordinates of the first,
  // although the car has moved in between. The direction in eventcontent may differ.
  expect(again).toEqual([{ ...first, eventcontent: expect.any(String) }]);
});

test('a voice is not sent from where the user was twenty minutes ago', async () => {
  const page = await openRoadMap(app);
  await tap(page, 'Tunnel');
  // Moves the clock on by 1,200,000 ms without firing timers, so the last position grows old while
  // no new one comes from the tunnel.
  await page.clock.setSystemTime(Date.now() + 20 * 60_000);
  await talk(page, 2500);
  await page.mouse.up();
  await told(page).toEqual(['定位超时，请稍后再试']);
  expect(await forms()).toEqual([]);
});

test('a card that stays open while the car goes on reports the place of its photo', async () => {
  const page = await openRoadMap(app);
  const key = (name: string) => page.locator(`.sample-drive [name=${name}]`).dispatchEvent('click');
  await page.evaluate((jpeg) => void Object.assign(phoneShell!, { getPicture: async () => jpeg }), photo('crash-rear'));
  await tap(page, '上报路况');
  await tap(page, '拥堵');
  await page.getByText('已记录当前位置').waitFor();
  await key('drive');
  await drive(page, 100);
  await key('stand');
  // The card noted a position before the drive, but the photo is taken here. 600 m north is about
  // 0.0054 of a degree of latitude, enough to tell the two places apart.
  await tap(page, '拍照报料');
  await tap(page, '立即发布');
  await page.getByText('+5').waitFor();
  // 600 m north of the start.
  expect(Number((await forms())[0].lat)).toBeGreaterThan(30.597);
});
