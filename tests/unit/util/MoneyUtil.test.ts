/*
 * Checks how amounts in fen and yuan are written, and which typed amounts are accepted.
 */
import { expect, it } from 'vitest';
import { MoneyUtil } from '../../../src/shared/util/MoneyUtil';

// Halves round away from zero: 122.50 becomes 123 and -1.50 becomes -2. What rounds to zero loses
// its minus sign.
it.each([
  ['0', '0.00', '0'],
  ['5', '0.05', '0'],
  ['50', '0.50', '1'],
  ['12345', '123.45', '123'],
  ['12250', '122.50', '123'],
  ['-150', '-1.50', '-2'],
  ['-0.4', '0.00', '0'],
  ['100.5', '1.01', '1'],
  // Past what a number holds exactly.
  ['900719925474099349', '9007199254740993.49', '9007199254740993'],
])('%s fen are %s yuan, in whole yuan %s', (fen, yuan, wholeYuan) => {
  expect(MoneyUtil.formatFenAsYuan(fen)).toBe(yuan);
  expect(MoneyUtil.formatFenAsWholeYuan(fen)).toBe(wholeYuan);
});

it.each(['', '-', 'abc', '1,000', '1 '])('"%s" is no amount of fen', (text) => {
  // Nothing is trimmed, so even a trailing space throws.
  expect(() => MoneyUtil.formatFenAsYuan(text)).toThrow();
});

it.each([
  [0.125, '0.13'],
  [-0.125, '-0.13'],
  [-0.001, '0.00'],
  [1234567.5, '1234567.50'],
])('%d yuan are written %s', (yuan, text) => {
  expect(MoneyUtil.formatYuan(yuan)).toBe(text);
});

it('takes typed amounts of at least one yuan', () => {
  const typed = ['200', '200.5', '200.', '12345678901.25', '', '0', '0.5', '012', '1,000', '123456789012', '1.234'];
  // The method is passed unbound, so it must work without its object. Eleven digits may stand
  // before the point, two after it.
  expect(typed.filter(MoneyUtil.isValidAmount)).toEqual(['200', '200.5', '200.', '12345678901.25']);
});
