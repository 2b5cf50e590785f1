/*
 * Runs the sample city's server on a local port and calls it over real HTTP through the client's
 * own sending code. A test gets one or more phones, each with its own cookie, and plays a user's
 * steps: logging in, paying, proving a number, activating a mirror. The server is created once and
 * keeps its state from test to test, so the order matters, and a new test must not use up a fine,
 * login or device that a later one needs. Directions posted to the server can replace its answers
 * for a while.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { createSampleServer } from '../../../sample/server';
import { MobileConstants_ } from '../../../src/settings';
import { MapPoint } from '../../../src/shared/model/cb/MapPoint';
import { JszRequest } from '../../../src/shared/model/JszRequest';
import { MobilePayRequest } from '../../../src/shared/model/pay/MobilePayRequest';
import type { MobilePayResponse } from '../../../src/shared/model/pay/MobilePayResponse';
import { MobilePayResultRequest } from '../../../src/shared/model/pay/MobilePayResultRequest';
import { QuerySurveilRequest } from '../../../src/shared/model/QuerySurveilRequest';
import type { QuerySurveilResponseV2 } from '../../../src/shared/model/QuerySurveilResponseV2';
import { RoadRequestData } from '../../../src/shared/model/RoadRequestData';
import { RemoterespyRequestData } from '../../../src/shared/model/remoterespy/RemoterespyRequestData';
import type { UPushMessage } from '../../../src/shared/model/UPushMessage';
import type { UUser } from '../../../src/shared/model/UUser';
import type { WfxwDetailInfo } from '../../../src/shared/model/WfxwDetailInfo';
import { StatusFailure } from '../../../src/shared/rpc/failures';
import { Md5Util } from '../../../src/shared/rpc/Md5Util';
import { RequestSigner } from '../../../src/shared/rpc/RequestSigner';
import { callRemote } from '../../../src/shared/rpc/send';
import type { services } from '../../../src/shared/rpc/services';

type Entry = keyof typeof services;
/**
 * Kept before any stub is set: the phones replace the global fetch and pass their requests on to
 * this one.
 */
const realFetch = globalThis.fetch;
const password = Md5Util.md5Hex('abc123').toUpperCase();
const phoneNo = '13800000000';
const ownCar = new QuerySurveilRequest({ hphm: '奥A12345', hpzl: '02', clsbdh: '076312', enter: true });
const ownLicence = new JszRequest({ jszh: '807301198906142318', dabh: '807300186402' });

/**
 * The last argument answers 404 for a request that the sample server passes on. The constant serve
 * is declared below, but is first read when a request comes in.
 */
const server = createServer((request, response) => void serve(request, response, () => response.writeHead(404).end()));
const serve = createSampleServer();
let base = '';

beforeAll(async () => {
  // Port 0 lets the system pick a free one, so the base address is known only once the server
  // listens.
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  base = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
});
afterAll(() => void server.close());

/** Each phone keeps a cookie of its own. */
function newPhone() {
  let cookie = '';
  return (entry: Entry, name: string, ...args: unknown[]) => {
    // Set anew for each call, so that the calling phone's cookie is sent. There is only one global
    // fetch, so calls of different phones are awaited one after the other.
    vi.stubGlobal('fetch', async (address: string, options: RequestInit) => {
      const response = await realFetch(address, { ...options, headers: { ...options.headers, cookie } });
      // Keeps just the name and value, without attributes such as the path; a response that sets
      // no cookie leaves the old one in place.
      cookie = response.headers.get('set-cookie')?.split(';')[0] ?? cookie;
      return response;
    });
    return callRemote(entry, name, args, { base, clientVersion: '3.9.5 499', trailer: 'Android 3.9.5' });
  };
}

/**
 * The record type demands a row for each entry, so a new service doesn't compile without one.
 * Answers are partial: { length: 9 } checks only how many elements there are.
 */
const calls: Record<Entry, [method: string, args: unknown[], answer: unknown]> = {
  accident: ['getInsuranceCompany', ['8073'], expect.arrayContaining([expect.objectContaining({ name: '人保财险' })])],
  allnews: ['getServiceNewsCards', ['2020-01-01 00:00:00', false, '8073', 'jtzx'], { length: 2 }],
  analyse: ['queryHighOccurAddress', ['闯红灯'], { length: 9 }],
  clnj: ['getInspectionSites', [], expect.arrayContaining([expect.objectContaining({ area: 'Tolvern' })])],
  compt: ['loadCarBrandCity', ['奥B'], { name: 'Tolvern市' }],
  etc: ['queryVsEtcInfo', ['奥A12345', '02', '076312'], { summary: { amountC: 8600 } }],
  fastclaim: ['getClaimDetailList', [phoneNo, '奥A12345', '3', '8073'], { length: 5 }],
  hljs: ['loadAzdInfo', ['AZ1002'], { name: '江右服务网点', result: 0 }],
  insurance: ['getInsureUserInfo', [10001], { org: { name: '人保财险江左服务部' } }],
  knowledge: ['queryProblem', ['手续费', '8073'], [{ type: '交易问题' }]],
  mobilepay: ['getPayResult', [new MobilePayResultRequest({ orderNo: 'x' })], { code: 'L-P02' }],
  preorder: ['judgePreOrder', [phoneNo, '奥A6K88B'], { Preordermoney: 9900 }],
  road: ['getLocation', [[new MapPoint({ lng: 114.305, lat: 30.592 })]], [{ city: 'Vessa市', district: '江左区' }]],
  route: ['getRoadPicAndVideoV2', ['10.73.0.10', '0', 'pic'], new Map([['10.73.0.10&0', '/road/camera?src=010']])],
  rrespy: ['queryRemoterespy', [new RemoterespyRequestData({ acId: '80730021' })], { acInfo: { acStatus: '21' } }],
  ruwrg: ['loadRuwMsg', [10001, phoneNo, '奥A12345'], { serialNo: '866301040070018' }],
  ssp: ['getRoadDetails', [new RoadRequestData({ keyword: '中山' }), '8073'], [{ name: '中山路' }]],
  traff: ['queryWfdm', ['1625'], { wfjfs: 6, fkje: 200 }],
  user: ['login', [phoneNo, 'WRONG', null], { code: 'L-W01' }],
  version: ['getCityName', ['8000'], 'Orvel省'],
  xcjl: ['getVideoDownUrl', [1, 3300], '/road/film?src=3300'],
};

test.each(Object.entries(calls))('%s answers', async (entry, [method, args, answer]) => {
  // A refusal becomes the value to compare, so a row can also name the code of one.
  const got = await newPhone()(entry as Entry, method, ...args).catch((refusal: unknown) => refusal);
  // A text has to be equal as a whole, as toMatchObject compares only objects.
  if (typeof answer === 'string') expect(got).toBe(answer);
  else expect(got).toMatchObject(answer as object);
});

test('a call with a wrong signature is refused', async () => {
  vi.spyOn(console, 'error').mockReturnValueOnce();
  // Replaces one signature only, and the sender's comes first, as the call is signed before the
  // server gets to see it.
  vi.spyOn(RequestSigner, 'signature').mockReturnValueOnce('0'.repeat(32));
  const refusal = await newPhone()('user', 'getCurrentDate').catch((failure: unknown) => failure);
  expect(refusal).toEqual(new StatusFailure(400, 'Error: The signature is wrong'));
});

test('a login lasts until the user logs in on another phone', async () => {
  const [phone, otherPhone] = [newPhone(), newPhone()];
  await phone('user', 'login', '13800000001', password, null);
  expect(await phone('user', 'current')).toMatchObject({ nickname: '小满' });
  expect(await otherPhone('user', 'current')).toBeNull();
  // Without a login, current answers null, but a call for the user's own data is refused with
  // M-11. The first phone gets M-12 below, because its login was ended by another.
  await expect(otherPhone('user', 'getUserBusiness', 0)).rejects.toMatchObject({ code: 'M-11' });
  await otherPhone('user', 'login', '13800000001', password, null);
  await expect(phone('user', 'current')).rejects.toMatchObject({ code: 'M-12' });
});

test('a paid fine leaves the list and stays in the history; its points go to the driver', async () => {
  const phone = newPhone();
  await phone('user', 'login', phoneNo, password, null);
  // Both helpers ask the server again each time, so that the state before and after the payment
  // can be compared.
  const list = async () => ((await phone('traff', 'queryTraffsV2', ownCar)) as QuerySurveilResponseV2).traffRecords!;
  const points = async () => ((await phone('traff', 'queryJsz', ownLicence)) as { ljjf: number }).ljjf;
  const before = { fines: await list(), points: await points() };
  const fine = before.fines.find(({ wfxw }) => wfxw === '1625')!;

  // The amount is in hundredths: the table of fines gives 200 for code 1625, hence 20000. The same
  // row has 6 points, the number expected on the licence afterwards.
  const request = new MobilePayRequest({
    bizName: '车辆违法',
    productCode: 'TRAFF_ORVS_P_SURVEIL',
    cashAmount: 20000,
    extParams: new Map(Object.entries({ Xh: fine.xh, Jszh: ownLicence.jszh })),
  });
  const { orderNo } = (await phone('mobilepay', 'doPay', request)) as MobilePayResponse;
  // The order alone settles nothing here; the result is asked for with the outcome that the
  // payment reported.
  const outcome = new MobilePayResultRequest({ orderNo, callbackResult: 'success' });
  expect(await phone('mobilepay', 'getPayResult', outcome)).toMatchObject({ orderStatus: 0, amount: 20000 });

  // The rest of the list must stay as it was, in content and order.
  expect(await list()).toEqual(before.fines.filter(({ xh }) => xh !== fine.xh));
  expect(await points()).toBe(before.points + 6);
  const history = await phone('analyse', 'queryWfxwDetailByHphm', '奥A12345', '02', null);
  expect((history as Map<string, WfxwDetailInfo[]>).get('闯红灯')).toContainEqual(
    expect.objectContaining({ number: fine.xh }),
  );
  // Key 0 picks the first entry, so the newest order has to be at the top.
  expect(await phone('user', 'getUserBusiness', 0)).toMatchObject({ 0: { orderNo, status: '00' } });
});

test('a test decides how calls end, and reads what was called', async () => {
  const phone = newPhone();
  const method = 'VersionRemoteService.getCityName';
  const direct = (direction: object) =>
    realFetch(`${base}sample/answers`, { method: 'POST', body: JSON.stringify({ method, ...direction }) });
  // Forgets the calls of earlier tests, as the list read at the end must hold these five and no
  // others.
  await realFetch(`${base}sample/calls`, { method: 'DELETE' });
  await direct({ code: 'M-99', times: 2 });
  await direct({ status: 503 });
  await direct({ body: '//OK[1,["x"],0,7]' });
  const answers = [];
  // The directions are used up in the order in which they were posted: two refusals, one status
  // 503, one given reply. The fifth call finds none left and gets the city's real answer.
  for (let call = 0; call < 5; call++) {
    // A refusal carries a code and a failed status has none, so one expression covers both.
    answers.push(await phone('version', 'getCityName', '8000').catch(({ code, status }) => code ?? status));
  }
  expect(answers).toEqual(['M-99', 'M-99', 503, 'x', 'Orvel省']);
  const called = await (await realFetch(`${base}sample/calls`)).json();
  // Calls that a direction answered are recorded like the others.
  expect(called).toEqual(Array(5).fill({ service: 'VersionRemoteService', method: 'getCityName', args: ['8000'] }));
});

test('a direction whose reply is no text is refused, and the server goes on', async () => {
  const direction = { method: 'VersionRemoteService.getCityName', body: { city: 'x' } };
  const refusal = await realFetch(`${base}sample/answers`, { method: 'POST', body: JSON.stringify(direction) });
  expect(refusal.status).toBe(400);
  // The proper answer shows that the refused direction wasn't kept for the next call.
  expect(await newPhone()('version', 'getCityName', '8000')).toBe('Orvel省');
});

test('an SMS code has the four digits that the boxes take, and ends with its fifth wrong try; 1357 always works', async () => {
  const phone = newPhone();
  // The server runs in this process and prints the code instead of sending it, so the spy can read
  // it from the log.
  const printed = vi.spyOn(console, 'log').mockReturnValueOnce();
  await phone('traff', 'getVerificationCode', '13900000000', 'REGISTER');
  const [, sent] = /验证码是(\d+)/.exec(printed.mock.lastCall![0])!;
  expect(sent).toHaveLength(4);
  const passed: string[] = [];
  // The texts 135790, empty, a and b are four wrong tries, after which the sent code still passes.
  // Passing doesn't set the count back, so c is the fifth and ends the code: the next try with it
  // fails, while 1357 goes on working.
  for (const code of [sent!, '1357', '135790', '', 'a', 'b', sent!, 'c', sent!, '1357']) {
    await phone('user', 'checkCode', '13900000000', code).then(
      () => passed.push(code),
      () => passed.push('-'),
    );
  }
  expect(passed).toEqual([sent, '1357', '-', '-', '-', '-', sent, '-', '-', '1357']);
});

test("an SMS of the user's own sets the password of its number, on the phone that has sent it", async () => {
  const [phone, otherPhone] = [newPhone(), newPhone()];
  // YZSJ stands where a typed code would be; it counts only if the message was announced for this
  // number on this phone. The two refusals below change one of these each.
  const reset = (on: typeof phone, number: string) => on('user', 'resetpw', number, password, 'YZSJ');
  await phone('traff', 'getYMSmsUplinkByPhoneNo', '13800000001', 'RETRIEVE');
  await expect(reset(otherPhone, '13800000001')).rejects.toMatchObject({ code: 'M-02' });
  await expect(reset(phone, phoneNo)).rejects.toMatchObject({ code: 'M-02' });
  expect(await reset(phone, '13800000001')).toMatchObject({ nickname: '小满' });
});

test('a number has to be proved before it gets an account or gives way to another, and a new password ends a login elsewhere', async () => {
  const [phone, otherPhone] = [newPhone(), newPhone()];
  const [first, second] = ['13900000001', '13900000002'];
  const register = () => phone('user', 'register', first, password, '', '');
  // Refused until the number has been checked on this phone, which the next step does.
  await expect(register()).rejects.toMatchObject({ code: 'M-02' });
  await phone('user', 'checkCode', first, '1357');
  await register();
  await phone('user', 'unLogin');

  const { userId } = (await phone('user', 'login', first, password, null)) as UUser;
  const change = () => phone('user', 'modifyPhoneNo', String(userId), first, second, '1357');
  // The check made before registering no longer counts here: the old number must be proved again,
  // although the code for the new one is right.
  await expect(change()).rejects.toMatchObject({ code: 'M-02' });
  await phone('user', 'checkCode', first, '1357');
  // The answer to the first one may get lost.
  for (let time = 0; time < 2; time++) expect(await change()).toMatchObject({ phoneNo: second });

  // The reset happens on the other phone, yet it ends the login on the first.
  await otherPhone('user', 'resetpw', second, password, '1357');
  await expect(phone('user', 'current')).rejects.toMatchObject({ code: 'M-12' });
});

test('without money only a free fine is settled', async () => {
  const phone = newPhone();
  await phone('user', 'login', phoneNo, password, null);
  const { traffRecords } = (await phone('traff', 'queryTraffsV2', ownCar)) as QuerySurveilResponseV2;
  // Orders a product and then tries to finish it without a payment, giving either 'settled' or the
  // code of the refusal.
  const settle = async (productCode: string, fine = '', cashAmount = 0) => {
    const { xh } = traffRecords!.find(({ wfxw }) => wfxw === fine)!;
    // The same parameters go with both product codes, so only code, fine and amount differ between
    // the tries.
    const extParams = new Map(Object.entries({ Xh: xh, Jszh: ownLicence.jszh, PhoneNo: phoneNo, Hphm: '奥A6K88B' }));
    const request = new MobilePayRequest({ productCode, cashAmount, extParams });
    const order = await phone('mobilepay', 'doPay', request);
    return phone('mobilepay', 'withoutPayAnddoBusiness', request, order).then(
      () => 'settled',
      ({ code }) => code,
    );
  };
  // The tries run one after the other, and their order matters. The first names an amount, so
  // money is due. The second names none, but its product isn't free. Only the third settles fine
  // 1351, which the refused second try must have left open.
  expect([
    await settle('TRAFF_ORVS_P_SURVEIL', '1039', 15000),
    await settle(MobileConstants_.preorderPayCode, '1351'),
    await settle('TRAFF_ORVS_P_SURVEIL', '1351'),
  ]).toEqual(['L-P01', 'L-P01', 'settled']);
});

test("a mirror's records go to users who have activated it, not to whoever knows the car", async () => {
  const [owner, wife] = [newPhone(), newPhone()];
  // For each user, the number of videos and either the last place or the code of its refusal;
  // owner first, then wife.
  const records = async () => {
    const seen = [];
    for (const phone of [owner, wife]) {
      const videos = (await phone('xcjl', 'getVideoInfos', null, null, '奥A12345', null, false)) as unknown[];
      const place = await phone('hljs', 'hsjLastPoint', null, '奥A12345', '02').catch(({ code }) => code);
      seen.push([videos.length, place]);
    }
    return seen;
  };
  const all = [10, expect.objectContaining({ gpsLat: expect.any(String) })];
  const none = [0, 'M-16'];
  await owner('user', 'login', phoneNo, password, null);
  await wife('user', 'login', '13800000002', password, null);
  // From here on she has the car in her list, which must not be enough: activating with the
  // owner's code, unbinding and deleting a video all fail, and the records stay as they were.
  await wife('traff', 'addUserVeh', new QuerySurveilRequest({ ...ownCar, enter: false }));
  await expect(wife('hljs', 'getActiveCode', '10003', 'MV59904')).rejects.toMatchObject({ code: 'L-C11' });
  expect(await wife('hljs', 'HljsUnbundingNewV2', '10003', '奥A12345', '02')).toMatchObject({ result: -1 });
  expect(await wife('xcjl', 'delVideo', 3300)).toBe(-1);
  expect(await records()).toEqual([all, none]);
  // With an activation of her own she sees the same records as the owner.
  await wife('hljs', 'hsjActiveV2', '10003', 'MOVRA-1');
  expect(await records()).toEqual([all, all]);
  // Unbinding the device takes the records from both, not only from the one who asked.
  await owner('hljs', 'HljsUnbunding', '10001', '4419360');
  expect(await records()).toEqual([none, none]);
  // The code that she was refused works for the owner, and it brings back his view only: her
  // activation doesn't revive with it.
  await owner('hljs', 'getActiveCode', '10001', 'MV59904');
  expect(await records()).toEqual([all, none]);
});

test('a reminder that was read comes with the next login, and paging goes on behind it', async () => {
  const phone = newPhone();
  const idsOf = (messages: UPushMessage[]) => messages.map(({ pushId }) => pushId);
  await phone('user', 'login', phoneNo, password, null);
  await phone('user', 'updateMessageReadStatus', ['9100'], 1);
  // Logging in again stands for a new start of the app, which must get the read reminder handed
  // back.
  const { readMessages } = (await phone('user', 'login', phoneNo, password, null)) as UUser;
  const held = readMessages!.filter(({ groupId }) => groupId === 2);
  // The number of messages held is where paging starts: 1 skips 9100, and the five after it begin
  // with 8100.
  const older = (await phone('user', 'getPushMessage', held.length, 5, 1, 2)) as UPushMessage[];
  expect([idsOf(held), idsOf(older)]).toEqual([[9100], [8100, 8099, 8098, 8097, 8096]]);
});

// Both ends of a range count, so 0-1 is two bytes, written here as the slice 0 to 2. An end beyond
// the film is cut to its length, and a start beyond it gives the whole film with status 200. The
// film must thus be longer than 100 bytes and shorter than a billion.
test.each([
  ['bytes=0-1', 206, [0, 2]],
  ['bytes=100-', 206, [100]],
  [`bytes=100-${1e9}`, 206, [100]],
  [`bytes=${1e9}-`, 200, [0]],
])('of a film %s is answered with %i and those bytes', async (range, status, [first, end]) => {
  const load = async (headers = {}) => {
    const response = await realFetch(`${base}road/film`, { headers });
    return { response, body: Buffer.from(await response.arrayBuffer()) };
  };
  // Loaded without a range first, as the measure for the part.
  const whole = (await load()).body;
  const { response, body } = await load({ range });
  // Without an end the slice runs to the last byte.
  const part = whole.subarray(first, end);
  expect([response.status, body.equals(part)]).toEqual([status, true]);
  // The header names the last byte itself, not the one after it: for the first range 0 + 2 - 1 =
  // 1. A complete answer has no such header, which reads as null.
  const told = status === 206 ? `bytes ${first}-${first! + part.length - 1}/${whole.length}` : null;
  expect(response.headers.get('content-range')).toBe(told);
});
