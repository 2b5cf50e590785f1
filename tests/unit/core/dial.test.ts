import { expect, test, vi } from 'vitest';

const make = vi.hoisted(() => vi.fn(() => ({ show() {} })));
vi.mock('../../../src/client/core/ui/dialog/Toast', () => ({ Toast: { make } }));
const { dial } = await import('../../../src/client/core/ui/dial');

test('only telephone numbers are dialled: a code could divert the calls', () => {
  const callPhoneNo = vi.fn();
  vi.stubGlobal('NativeProxy', { callPhoneNo });
  const numbers = ['122', '080-8012 3456', '+86 13800000000'];
  const others = ['**21*13800000000#', '*#06#', '122,1', '12+2', ''];
  for (const number of [...numbers, ...others]) dial(number);
  expect(callPhoneNo.mock.calls.flat()).toEqual(numbers);
  expect(make).toHaveBeenCalledTimes(others.length);
});
