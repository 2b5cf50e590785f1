/*
 * Checks the sums owed for violations, by vehicle and by licence, and the texts for the kinds of
 * violation. Amounts arrive as strings, possibly blank or null.
 */
import { expect, test } from 'vitest';
import { QueryViolationResponse } from '../../../src/shared/model/QueryViolationResponse';
import { TraffRecord, WflxEnum } from '../../../src/shared/model/TraffRecords';
import { TraffRecordV2, totalsOf } from '../../../src/shared/model/TraffRecordsV2';

test('a vehicle owes all fines, late fees of decisions only, and points of captures only', () => {
  // A filled xh marks a capture: its 3 points count, its late fee 999 doesn't. The blank xh makes
  // the third a decision, so its 6 points are left out and its late fee is added: (20000 + 15050 +
  // 500) / 100 = 355.5.
  const records = [
    new TraffRecordV2({ xh: '420100123', wfjfs: '3', fkje: '20000', znj: '999' }),
    new TraffRecordV2({ xh: '420100124', wfjfs: ' ', fkje: null }),
    new TraffRecordV2({ xh: ' ', wfjfs: '6', fkje: '15050', znj: '500' }),
    new TraffRecordV2({ fkje: '', znj: '' }),
  ];
  expect(totalsOf(records)).toEqual({ points: 3, amount: 355.5 });
});

test('a licence owes all fines and late fees, added as numbers', () => {
  const rows = [new TraffRecord({ fkje: '20000', znj: '500' }), new TraffRecord({ fkje: '100', znj: null })];
  // This total isn't divided by 100: 20000 + 500 + 100 = 20600. Joined as strings, the values
  // would give a far larger number.
  expect(new QueryViolationResponse({ traffRecords: rows }).total()).toBe(20600);
  expect(new QueryViolationResponse().total()).toBe(0);
});

test.each([
  ['1', '已处罚的违法事实'],
  ['5', '非现场违法事实'],
  ['9', '9'],
  [null, null],
])('the kind %s is shown as %s', (code, shown) => {
  // A code without a text is shown as it is, and null stays null.
  expect(WflxEnum.getTextByCode(code)).toBe(shown);
});
