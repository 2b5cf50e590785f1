/*
 * Exercises what the stores do beyond plain reading and writing: merging, sorting, trimming,
 * moving entries between lists, and coping with damaged items, clashing names and a full storage.
 * The tests work through the exported functions on a stubbed storage, change items behind the
 * stores' back where needed, and look at the next load. Several results depend on what a store
 * remembers from earlier calls in the same run, so the order of saves, loads and direct changes
 * within a test matters.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Activityinfo } from '../../../src/shared/model/insurance/Activityinfo';
import { InsuranceStoreBean } from '../../../src/shared/model/insurance/InsuranceStoreBean';
import { InsureChat } from '../../../src/shared/model/insurance/InsureChat';
import { InsurePrice } from '../../../src/shared/model/insurance/InsurePrice';
import { InsurePriceReq } from '../../../src/shared/model/insurance/InsurePriceReq';
import { InsurePriceResp } from '../../../src/shared/model/insurance/InsurePriceResp';
import { Ssprecord } from '../../../src/shared/model/ssp/Ssprecord';
import { UadviseComment } from '../../../src/shared/model/UadviseComment';
import { UPushMessage } from '../../../src/shared/model/UPushMessage';
import { VideoInfo } from '../../../src/shared/model/VideoInfo';
import { HsjLastPointInfo } from '../../../src/shared/model/wzcx/HsjLastPointInfo';
import { DateUtil } from '../../../src/shared/util/DateUtil';
import { LocalETCInfos, saveLocalEtcInfos } from '../../../src/store/LocalETCInfos';
import { addInsuranceStoreItems, loadInsuranceStoreInfos } from '../../../src/store/LocalInsuranceStoreInfos';
import {
  insureMessageStore,
  LocalInsureMessageInfo,
  saveInsureMessages,
} from '../../../src/store/LocalInsureMessageInfo';
import { loadInsureusers, saveInsureusers } from '../../../src/store/LocalInsureusers';
import { LocalPushMsgInfoStore, pushMsgStore, shortenPushMsgStores } from '../../../src/store/LocalPushMsgInfoStore';
import {
  LocalServingStore,
  loadServingStore,
  ServingMsgInfo,
  saveServingStore,
} from '../../../src/store/LocalServingStore';
import { loadSsprecords, saveSsprecords } from '../../../src/store/LocalSsprecordInfo';
import { LocalUserAdviseInfo, loadUserAdviseInfo, saveUserAdviseInfo } from '../../../src/store/LocalUserAdviseInfo';
import { LocalUserWzcxInfo } from '../../../src/store/LocalUserWzcxInfo';
import { videoStore } from '../../../src/store/XcjlStoreDate';
import { stubStorage } from '../../support/memoryStorage';

const storage = stubStorage();
beforeEach(() => {
  storage.clear();
  vi.spyOn(console, 'warn').mockReturnValue();
});

test('push messages go where their status says', () => {
  const message = (pushId: number, readStauts: number, pushTime: string) =>
    new UPushMessage({ pushId, readStauts, pushTime });
  // Reads `messages` only when called, which is why it may stand above the declaration.
  const ids = () => [messages.readPushMsgs, messages.unReadPushMsgs].map((list) => list.map(({ pushId }) => pushId));
  const messages = new LocalPushMsgInfoStore({
    readPushMsgs: [message(1, 1, '2014-12-01 08:00:00'), message(2, 1, '2014-12-02 08:00:00')],
    unReadPushMsgs: [message(3, 0, '2014-12-03 08:00:00'), message(4, 0, '2014-12-05 08:00:00')],
  });

  // Status 0 means the unread list, even for message 1, which was read before. Status 2 belongs to
  // neither list, so message 2 vanishes.
  messages.merge([
    message(5, 0, '2014-12-04 08:00:00'),
    message(1, 0, '2014-12-01 08:00:00'),
    message(2, 2, '2014-12-02 08:00:00'),
  ]);
  // Sorted by push time rather than by number or arrival: message 5 of 4 December comes before
  // message 4 of 5 December.
  expect(ids()).toEqual([[], [1, 3, 5, 4]]);
  expect(messages.latest()?.pushId).toBe(4);

  // Status 1 takes both out of the unread list and puts them in the read one, again in the order
  // of time.
  messages.merge([message(4, 1, '2014-12-05 08:00:00'), message(1, 1, '2014-12-01 08:00:00')]);
  expect(ids()).toEqual([
    [1, 4],
    [3, 5],
  ]);
});

test('a service keeps the newest 200 messages of each kind, and what an earlier version has left becomes as short', async () => {
  // Both ends are included, so 1 to 500 makes 500 messages. Each is a day later than the one
  // before; days beyond the end of January run on into the following months, so the times rise
  // with the numbers.
  const messages = (from: number, to: number, readStauts: number) =>
    Array.from({ length: to - from + 1 }, (_, at) => {
      const pushTime = DateUtil.formatDateTime(new Date(Date.UTC(2020, 0, from + at)));
      return new UPushMessage({ pushId: from + at, readStauts, pushTime, pushMessage: '违法'.repeat(100) });
    });
  const items = [pushMsgStore('A', 'xcjl', 7), pushMsgStore('B', 'clwz', 8), pushMsgStore('A', 'clwz', 7)];
  const lists = () => items.map((item) => [item.loadLong()!.readPushMsgs, item.loadLong()!.unReadPushMsgs]);
  /** The first and the last one of each list. */
  const kept = () => lists().map((pair) => pair.map((list) => [list[0]?.pushId, list.at(-1)?.pushId]));
  // The unread ones are stored newest first, so trimming by position would keep the wrong end; the
  // newest have to be found by time.
  for (const item of items.slice(0, 2)) {
    item.save(
      new LocalPushMsgInfoStore({ readPushMsgs: messages(1, 500, 1), unReadPushMsgs: messages(501, 800, 0).reverse() }),
    );
  }
  // One message over the limit, to show below that shortening leaves such a small excess alone.
  items[2]!.save(new LocalPushMsgInfoStore({ readPushMsgs: messages(1, 201, 1) }));
  // On a full phone this run knows more than the storage.
  storage.capacity = Object.entries(storage.all()).join('').length;
  // The capacity is now exactly what is in use, so the one message added next can't be stored.
  const record = items[0]!.loadLong()!;
  record.unReadPushMsgs.push(...messages(801, 801, 0));
  // False tells that the write failed. The record must still be what later loads in this run
  // return, including message 801.
  expect(items[0]!.saveLong(record)).toBe(false);

  await shortenPushMsgStores(async () => {});
  const shortened = [
    [301, 500],
    [601, 800],
  ];
  // Of 500 read messages 301 to 500 stay. The first item's 301 unread ones end at 801, which was
  // never stored, so shortening has to start from what the run knows. The third item keeps its
  // 201.
  expect(kept()).toEqual([
    [shortened[0], [602, 801]],
    shortened,
    [
      [1, 201],
      [undefined, undefined],
    ],
  ]);

  // A merge does cut to 200, and it trims the read list although the new message goes to the
  // unread one.
  const last = items[2]!.loadLong()!;
  last.merge(messages(202, 202, 0));
  expect([last.readPushMsgs.length, last.unReadPushMsgs.length]).toEqual([200, 1]);
});

describe('items that are named by bare numbers', () => {
  const advice = (userId: number | null, adviseId: number | null, adviseText: string) =>
    new UadviseComment({ userId, adviseId, adviseText });

  test("another user's advice never takes the place of one's own", () => {
    // User 1 with advice 23 and user 12 with advice 3 both give the bare number 123, and with it
    // the same item name. Loading for user 1 must not return what user 12 saved there.
    const own = advice(1, 23, 'mine');
    saveUserAdviseInfo(new LocalUserAdviseInfo({ sendAdviseComments: [own] }), 'clwz', 1);
    saveUserAdviseInfo(new LocalUserAdviseInfo({ sendAdviseComments: [advice(12, 3, 'theirs')] }), 'clwz', 12);
    expect(loadUserAdviseInfo('clwz', 1)?.sendAdviseComments).toEqual([own]);
  });

  test('an advice without a number or without its item is dropped', () => {
    // The first has no number to name an item, the second loses its item `12.{}` below, so only
    // the third is left.
    const sent = [advice(1, null, 'a'), advice(1, 2, 'b'), advice(1, 3, 'c')];
    saveUserAdviseInfo(new LocalUserAdviseInfo({ sendAdviseComments: sent }), 'clwz', 1);
    storage.removeItem('12.{}');
    expect(loadUserAdviseInfo('clwz', 1)?.sendAdviseComments).toEqual([sent[2]]);
  });

  test('a long talk is read once, and again when its text has changed behind the app', () => {
    saveUserAdviseInfo(new LocalUserAdviseInfo({ sendAdviseComments: [advice(1, 2, 'b')] }), 'clwz', 1);
    const sent = () => loadUserAdviseInfo('clwz', 1)?.sendAdviseComments;
    // Taking the entry out of the returned list must not harm the next load: that one gives a new
    // list, but with the very same advice object, which shows that the text wasn't read again.
    const first = sent()!.pop();
    expect(sent()![0]).toBe(first);
    // The first key is the list's item. With a different text there, the remembered talk no longer
    // counts, and `{}` reads as empty lists.
    storage.setItem(Object.keys(storage.all())[0]!, '{}');
    expect(sent()).toEqual([]);
    storage.clear();
    expect(sent()).toBeUndefined();
  });

  test('a damaged item takes its list along', () => {
    saveUserAdviseInfo(new LocalUserAdviseInfo({ sendAdviseComments: [advice(1, 2, 'b')] }), 'clwz', 1);
    storage.setItem('12.{}', '{');
    expect(loadUserAdviseInfo('clwz', 1)).toBeNull();
    // The list's item is removed, while the damaged item itself stays where it is.
    expect(storage.all()).toEqual({ '12.{}': '{' });
  });

  test('consulting messages whose items are all gone stay as the list has them', () => {
    const message = (id: string | null) => new ServingMsgInfo({ id, content: `${id}`, createTime: new Date(1) });
    // Covers a message without an id in both lists, and '4', which has nothing but an id.
    const record = new LocalServingStore({
      clwzList: [message('1'), message('2'), message(null)],
      jszList: [message('3'), message(null), new ServingMsgInfo({ id: '4' })],
    });
    const stored = () => {
      const { clwzList, jszList } = loadServingStore(11)!;
      return [clwzList, jszList].map((list) => list.map(({ id }) => id));
    };
    saveServingStore(record, 11);
    // The list's item was written first and is skipped here. The missing id gives the name
    // `null.{}`, and '4' gets no item at all.
    expect(Object.keys(storage.all()).slice(1)).toEqual(['1.{}', '2.{}', '3.{}', 'null.{}']);
    storage.removeItem('1.{}');
    // With one of the two numbered items left, the list follows the items, and the message whose
    // item is gone disappears.
    expect(stored()).toEqual([['2'], ['3', null]]);
    saveServingStore(record, 11);
    for (const item of ['1.{}', '2.{}']) storage.removeItem(item);
    // With both numbered items gone, the copies inside the list are used instead, so the entry
    // without an id is back too.
    expect(stored()[0]).toEqual(['1', '2', null]);
  });
});

describe('mirror videos', () => {
  // A two-digit id fills the seconds of the time in the file name: 12 gives 20150812143012.
  const video = (id: number, file = `/v/201508121430${id}_1.mp4`) => new VideoInfo({ id, sourcePath: file });
  const ids = () => videoStore.load('abc')?.map(({ id }) => id);

  test('stay in the order in which they came or changed', () => {
    expect(ids()).toBeUndefined();
    videoStore.add([video(12), video(11)], 'abc');
    // Video 12 is known already and keeps its place; only 13 is added at the end.
    videoStore.add([video(13), video(12)], 'abc');
    expect(ids()).toEqual([12, 11, 13]);
    // An update moves the video to the end, giving 11, 13, 12. After the deletion of 11, an update
    // to it must not bring it back.
    videoStore.update(video(12), { downloadStatus: '1' }, 'abc');
    videoStore.delete(video(11), 'abc');
    videoStore.update(video(11), { downloadStatus: '1' }, 'abc');
    expect(ids()).toEqual([13, 12]);
    expect(videoStore.load('abc')?.[1].downloadStatus).toBe('1');
  });

  test.each([
    ['/v/20150812143005_1.mp4', '2015-08-12 14:30:05'],
    ['/v/20150812143005.mp4', '2015-08-12 14:30:05'],
    ['20150812.mp4', '2015-08-12'],
    [null, ''],
  ])('the file %s tells the time %j', (sourcePath, uploadTime) => {
    // The time is taken from the digits of the file name. Eight digits give a date alone, and no
    // path gives an empty text rather than null.
    videoStore.add([new VideoInfo({ id: 1, sourcePath })], 'abc');
    expect(videoStore.load('abc')?.[0].uploadTime).toBe(uploadTime);
  });

  test('a recording of the same number, or a full phone, hides no video', () => {
    videoStore.save([video(11)], 'abc');
    // Recordings use the same kind of name, so `11.{}` may hold something else. The path there
    // differs, and the video has to come from the list.
    storage.setItem('11.{}', '{"id":11,"sourcePath":"/other.mp4"}');
    expect(videoStore.load('abc')).toEqual([video(11)]);

    videoStore.save([video(11)], 'abc');
    const list = Object.entries(storage.all())[0].join('').length;
    // Leaves 150 characters beyond the list's item. However little of the update fits, the load
    // must return the new 60-character path and not the older state.
    storage.capacity = list + 150;
    const downloaded = new VideoInfo({ ...video(11), localSourcePath: 'x'.repeat(60) });
    videoStore.update(video(11), downloaded, 'abc');
    expect(videoStore.load('abc')).toEqual([downloaded]);
  });
});

describe('insurance items', () => {
  // `day` goes straight into `new Date`, so 1 to 3 are milliseconds that serve only to give an
  // order.
  const promotion = (id: string, day: number, title: string) =>
    new InsuranceStoreBean({
      id,
      type: 'Preferential',
      createTime: new Date(day),
      activityInfo: new Activityinfo({ title, updateTime: new Date(day) }),
    });
  // Undefined stands for no list at all, null inside the array for an entry without its promotion.
  const titles = (userId: number) =>
    loadInsuranceStoreInfos(userId)?.list.map(({ activityInfo }) => activityInfo?.title ?? null);

  test('are sorted in, and replaced when they come again', () => {
    addInsuranceStoreItems([promotion('5', 3, 'c'), promotion('6', 1, 'a')], 11);
    // Promotion 7 with time 2 is sorted in between, and the second 5 replaces the first, so 'c'
    // becomes 'C' without a fourth entry.
    addInsuranceStoreItems([promotion('7', 2, 'b'), promotion('5', 3, 'C')], 11);
    expect(titles(11)).toEqual(['a', 'b', 'C']);
    expect(loadInsuranceStoreInfos(11)?.newestTime()).toEqual(new Date(3));
  });

  test("another user's promotion never takes the place of one's own", () => {
    // User 1 with item 15 and user 11 with item 5 would both read 115 if simply joined. The
    // underscore in the name keeps them apart as `1_15` and `11_5`.
    addInsuranceStoreItems([promotion('15', 1, 'mine')], 1);
    addInsuranceStoreItems([promotion('5', 1, 'theirs')], 11);
    expect(titles(1)).toEqual(['mine']);
  });

  test('are found under the names of earlier versions', () => {
    storage.setItem('11LocalInsuranceStoreInfos.{"list":[]}', '{"list":[{"id":"5","type":"AutoInsurance"}]}');
    // The name without the underscore has to be found as well, or quotes stored under it would be
    // lost.
    storage.setItem('115AutoInsurance.{"type":"InsurePriceInfo"}', '{"totalMoney":950.5}');
    const [{ insurePrice }] = loadInsuranceStoreInfos(11)!.list;
    // The text has no type, so the field is null; `InsurePriceInfo` stands only in the key and
    // isn't taken from there.
    expect(insurePrice).toEqual(new InsurePrice({ totalMoney: 950.5, type: null }));
  });

  test('a damaged promotion makes the list count as missing once', () => {
    addInsuranceStoreItems([promotion('5', 1, 'a')], 11);
    storage.setItem('11_5Preferential.{}', '{');
    // The first load fails as a whole, the second finds the list again with its entry but without
    // the promotion, so one bad item can't block the list for good.
    expect(titles(11)).toBeUndefined();
    expect(titles(11)).toEqual([null]);
  });
});

describe('the chat with an account manager', () => {
  const chat = (id: string | null, updateTime: string | null, values: Partial<InsureChat> = {}) =>
    new InsureChat({ id, updateTime, toUid: 11, ...values });

  test('what comes stands below in its own order, once each, with what it shows of quotes and requests', () => {
    const record = new LocalInsureMessageInfo({ insureChats: [chat('b', '2'), chat(null, '5')] });
    const quote = new InsurePriceResp({ items: 'i', mark: 'm', totalMoney: '9', carNo: 'c' });
    const request = new InsurePriceReq({ carNo: 'd', carOwner: 'o', carOwnersex: 's' });
    // 'b' and the message without an id are there already, and 'c' comes twice, so only 'a' and
    // 'c' are added. They are sorted among themselves but stay below the older ones, even though
    // 'a' has the earliest time.
    record.append([
      chat('c', '3', { chattype: '3', insurePriceResp: quote }),
      chat('b', '2'),
      chat(null, '5'),
      chat('a', '1', { chattype: '2', insurePriceReq: request, toUid: 7 }),
      chat('c', '3'),
    ]);
    // The place in the list decides, not the greatest time: 'c' with '3' is the last one sent to
    // 11, although '5' stands further up. Without a match the result is null.
    expect(record.lastIncomingTime(11)).toBe('3');
    expect(record.lastIncomingTime(12)).toBeNull();

    insureMessageStore(11, 7).save(record);
    // The nested quote and request aren't stored. Their fields are copied into the chat itself,
    // which is what a message shows after loading.
    expect(insureMessageStore(11, 7).load()?.insureChats).toEqual([
      chat('b', '2'),
      chat(null, '5'),
      chat('a', '1', { chattype: '2', toUid: 7, carNo: 'd', carOwner: 'o', carOwnersex: 's' }),
      chat('c', '3', { chattype: '3', items: 'i', mark: 'm', totalMoney: '9', carNo: 'c' }),
    ]);
  });

  test('of two unsent messages that say the same, the one that has arrived moves', () => {
    const [lost, arrived] = [1, 2].map(() => chat(null, '1', { contents: 'hello' }));
    const record = new LocalInsureMessageInfo({ unsendInsureChats: [lost, arrived] });
    // Both chats have equal contents, so the one to move has to be found by identity; a comparison
    // of values would pick `lost`.
    record.markSent(arrived!);
    expect(record.unsendInsureChats[0]).toBe(lost);
    expect(record.insureChats[0]).toBe(arrived);
  });

  test('a message that is marked twice neither doubles nor takes another one along', () => {
    const [a, b] = [chat(null, '1', { contents: 'a' }), chat(null, '2', { contents: 'b' })];
    const record = new LocalInsureMessageInfo({ unsendInsureChats: [a, b] });
    record.markSent(a);
    // The chat is no longer among the unsent ones. A search that finds nothing yields -1, and
    // `splice(-1, 1)` would remove the last entry, here 'b'.
    record.markSent(a);
    expect([record.insureChats, record.unsendInsureChats]).toEqual([[a], [b]]);
  });

  test('in a full storage the oldest sent picture makes room for what is unsent', () => {
    const picture = (time: string) => chat(null, time, { mediaInfo: `data:${'x'.repeat(1000)}` });
    const record = new LocalInsureMessageInfo({
      insureChats: [picture('1'), picture('2')],
      unsendInsureChats: [picture('3')],
    });
    // Bound before the spy replaces the method; the mock would otherwise call itself without end.
    const setItem = storage.setItem.bind(storage);
    const full = vi.spyOn(storage, 'setItem').mockImplementation((key, text) => {
      // A picture takes a little over 1000 characters, so three exceed the limit and two fit.
      if (text.length > 3000) throw new DOMException('full', 'QuotaExceededError');
      setItem(key, text);
    });
    saveInsureMessages(record, 11, 7);
    full.mockRestore();
    const { insureChats, unsendInsureChats } = insureMessageStore(11, 7).load()!;
    // The oldest sent message loses its picture but stays in the talk, and the unsent one keeps
    // everything.
    expect([...insureChats, ...unsendInsureChats]).toEqual([chat(null, '1'), picture('2'), picture('3')]);
    // Only the stored copy was cut. The record in memory, which the running app goes on using,
    // still has the picture.
    expect(record.insureChats[0]).toEqual(picture('1'));
  });
});

test("the pictures of a chat don't fill the storage", () => {
  const picture = (id: string) => new InsureChat({ id, mediaInfo: `data:${'x'.repeat(400_000)}` });
  // Three pictures come to 1.2 million characters. The oldest one is left out and the other two,
  // 800,000 together, stay.
  saveInsureMessages(new LocalInsureMessageInfo({ insureChats: [picture('1'), picture('2'), picture('3')] }), 11, 7);
  const kept = insureMessageStore(11, 7).load()!.insureChats;
  expect(kept.map(({ mediaInfo }) => mediaInfo !== null)).toEqual([false, true, true]);
});

test('in a full storage a run goes on with the whole talk', () => {
  // No write succeeds at all, so the load below can only be answered from what the run remembers.
  const full = vi.spyOn(storage, 'setItem').mockImplementation((key) => {
    throw new DOMException(key, 'QuotaExceededError');
  });
  const sent = [new UadviseComment({ userId: 1, adviseId: 2, adviseText: 'a' })];
  saveUserAdviseInfo(new LocalUserAdviseInfo({ sendAdviseComments: sent }), 'clwz', 1);
  expect(loadUserAdviseInfo('clwz', 1)?.sendAdviseComments).toEqual(sent);
  full.mockRestore();
  // Once storage works again, an empty talk has to replace the remembered one, or the old advice
  // would come back.
  saveUserAdviseInfo(new LocalUserAdviseInfo(), 'clwz', 1);
  expect(loadUserAdviseInfo('clwz', 1)?.sendAdviseComments).toEqual([]);
});

test('reports are shown to the user who made them', () => {
  saveSsprecords([new Ssprecord({ id: 901 })], 11);
  expect(loadSsprecords(12)).toBeNull();
  expect(loadSsprecords(11)).toEqual([new Ssprecord({ id: 901 })]);

  // As an earlier version has left them.
  storage.removeItem('LocalSsprecordOwner.{}');
  // With the owner's item gone nobody is known to have made the reports, so another user mustn't
  // see them.
  expect(loadSsprecords(12)).toBeNull();

  storage.capacity = 150;
  // Too long for the capacity, so the new report can't be stored. User 12 then gets null, and not
  // report 901, which user 11 made.
  saveSsprecords([new Ssprecord({ id: 902, rname: 'x'.repeat(100) })], 12);
  expect(loadSsprecords(12)).toBeNull();
});

test('empty lists of notices and of managers', () => {
  saveLocalEtcInfos(new LocalETCInfos(), 11);
  // An empty list of notices leaves no item behind.
  expect(storage.all()).toEqual({});
  saveInsureusers([]);
  // An empty list of managers reads like a missing one, so callers need to handle null alone.
  expect(loadInsureusers()).toBeNull();
});

test('the vehicle keeps its last ten positions', () => {
  const positions = new LocalUserWzcxInfo();
  // The eleventh position pushes out the first, so 2 to 11 remain and the newest is at index 9.
  for (let n = 1; n <= 11; n++) positions.add(new HsjLastPointInfo({ summary: `${n}` }));
  expect(positions.hsjLastPointInfos).toHaveLength(10);
  expect(positions.hsjLastPointInfos[9].summary).toBe('11');
});
