/*
 * Checks how a record's type and typename give a text, a colour and a detail. For types 2, 3 and 5
 * the text ends at the first comma; type 1 keeps it whole. "不通过" makes it red even where "审核通过"
 * stands before it.
 */
import { expect, it } from 'vitest';
import { Ssprecord } from '../../../src/shared/model/ssp/Ssprecord';

it.each([
  ['1', '待审核', { text: '待审核', colour: '#c9a100', detail: null }],
  ['3', '不通过，照片模糊，请重拍', { text: '不通过', colour: '#d90000', detail: '照片模糊' }],
  ['5', '审核通过，', { text: '审核通过', colour: '#00811b', detail: '奖励10元' }],
  ['1', '审核通过，已奖励', { text: '审核通过，已奖励', colour: '#00811b', detail: null }],
  ['2', '审核不通过', { text: '审核不通过', colour: '#d90000', detail: null }],
  ['2', '审核通过后不通过，重复', { text: '审核通过后不通过', colour: '#d90000', detail: '重复' }],
  ['2', '已受理', { text: '已受理', colour: undefined, detail: null }],
])('type %s, "%s"', (type, typename, state) => {
  expect(new Ssprecord({ type, typename, offer: '奖励10元' }).state()).toEqual(state);
});
