/*
 * Turns the server's text for a shared trip into an object, and draws that object on the map.
 * readTrip only splits the text and reads the flags and the car's position; the other points stay
 * text until drawTrip reads them, and one that can't be read is left out. Each drawing replaces
 * the one before, so the caller can repeat both steps at each refresh.
 */
import './drawTrip.css';
import { type GeoMap, type Icon, mapLibrary, type Pixel, type Point } from '../../src/platform/map';
import { readPoint } from './shareMap';

const icon = (name: string, width: number, height: number, x: number, y: number): Icon => ({
  image: `../images/${name}.png`,
  width,
  height,
  anchor: { x, y },
});
const startIcon = icon('xclk/qi', 28, 28, 12, 30);
const endIcon = icon('xclk/zhong', 28, 28, 12, 30);
const hereIcon = icon('mapcontrol/mylocation01', 17, 18, 8, 10);
/** By the code of the event's type. */
const eventIcons = new Map(
  ['shigongA', 'gzh', 'shiguA', 'ydA', 'weiting01', 'xianxing', 'tufa01'].map((name, code) => [
    String(code),
    icon(`xclk/${name}`, 33, 35, 28, 35),
  ]),
);

/** Fields stand between "@", their items between "~", an item's parts between ","; a point is "lng|lat". */
export function readTrip(text: string) {
  // The fields go by their index, 0 to 8, so fewer than nine give null. An empty reply splits into
  // one field and ends here too.
  const fields = text.trim().split('@');
  if (fields.length < 9) return null;
  // For example "a,b~c" becomes [["a","b"],["c"]], while "null" becomes an empty list.
  const items = (at: number) => (fields[at] === 'null' ? [] : fields[at]!.split('~').map((item) => item.split(',')));
  return {
    segments: items(0),
    speeds: items(1),
    ends: items(2)[0] ?? [],
    events: items(3),
    position: readPoint(fields[4], '|'),
    hasEnded: fields[5] === 'true',
    arrows: items(6),
    times: items(7),
    isSlow: fields[8] === 'true',
    /** The first position has come, and nothing else yet. */
    hasJustBegun: fields.slice(0, 4).every((field) => field === 'null'),
  };
}

export function drawTrip(map: GeoMap, trip: NonNullable<ReturnType<typeof readTrip>>): void {
  const addIcon = (point: Point | null, image: Icon | undefined) => {
    if (point && image) map.addOverlay(mapLibrary.newMarker(point, image));
  };
  const addElement = (at: string | undefined, element: HTMLElement, offset: Pixel, zIndex: number) => {
    const point = readPoint(at, '|');
    if (point) map.addOverlay(mapLibrary.newElementOverlay(point, element, { offset, zIndex }));
  };

  // The whole trip is drawn anew, so without this the overlays of earlier refreshes would pile up.
  map.clearOverlays();
  for (const parts of trip.segments) {
    // The last part of a segment is its line's colour, the others are its points.
    const points = parts.slice(0, -1).flatMap((part) => readPoint(part, '|') ?? []);
    if (points.length) map.addOverlay(mapLibrary.newPolyline(points, { color: parts.at(-1)!, opacity: 0.9 }));
  }
  for (const [at, speed = '', color = ''] of trip.speeds) {
    const bubble = box('drawTrip_speed', speed);
    bubble.append(box('unit', 'Km/h'));
    bubble.style.backgroundColor = color;
    addElement(at, bubble, { x: -5, y: -35 }, 2);
  }
  addIcon(readPoint(trip.ends[0], '|'), startIcon);
  if (trip.hasEnded) addIcon(readPoint(trip.ends[1], '|'), endIcon);
  // A type without an icon in the map is skipped by addIcon.
  for (const [at, type = ''] of trip.events) addIcon(readPoint(at, '|'), eventIcons.get(type));
  if (trip.position) map.setCenter(trip.position);
  if (!trip.hasEnded) addIcon(trip.position, hereIcon);
  if (trip.hasJustBegun) addIcon(trip.position, startIcon);
  for (const [at, heading] of trip.arrows) {
    // A heading of 90 leaves the picture unturned, and 0 turns it by -90 degrees, to the north.
    const arrow = Object.assign(new Image(9, 7), { src: '../images/xclk/baijiantou.png', alt: '' });
    // The picture points to the east.
    arrow.style.transform = `rotate(${Number(heading) - 90}deg)`;
    addElement(at, arrow, { x: -5, y: -3 }, 1);
  }
  for (const [at, time = ''] of trip.times) addElement(at, box('drawTrip_time', time), { x: -14, y: 5 }, 1);
}

const box = (className: string, textContent: string) =>
  Object.assign(document.createElement('div'), { className, textContent });
