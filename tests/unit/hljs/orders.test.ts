/*
 * Checks what an order's row says and which step it offers, and how the answer about bindings is
 * spread over the orders.
 */
import { expect, test } from 'vitest';
import { checkedRows, nextStepOf, stateText } from '../../../src/client/hljs/orders';
import { OrderDetail } from '../../../src/shared/model/hljs/OrderDetail';
import { UnbundResp } from '../../../src/shared/model/hljs/UnbundResp';

const buyer = { userId: 7, phoneNo: '13800000000' };

// An order under another user id still counts as the buyer's when the phone number matches. The
// binding can outweigh the order's own state: activationState 02 reads 已激活 with 604, but with 603
// it falls back to the activation code.
test.for<[Partial<OrderDetail>, string | null, string, string | null]>([
  [{}, null, '已购买', 'install'],
  [{ userId: 8, phone: '13800000000', state: '00' }, null, '已购买', 'install'],
  [{ userId: 8, phone: '13900000000' }, '603', '已获得激活码', 'foreign'],
  [{ orderFlag: true }, null, '已购买', 'register'],
  [{ state: '01', activationState: '00' }, null, '已安装', 'register'],
  [{ state: '01', activationState: '01' }, '604', '已获得激活码', 'code'],
  [{ state: '01', activationState: '02' }, '604', '已激活', 'activated'],
  [{ state: '01', activationState: '02' }, '603', '已获得激活码', 'code'],
  [{ state: '01', activationState: '09' }, null, '已安装', null],
])('the order %j with the binding %s reads %s and leads to %s', ([values, binding, text, step]) => {
  const row = { order: new OrderDetail({ userId: 7, ...values }), binding };
  expect([stateText(row), nextStepOf(row, buyer)]).toEqual([text, step]);
});

test.for([
  [0, [null, '603', null], false],
  [-1, [null], true],
  [5, [null, null, null], false],
] as const)('a check with the result %s gives the bindings %j', ([result, bindings, hasFailed]) => {
  const orders = [null, '11', '22'].map((deviceKey) => new OrderDetail({ deviceKey }));
  // The map knows 11 alone. Result 5 ignores it without counting as failed, while -1 fails and
  // leaves one row of the three.
  const checked = checkedRows(orders, new UnbundResp({ result, data: new Map([['11', '603']]) }));
  expect([checked.rows.map(({ binding }) => binding), checked.hasFailed]).toEqual([bindings, hasFailed]);
});
