/*
 * Draws two pictures of a smart mirror, one showing a serial number and one asking for an
 * activation code. Both scenes hand their own text to mirror, which puts it on top of the same
 * device, and lay the result over a pale background.
 */
import { dark, mirrorShape, paper, path, rect, red, stroke, text } from '../parts.mjs';

export const icons = `
phone
photo
star
unlink
`;

export const pictures = `
sample/mirror-serial.svg                319x215 scene      -       mirrorSerial
sample/mirror-code.svg                  319x215 scene      -       mirrorActivation
`;

/**
 * The content must come last to lie on the dark glass, which spans x 40 to 280 and y 60 to 130.
 * Its middle is x = 160, the position the centred texts use.
 */
const mirror = (content) =>
  rect(148, 14, 22, 34, '#76828c', 5) + path(mirrorShape, dark) + rect(40, 60, 240, 70, '#0d1a24', 10) + content;

export const scenes = {
  mirrorSerial: ({ w, h }) =>
    rect(0, 0, w, h, '#dcf0fa') +
    mirror(
      text(160, 88, 13, 'Movra 智能后视镜', paper) + text(160, 114, 14, '序列号 2015030812345678', '#ffd36b', 700),
    ) +
    stroke('M160 186V158M148 170 160 158 172 170', red, 5),
  // The device moves down by 28, so its glass covers y 88 to 158. Seven boxes, 24 wide and 32
  // apart, run from x = 52 to 268, leaving 12 free at both ends of the glass. Only k = 0 to 2 show
  // a digit, 1 to 3, as if the code were half typed.
  mirrorActivation: ({ w, h }) =>
    rect(0, 0, w, h, '#dcf0fa') +
    `<g transform="translate(0 28)">${mirror(
      text(160, 84, 13, '请输入激活码', paper) +
        [0, 1, 2, 3, 4, 5, 6]
          .map(
            (k) =>
              rect(52 + k * 32, 94, 24, 28, '#22384a', 4) +
              text(64 + k * 32, 114, 16, k < 3 ? k + 1 : '', '#ffd36b', 700),
          )
          .join(''),
    )}</g>`,
};
