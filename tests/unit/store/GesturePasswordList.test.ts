/*
 * Checks the stored list of gesture patterns, one entry per phone number, starting from a record
 * already in storage. The exact text is compared, so field order and entry order count as part of
 * the format.
 */
import { expect, test } from 'vitest';
import {
  findGesturePassword,
  removeGesturePassword,
  saveGesturePassword,
} from '../../../src/store/GesturePasswordList';
import { stubStorage } from '../../support/memoryStorage';

const storage = stubStorage();
const [one, other] = ['13800000000', '13800000002'];

test('each account has one pattern, the newest, and keeps it when another one goes', () => {
  storage.setItem(
    'GesturePasswordList.{"gesturePasswordList":[]}',
    `{"lastModified":"1420041600000","gesturePasswordList":[{"showGesturePassword":true,"phoneNo":"${one}","gesturePassword":["0","1","2","5"]}]}`,
  );
  saveGesturePassword(other, ['0', '3', '6', '7']);
  // Replaces the stored pattern of this account: the old entry goes and the new one is appended,
  // which puts the other account first. The record's lastModified stays as it was.
  saveGesturePassword(one, ['8', '4', '0', '1']);
  expect(Object.values(storage.all())).toEqual([
    `{"lastModified":"1420041600000","gesturePasswordList":[` +
      `{"showGesturePassword":true,"phoneNo":"${other}","gesturePassword":["0","3","6","7"]},` +
      `{"showGesturePassword":true,"phoneNo":"${one}","gesturePassword":["8","4","0","1"]}]}`,
  ]);

  removeGesturePassword(one);
  expect(findGesturePassword(one)).toBeUndefined();
  expect(findGesturePassword(other)?.gesturePassword).toEqual(['0', '3', '6', '7']);
});
