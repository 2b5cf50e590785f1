/*
 * Checks where a photo lies on a 360 × 640 screen around a square frame that spans 100 to 260
 * across and 240 to 400 down.
 */
import { expect, test } from 'vitest';
import { Crop } from '../../../src/client/user/profile/Crop';

const cropOf = (width: number, height: number) => new Crop({ width, height }, { width: 360, height: 640 });
const box = ({ left, top, width, height }: Crop) => [left, top, width, height];

test.for([
  [100, 80, [80, 240, 200, 160]],
  [4000, 3000, [0, 185, 360, 270]],
  [201, 301, [79, 169, 201, 301]],
  // A strip is larger than the screen rather than smaller than the frame.
  [1280, 147, [-516, 240, 1393, 160]],
  [49, 49, [100, 240, 160, 160]],
] as const)('a photo of %i × %i opens in the middle and covers the frame', ([width, height, expected]) => {
  // 100 × 80 is doubled until its height fills the 160 of the frame; 4000 × 3000 shrinks to the
  // screen's width.
  expect(box(cropOf(width, height))).toEqual(expected);
});

test('neither moving nor pinching uncovers the frame', () => {
  const crop = cropOf(100, 80);
  crop.move(50, 50);
  expect(box(crop)).toEqual([100, 240, 200, 160]);
  crop.move(-500, -500);
  // The photo stops at 60, where its right edge, 60 + 200, meets the frame's.
  expect(box(crop)).toEqual([60, 240, 200, 160]);
  crop.pinch(200);
  expect(box(crop)).toEqual([10, 200, 300, 240]);
  crop.pinch(-1000);
  expect(box(crop)).toEqual([60, 240, 200, 160]);
});
