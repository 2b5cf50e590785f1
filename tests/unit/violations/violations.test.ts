/*
 * Checks which violations can't be handled and why, how a record is worded for the screen, and how
 * long the progress display holds back an answer. Refusals depend on the logged-in user as well as
 * on the record, so the user is cleared after each test along with the fake clock.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { MySession } from '../../../src/client/core/MySession';
import { QueryProgress } from '../../../src/client/violations/QueryProgress';
import { refusalOf, studyRefusalOf } from '../../../src/client/violations/refusalOf';
import { textsOfRecord } from '../../../src/client/violations/violationTexts';
import { UserStatus } from '../../../src/shared/_enum/UserStatus';
import { TraffRecordV2 } from '../../../src/shared/model/TraffRecordsV2';
import { UUser } from '../../../src/shared/model/UUser';

afterEach(() => {
  vi.useRealTimers();
  MySession.loginUser = null;
});

test.each([
  ['1', '5000', '6', refusalOf, null],
  ['2', '20001', '12', refusalOf, null],
  ['3', '5000', '0', refusalOf, '不支持办理?'],
  ['4', '5000', '0', refusalOf, '不支持办理?'],
  ['5', '0', '0', refusalOf, null],
  ['5', '0', '2', refusalOf, '不支持办理?'],
  ['2', '20000', '3', studyRefusalOf, null],
  ['2', '20001', '3', studyRefusalOf, '金额大于200，不支持减分办理'],
  ['2', '20001', '4', studyRefusalOf, '超过3分，不支持减分办理'],
  ['2', '5000', '0', studyRefusalOf, '不扣分，不支持减分办理'],
  ['2', '5000', '', studyRefusalOf, null],
  ['1', '5000', '4', studyRefusalOf, '现场单交通违法，不支持减分办理'],
  ['3', '20001', '4', studyRefusalOf, '不支持办理?'],
])('kind %s, %s fen, %s points, by %o: %s', (wflx, fkje, wfjfs, reasonOf, refusal) => {
  // One reason is given even where several apply: with 20001 fen and 4 points the points win over
  // the amount, and for kind 3 the general refusal wins over both. The limits themselves still
  // pass: 20000 fen and 3 points.
  expect(reasonOf(new TraffRecordV2({ wflx, fkje, wfjfs }))).toBe(refusal);
});

test('points without a fine are charged to whom the police know by name', () => {
  // The same record is refused in the table above, where nobody is logged in.
  MySession.loginUser = new UUser({ status: UserStatus.实名.code });
  expect(refusalOf(new TraffRecordV2({ wflx: '5', fkje: '0', wfjfs: '2' }))).toBeNull();
});

test.each([
  ['a capture', { wflx: '2' }, false, false, '扣3分', ['地点:', '行为:', '采集机关:']],
  ['a decision', { wflx: '1' }, false, false, '滞纳金￥-', ['决定书号:', '车牌:', '地点:', '行为:', '发现机关:']],
  [
    'a decided capture',
    { wflx: '2', jdsbh: '8' },
    false,
    true,
    '滞纳金￥-',
    ['决定书号:', '车牌:', '地点:', '行为:', '采集机关:'],
  ],
  [
    'the first of a licence',
    { wflx: '4' },
    true,
    true,
    '滞纳金￥-',
    ['决定书号:', '车牌:', '地点:', '行为:', '发现机关:'],
  ],
  [
    'another of a licence',
    { wflx: '4' },
    true,
    false,
    '滞纳金￥-',
    ['决定书号:', '车牌:', '地点:', '行为:', '采集机关:'],
  ],
])('%s tells what belongs to it', (_, kind, isLicence, isFirst, charge, captions) => {
  // The kind is spread last so that it can add to or override the common fields. The blank late
  // fee must read as a dash.
  const record = new TraffRecordV2({
    wfjfs: '3',
    fkje: '20000',
    znj: ' ',
    wfxw: '1039',
    wfsj: '2015-03-08 14:25:00',
    ...kind,
  });
  const texts = textsOfRecord(record, isLicence, isFirst);
  expect(texts).toMatchObject({ fine: '罚￥200', charge, time: '15-03-08 14:25', summary: '(1039)-' });
  // Captions are compared in order, since the last one names a different office for the first
  // decision of a licence than for the others.
  expect(texts.details.map(([caption]) => caption)).toEqual(captions);
});

test.each([
  [3_050, 710],
  [60_000, 10],
])('an answer after %i ms shows %i ms later', async (asked, later) => {
  // The fake clock has to be in place before the progress is created, because the waiting time
  // runs from there.
  vi.useFakeTimers();
  const progress = new QueryProgress(() => {});
  vi.advanceTimersByTime(asked);
  const shown = vi.fn();
  // Not awaited, since the promise can't settle until the clock is moved on.
  progress.finish().then(shown);
  // Stopping one millisecond early pins the moment: 3050 + 710 = 3760 ms after the start in the
  // first case.
  await vi.advanceTimersByTimeAsync(later - 1);
  expect(shown).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(shown).toHaveBeenCalled();
});
