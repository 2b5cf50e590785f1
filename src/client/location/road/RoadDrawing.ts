import type { GeoMap, Marker, Overlay, Point } from '../../../platform/map';
import type { AllRoadInfo, RoadEventInfo } from '../../../shared/model/AllRoadInfo';
import { LocationUtil } from '../../core/map/LocationUtil';
import { MapApi } from '../../core/map/MapApi';
import { OverlayLayer } from '../../core/map/OverlayLayer';
import { EventType, eventIcon, eventZoom } from '../events/EventType';
import { listed } from '../listed';
import { spaceBadges } from './spaceBadges';

const lineZoom = 15;
const detailZoom = 16;
/** These matter to the police, not to other drivers. */
const unshown: readonly unknown[] = [EventType.管制, EventType.违停];

interface Badge {
  readonly point: Point;
  readonly speed: string;
  readonly colour: string;
}

/** The road conditions on the map: lines in their speed colours, arrows, speed badges and events. */
export class RoadDrawing {
  readonly markers = new Map<RoadEventInfo, Marker>();
  private readonly map: GeoMap;
  private readonly layer: OverlayLayer;
  private readonly onEventTap: (event: RoadEventInfo, marker: Marker) => void;
  private badges: Badge[] = [];
  private readonly shownBadges = new Map<Badge, Overlay>();

  constructor(map: GeoMap, onEventTap: (event: RoadEventInfo, marker: Marker) => void) {
    this.map = map;
    this.layer = new OverlayLayer(map);
    this.onEventTap = onEventTap;
  }

  draw(areas: readonly AllRoadInfo[]): void {
    const { map, layer } = this;
    layer.clear();
    this.markers.clear();
    this.shownBadges.clear();
    const lines = areas.flatMap((area) => listed(area.roadlineinfos));
    for (const line of lines) {
      for (const { points, colour } of line.getColouredParts()) {
        if (points.length > 1) layer.add(lineZoom, MapApi.newPolyline(points, { color: colour, isBelowOthers: true }));
      }
      for (const { point, heading } of line.getArrows()) {
        layer.add(detailZoom, LocationUtil.createHeadingArrow(map, point, heading, false));
      }
    }
    this.badges = lines.flatMap((line) => line.getSpeedLabels());
    this.placeBadges();
    for (const event of areas.flatMap((area) => listed(area.events))) this.addMarker(event);
  }

  /** The map has moved within the areas that are drawn. */
  layOutBadges(): void {
    if (this.map.getZoom() >= detailZoom) this.placeBadges();
  }

  private placeBadges(): void {
    const { map, layer, shownBadges } = this;
    const due = spaceBadges(this.badges, map.getCenter());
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

  private addMarker(event: RoadEventInfo): void {
    const type = EventType.byCode(event.type);
    const point = event.getMapPoint();
    if (!type || !point || unshown.includes(type)) return;
    const marker = MapApi.newMarker(point, eventIcon(type.marker), 3);
    marker.addEventListener('click', () => this.onEventTap(event, marker));
    this.markers.set(event, marker);
    this.layer.add(eventZoom, marker);
  }
}
