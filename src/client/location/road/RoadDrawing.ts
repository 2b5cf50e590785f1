import type { GeoMap, Marker, Overlay, Point } from '../../../platform/map';
import type { AllRoadInfo, RoadEventInfo } from '../../../shared/model/AllRoadInfo';
import { LocationUtil } from '../../core/map/LocationUtil';
import { MapApi } from '../../core/map/MapApi';
import { EventType, eventIcon, eventZoom } from '../events/EventType';
import { listed } from '../listed';
import type { MapHost } from '../MapHost';
import { PacedLayer } from './PacedLayer';
import { mostBadges, spaceBadges } from './spaceBadges';

const lineZoom = 15;
const detailZoom = 16;
/** These matter to the police, not to other drivers. */
const unshown: readonly unknown[] = [EventType.管制, EventType.违停];

interface Badge {
  readonly point: Point;
  readonly speed: string;
  readonly colour: string;
}

interface DrawnArea {
  readonly overlays: readonly Overlay[];
  readonly badges: readonly Badge[];
}

/** The road conditions on the map: lines in their speed colours, arrows, speed badges and events. */
export class RoadDrawing {
  readonly markers = new Map<RoadEventInfo, Marker>();
  private readonly map: GeoMap;
  private readonly layer: PacedLayer;
  private readonly onEventTap: (event: RoadEventInfo, marker: Marker) => void;
  private readonly areas = new Map<AllRoadInfo, DrawnArea>();
  private readonly shownBadges = new Map<Badge, Overlay>();

  constructor(host: Pick<MapHost, 'map' | 'atEnd'>, onEventTap: (event: RoadEventInfo, marker: Marker) => void) {
    this.map = host.map;
    this.layer = new PacedLayer(host);
    this.onEventTap = onEventTap;
  }

  /** An area that is drawn already stays as it is. The new ones come before the old ones go, so that nothing blinks. */
  draw(areas: readonly AllRoadInfo[]): void {
    const fresh = areas.filter((area) => !this.areas.has(area));
    const gone = [...this.areas].filter(([area]) => !areas.includes(area));
    for (const area of fresh) this.areas.set(area, this.drawArea(area));
    for (const [area, { overlays }] of gone) {
      for (const overlay of overlays) this.layer.remove(overlay);
      for (const event of listed(area.events)) this.markers.delete(event);
      this.areas.delete(area);
    }
    if (fresh.length || gone.length) this.placeBadges();
    else this.layOutBadges();
  }

  /** The map has moved within the areas that are drawn. That matters only where some badges had to be left out. */
  layOutBadges(): void {
    if (this.map.getZoom() >= detailZoom && this.shownBadges.size === mostBadges) this.placeBadges();
  }

  private drawArea(area: AllRoadInfo): DrawnArea {
    const { map, layer } = this;
    const roads = listed(area.roadlineinfos);
    const markers = listed(area.events).flatMap((event) => this.newMarker(event) ?? []);
    const lines = roads
      .flatMap((road) => road.getColouredParts())
      .filter(({ points }) => points.length > 1)
      .map(({ points, colour }) => MapApi.newPolyline(points, { color: colour, isBelowOthers: true }));
    const arrows = roads
      .flatMap((road) => road.getArrows())
      .map(({ point, heading }) => LocationUtil.createHeadingArrow(map, point, heading, false));
    layer.addAll(lineZoom, lines);
    layer.addAll(eventZoom, markers);
    layer.addAll(detailZoom, arrows);
    return { overlays: [...lines, ...markers, ...arrows], badges: roads.flatMap((road) => road.getSpeedLabels()) };
  }

  private placeBadges(): void {
    const { map, layer, shownBadges } = this;
    const badges = [...this.areas.values()].flatMap((area) => area.badges);
    const due = spaceBadges(badges, map.getCenter());
    for (const [badge, overlay] of shownBadges) {
      if (due.includes(badge)) continue;
      layer.remove(overlay);
      shownBadges.delete(badge);
    }
    for (const badge of due.filter((each) => !shownBadges.has(each))) {
      const overlay = LocationUtil.createSpeedBubble(map, badge.point, badge.speed, badge.colour, false);
      shownBadges.set(badge, overlay);
      layer.add(detailZoom, overlay);
    }
  }

  private newMarker(event: RoadEventInfo): Marker | null {
    const type = EventType.byCode(event.type);
    const point = event.getMapPoint();
    if (!type || !point || unshown.includes(type)) return null;
    const marker = MapApi.newMarker(point, eventIcon(type.marker), 3);
    marker.addEventListener('click', () => this.onEventTap(event, marker));
    this.markers.set(event, marker);
    return marker;
  }
}
