/*
 * Draws three sample photos of a parked car: from the front, close on the plate and from behind.
 * The front and rear views lay a no-stopping sign and then the car over a street, while the close
 * view needs only a grey ground and a much larger car.
 */
import { at, blue, carEnd, circle, rect, red, street, stroke } from '../parts.mjs';

export const icons = `
map-pin
photo
`;

export const pictures = `
sample/parked-front.svg                 320x200 scene      -       parkedFront
sample/parked-plate.svg                 320x200 scene      -       parkedPlate
sample/parked-rear.svg                  320x200 scene      -       parkedRear
`;

/**
 * x, y is the centre of the disc, not the foot of the pole. The pole comes first so that the disc
 * hides its top. The red ring covers radii 11 to 15, and the cross reaches about 12.7 from the
 * centre, so its ends meet the ring.
 */
const sign = (x, y) =>
  rect(x - 2, y, 4, 70, '#76828c') +
  circle(x, y, 17, '#fff') +
  circle(x, y, 15, blue) +
  `<circle cx="${x}" cy="${y}" r="13" fill="none" stroke="${red}" stroke-width="4"/>` +
  stroke(`M${x - 9} ${y - 9}l18 18M${x + 9} ${y - 9}l-18 18`, red, 4);

export const scenes = {
  parkedFront: ({ w, h }) => street(w, h) + sign(w * 0.84, h * 0.3) + at(w * 0.18, h * 0.3, 1.45, carEnd('#2b9ddd')),
  // At a scale of 4, the shift of -200, -205 brings the point 50, 51.25 of the car's own drawing
  // to the middle of the picture; the parts of the car beyond the frame are cut off.
  parkedPlate: ({ w, h }) => rect(0, 0, w, h, '#8b959e') + at(w / 2 - 200, h / 2 - 205, 4, carEnd('#2b9ddd')),
  // The second argument gives the lamps a red colour, which turns the same car shape into a rear
  // view. The sign stands on the left here, so the car starts further right.
  parkedRear: ({ w, h }) =>
    street(w, h) + sign(w * 0.14, h * 0.3) + at(w * 0.34, h * 0.3, 1.45, carEnd('#2b9ddd', '#e8605c')),
};
