import './LocationUtil.css';
import type { ElementPlace, GeoMap, Overlay, Point } from '../../../platform/map';
import { MapApi } from './MapApi';

/** What the map shows beside pictures and lines. With `isShown` false it waits for an `OverlayLayer`. */
export const LocationUtil = {
  /** A small arrow on a road line. Headings are degrees, 0 is north. */
  createHeadingArrow(map: GeoMap, point: Point, heading: number, isShown: boolean): Overlay {
    // The picture points to the east.
    const arrow = picture('images/2.0/lsh/baijiantou.png', 9, 6, heading - 90);
    return create(map, point, arrow, { offset: { x: -5, y: -3 }, zIndex: 1 }, isShown);
  },

  createOwnPositionMark(map: GeoMap, point: Point, heading: number, isShown: boolean): Overlay {
    const mark = picture('images/2.0/lsh/zhixiang.png', 53, 53, heading);
    return create(map, point, mark, { offset: { x: -26, y: -26 }, zIndex: 5 }, isShown);
  },

  createSpeedBubble(map: GeoMap, point: Point, speed: string, color: string, isShown: boolean): Overlay {
    const bubble = box('LocationUtil_speed');
    bubble.style.backgroundColor = color;
    bubble.append(box('LocationUtil_speedText1', speed), box('LocationUtil_speedText2', 'Km/h'));
    return create(map, point, bubble, { offset: { x: -39, y: -39 }, zIndex: 2 }, isShown);
  },

  addTimeLabel(map: GeoMap, point: Point, text: string): void {
    const place = { offset: { x: -17, y: 5 }, zIndex: 3, isBelowMarkers: true };
    create(map, point, box('LocationUtil_time', text), place, true);
  },

  /** Turns every element of the page that shows the picture. */
  rotateImageElements(degrees: number, image: string): void {
    for (const element of document.querySelectorAll<HTMLElement>(`div[style*="${image}"]`)) {
      element.style.transform = `rotate(${degrees}deg)`;
    }
  },
};

function create(map: GeoMap, point: Point, element: HTMLElement, place: ElementPlace, isShown: boolean): Overlay {
  const overlay = MapApi.newElementOverlay(point, element, place);
  if (isShown) map.addOverlay(overlay);
  return overlay;
}

function box(className: string, text = ''): HTMLElement {
  const element = document.createElement('div');
  element.className = className;
  element.textContent = text;
  return element;
}

function picture(image: string, width: number, height: number, degrees: number): HTMLElement {
  const element = document.createElement('div');
  element.style.cssText = `width: ${width}px; height: ${height}px; background: url("${image}") 0 / 100%;`;
  element.style.transform = `rotate(${degrees}deg)`;
  return element;
}
