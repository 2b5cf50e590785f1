/*
 * Checks where the direction of travel changes: 45, 135, 225 and 315 still belong to the quarter
 * that ends there.
 */
import { expect, test } from 'vitest';
import { headingToDirection } from '../../../src/shared/model/UploadRequest';

test('a heading is told as a direction of travel', () => {
  const directions = [0, 45, 46, 135, 136, 225, 226, 315, 316].map(headingToDirection);
  expect(directions.join(' ')).toBe('由南向北 由南向北 由西向东 由西向东 由北向南 由北向南 由东向西 由东向西 由南向北');
});
