import '../../core/map/InfoWindow.css';
import './TraffPopupPanel.css';
import { html, nothing, render } from 'lit-html';
import type { GeoMap, Marker, Overlay } from '../../../platform/map';
import { MapApi } from '../../core/map/MapApi';

/** A tap on the map that was meant for the screen before must not close it. */
const autoHideDelay = 1000;
const aboveMarker = 10;

/** Names the place of a violation on a map. It lies in the map, so it goes with its screen. */
export class TraffPopupPanel {
  private readonly map: GeoMap;
  private readonly place: string;
  private readonly element = document.createElement('div');
  private overlay: Overlay | undefined;

  constructor(map: GeoMap, place: string) {
    this.map = map;
    this.place = place;
    this.element.addEventListener('click', (event) => event.stopPropagation());
    setTimeout(() => map.addEventListener('click', () => this.hide()), autoHideDelay);
  }

  showAbove(marker: Marker): void {
    this.draw(true);
    const offset = { x: 0, y: -marker.getIcon().anchor.y - aboveMarker };
    this.overlay = MapApi.newElementOverlay(marker.getPosition(), this.element, { offset, zIndex: 10 });
    this.map.addOverlay(this.overlay);
  }

  /** For a place that the map doesn't know. */
  center(): void {
    this.draw(false);
    this.map.element.after(this.element);
  }

  hide(): void {
    if (this.overlay) this.map.removeOverlay(this.overlay);
    this.overlay = undefined;
    this.element.remove();
  }

  private draw(isFound: boolean): void {
    this.hide();
    this.element.className = `InfoWindow TraffPopupPanel ${isFound ? '' : 'centred'}`;
    const unknown = html`<p class="unknown">地图上未能找到该地点</p>`;
    render(html`<p>违法地点：<b>${this.place}</b></p>${isFound ? nothing : unknown}`, this.element);
  }
}
