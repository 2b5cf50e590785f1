/*
 * Gives `dial` numbers and other texts: the numbers must reach `NativeProxy` in order and
 * unchanged, and each other text must bring up a toast instead.
 */
import { expect, test, vi } from 'vitest';

const make = vi.hoisted(() => vi.fn(() => ({ show() {} })));
vi.mock('../../../src/client/core/ui/dialog/Toast', () => ({ Toast: { make } }));
const { dial } = await import('../../../src/client/core/ui/dial');

test('numbers are dialled as they were written, but no code: it could divert the calls', () => {
  const callPhoneNo = vi.fn();
  vi.stubGlobal('NativeProxy', { callPhoneNo });
  const numbers = ['122', '080-8012 3456', '+86 13800000000', '(080)80123456/57', '80123456、80123457转8', '０８０'];
  // Full-width signs and percent escapes are refused like the plain codes, and so is an empty
  // text.
  const others = ['**21*13800000000#', '*#06#', '＊＊21＊138＃', '%2A%2A21%2A138%23', '见公告', ''];
  for (const number of [...numbers, ...others]) dial(number);
  expect(callPhoneNo.mock.calls.flat()).toEqual(numbers);
  expect(make).toHaveBeenCalledTimes(others.length);
});
