/*
 * Asks the server for the events of a drive's day and turns the answer into markers, time labels
 * and tap targets on the map. `load` runs first: it sends three points of the drive and hands the
 * events that have a place on to `mark`, which remembers that place. A tap later searches the
 * remembered places for close neighbours, then opens either a list or the event's own panel.
 * Panels are kept by event id, so `close` can hide whatever was opened.
 */
import type { GeoMap, Point } from '../../../platform/map';
import { MobileConstants_ } from '../../../settings';
import type { RoadEventInfo } from '../../../shared/model/AllRoadInfo';
import { CollectPointsRequest, Point as RequestPoint } from '../../../shared/model/cb/CollectPointsRequest';
import type { MyRoadLineInfo } from '../../../shared/model/cb/MyRoadLineInfo';
import { DateUtil } from '../../../shared/util/DateUtil';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask, ignore } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { LocationUtil } from '../../core/map/LocationUtil';
import { MapApi } from '../../core/map/MapApi';
import { tapRadius } from '../events/EventMarkers';
import { EventPointList } from '../events/EventPointList';
import { EventType } from '../events/EventType';
import { RoadStatePanel } from '../events/RoadStatePanel';
import { listed } from '../listed';

/**
 * 管制 has no picture here: `load` drops its events before a marker is built.
 */
const pictures = new Map([
  [EventType.施工, 'shigong2'],
  [EventType.事故, 'shigu2'],
  [EventType.拥堵, 'yd2'],
  [EventType.违停, 'weiting'],
  [EventType.突发, 'tufa01'],
  [EventType.语音, 'yuyin'],
]);

/** What happened along a drive on its day, and what a tap on it opens. */
export class DayEvents {
  /**
   * Also holds events whose type is unknown. They get no marker of their own, but can still turn
   * up in the list beside a tapped neighbour.
   */
  private readonly points = new Map<RoadEventInfo, Point>();
  private readonly list = new EventPointList();
  private readonly panels = new Map<string | null, RoadStatePanel>();

  async load(map: GeoMap, line: MyRoadLineInfo): Promise<void> {
    const found = await ask(MyRPC.traff().getEventPointsAllTheDay(requestOf(line)), { fail: ignore });
    for (const event of listed(found?.value)) {
      const point = event.getMapPoint();
      if (point && event.type !== EventType.管制.code) this.mark(map, event, point);
    }
  }

  close(): void {
    this.list.hide();
    for (const panel of this.panels.values()) panel.hide();
  }

  private mark(map: GeoMap, event: RoadEventInfo, point: Point): void {
    this.points.set(event, point);
    const type = EventType.byCode(event.type);
    // This stands before the type check, so an event of unknown type still gets its time label,
    // though no marker.
    if (event.startTime && type !== EventType.施工) {
      LocationUtil.addTimeLabel(map, point, DateUtil.format('HH:mm', event.startTime));
    }
    if (!type) return;
    const icon = { image: `images/xclk/${pictures.get(type)}.png`, width: 36, height: 32, anchor: { x: 36, y: 32 } };
    const marker = MapApi.newMarker(point, icon, 3);
    marker.addEventListener('click', () => {
      AnalyticsUtil.trackEventChecked('历史路线', '点击', `历史路线-${type.name}事件图标`);
      this.choose(event, point);
    });
    map.addOverlay(marker);
  }

  private choose(tapped: RoadEventInfo, place: Point): void {
    // The distance counts from the tapped event's place, not from the finger. Ids are compared,
    // not objects, so an entry with the tapped id isn't listed a second time.
    const others = [...this.points]
      .filter(([{ eventId }, point]) => eventId !== tapped.eventId && MapApi.getDistance(point, place) < tapRadius)
      .map(([event]) => event);
    if (!others.length) this.open(tapped);
    else this.list.show([tapped, ...others], (event) => event.type !== EventType.语音.code && this.open(event));
  }

  private open(event: RoadEventInfo): void {
    const panel = this.panels.get(event.eventId) ?? new RoadStatePanel(event);
    this.panels.set(event.eventId, panel);
    panel.show();
  }
}

/** The start, the middle and the end stand for the whole line. */
function requestOf({ linePoints, startTime: dateTime }: MyRoadLineInfo): CollectPointsRequest {
  // Needs at least one point, or reading the first place throws. The set removes doubles on short
  // tracks: 9 points give places 0, 4 and 8, while 2 points give 0, 1, 1 and so only two. Every
  // point carries the start time of the drive, not its own.
  const track = linePoints!;
  const points = [...new Set([0, Math.trunc(track.length / 2), track.length - 1])].map(
    (at) => new RequestPoint({ dateTime, longitude: track[at].longitude, latitude: track[at].latitude }),
  );
  return new CollectPointsRequest({ appName: MobileConstants_.appName, points });
}
