/*
 * Covers the way from typed yuan to whole fen or a message, and how long stored outlets are
 * usable.
 */
import { expect, test, vi } from 'vitest';
import { readTopUp } from '../../../src/client/etc/amounts';
import { MoneyUtil } from '../../../src/shared/util/MoneyUtil';
import { EtcYywd, loadOutlets, saveOutlets } from '../../../src/store/EtcYywdInfo';
import { stubStorage } from '../../support/memoryStorage';

const [empty, wrong, small] = ['请输入金额', '请输入正确的金额', '单次充值金额不能小于200'];

// Reading the fen and accepting the top-up are separate steps: 0200 is 20000 fen but no proper
// top-up. The largest accepted amount is 2147483647 fen, the highest signed 32-bit number; one fen
// more is still converted, then refused.
test.each<[typed: string, fen: number | null, topUp: number | string]>([
  ['200', 20000, 20000],
  ['200.', 20000, 20000],
  ['200.5', 20050, 20050],
  // Times 100, each of these falls short of its whole number.
  ['256.03', 25603, 25603],
  ['19.99', 1999, small],
  ['0.29', 29, wrong],
  ['199.99', 19999, small],
  ['0200', 20000, wrong],
  ['1.005', null, wrong],
  ['1e3', null, wrong],
  ['-1', null, wrong],
  [' 5', null, wrong],
  ['', null, empty],
  ['  ', null, empty],
  ['21474836.47', 2147483647, 2147483647],
  ['21474836.48', 2147483648, wrong],
])('the typed yuan %j are %j fen, and as a top-up %j', (typed, fen, topUp) => {
  expect([MoneyUtil.yuanToFen(typed), readTopUp(typed)]).toEqual([fen, topUp]);
});

test('the outlets serve for exactly a day, and an empty list not at all', () => {
  const storage = stubStorage();
  const now = 1418868000000;
  vi.useFakeTimers({ now });
  const outlets = [new EtcYywd({ type: 'a', problem: 'b', answer: 'c' })];
  saveOutlets(outlets);
  expect(storage.getItem('EtcYywdInfo.{"list":[]}')).toBe(
    `{"lastModified":"${now}","list":[{"type":"a","problem":"b","answer":"c"}]}`,
  );
  // At exactly 86,400,000 ms the list is still returned, one millisecond later it isn't.
  vi.setSystemTime(now + 86_400_000);
  expect(loadOutlets()).toEqual(outlets);
  vi.setSystemTime(now + 86_400_001);
  expect(loadOutlets()).toBeNull();
  // Saved at the present time, so it is the emptiness and not the age that gives null.
  saveOutlets([]);
  expect(loadOutlets()).toBeNull();
});
