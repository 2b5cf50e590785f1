import { afterEach, expect, test, vi } from 'vitest';
import { MySession } from '../../../src/client/core/MySession';
import { QueryProgress } from '../../../src/client/violations/QueryProgress';
import { refusalOf } from '../../../src/client/violations/refusalOf';
import { textsOfRecord } from '../../../src/client/violations/violationTexts';
import { TraffRecordV2 } from '../../../src/shared/model/TraffRecordsV2';
import { UserStatus, UUser } from '../../../src/shared/model/UUser';

const [vehicle, licence, study] = ['0', '1', '3'];

afterEach(() => {
  vi.useRealTimers();
  MySession.loginUser = null;
});

test.each([
  ['1', '5000', '6', vehicle, null],
  ['2', '20001', '12', vehicle, null],
  ['3', '5000', '0', vehicle, '不支持办理?'],
  ['4', '5000', '0', licence, '不支持办理?'],
  ['5', '0', '0', vehicle, null],
  ['5', '0', '2', vehicle, '不支持办理?'],
  ['2', '20000', '3', study, null],
  ['2', '20001', '3', study, '金额大于200，不支持减分办理'],
  ['2', '20001', '4', study, '超过3分，不支持减分办理'],
  ['2', '5000', '0', study, '不扣分，不支持减分办理'],
  ['2', '5000', '', study, null],
  ['1', '5000', '4', study, '现场单交通违法，不支持减分办理'],
  ['3', '20001', '4', study, '不支持办理?'],
])('kind %s, %s fen, %s points in panel %s: %s', (wflx, fkje, wfjfs, panel, refusal) => {
  expect(refusalOf(new TraffRecordV2({ wflx, fkje, wfjfs }), panel)).toBe(refusal);
});

test('points without a fine are charged to whom the police know by name', () => {
  MySession.loginUser = new UUser({ status: UserStatus.实名.code });
  expect(refusalOf(new TraffRecordV2({ wflx: '5', fkje: '0', wfjfs: '2' }), vehicle)).toBeNull();
});

test.each([
  ['a capture', { wflx: '2' }, vehicle, false, '扣3分', ['地点:', '行为:', '采集机关:']],
  ['a decision', { wflx: '1' }, vehicle, false, '滞纳金￥-', ['决定书号:', '车牌:', '地点:', '行为:', '发现机关:']],
  [
    'a decided capture',
    { wflx: '2', jdsbh: '8' },
    vehicle,
    true,
    '滞纳金￥-',
    ['决定书号:', '车牌:', '地点:', '行为:', '采集机关:'],
  ],
  [
    'the first of a licence',
    { wflx: '4' },
    licence,
    true,
    '滞纳金￥-',
    ['决定书号:', '车牌:', '地点:', '行为:', '发现机关:'],
  ],
  [
    'another of a licence',
    { wflx: '4' },
    licence,
    false,
    '滞纳金￥-',
    ['决定书号:', '车牌:', '地点:', '行为:', '采集机关:'],
  ],
])('%s tells what belongs to it', (_, kind, panel, isFirst, charge, captions) => {
  const record = new TraffRecordV2({
    wfjfs: '3',
    fkje: '20000',
    znj: ' ',
    wfxw: '1039',
    wfsj: '2015-03-08 14:25:00',
    ...kind,
  });
  const texts = textsOfRecord(record, panel, isFirst);
  expect(texts).toMatchObject({ fine: '罚￥200', charge, time: '15-03-08 14:25', summary: '(1039)-' });
  expect(texts.details.map(([caption]) => caption)).toEqual(captions);
});

test.each([
  [3_050, 710],
  [60_000, 10],
])('an answer after %i ms shows %i ms later', async (asked, later) => {
  vi.useFakeTimers();
  const progress = new QueryProgress(() => {});
  vi.advanceTimersByTime(asked);
  const shown = vi.fn();
  progress.finish().then(shown);
  await vi.advanceTimersByTimeAsync(later - 1);
  expect(shown).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(shown).toHaveBeenCalled();
});
