/*
 * Places the user's own reports on the map as markers and decides what a tap on an event marker
 * opens. Own reports come from `loadOwnEvents` by way of `reloadOwnEventMarkers`, while the road's
 * events are handed in with each tap by `onRoadEventTap`. Both kinds of tap gather the markers
 * that lie near the tapped one: a single candidate opens at once, several go to a list first. A
 * voice then toggles the player, an own report gets a popup above its marker, and other events get
 * a panel that is kept by `eventId`.
 */
import type { Marker } from '../../../platform/map';
import type { RoadEventInfo } from '../../../shared/model/AllRoadInfo';
import { MyEventPointReleaseInfo } from '../../../shared/model/cb/MyEventPointReleaseInfo';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { MapApi } from '../../core/map/MapApi';
import { OverlayLayer } from '../../core/map/OverlayLayer';
import type { MapHost } from '../MapHost';
import { EventPointList } from './EventPointList';
import { EventType, eventIcon, eventZoom } from './EventType';
import { loadOwnEvents } from './ownEvents';
import { RoadStatePanel } from './RoadStatePanel';
import { SelfUploadPopupPanel } from './SelfUploadPopupPanel';
import type { VoicePlayer } from './VoicePlayer';

/** Metres: markers that lie closer hide each other. */
export const tapRadius = 30;
const popupDelay = 600;

type Marked = readonly [event: RoadEventInfo, marker: Marker];

/** The markers of the user's own reports, and what a tap on any event opens. */
export class EventMarkers {
  private readonly host: MapHost;
  private readonly voice: VoicePlayer;
  private readonly layer: OverlayLayer;
  private readonly list = new EventPointList();
  private readonly popup: SelfUploadPopupPanel;
  /** An event that is opened again shows what was read of it before. */
  private readonly panels = new Map<string | null, RoadStatePanel>();
  private own: Marked[] = [];
  /** The road's events as they stood at the last tap on one of them. */
  private road: Marked[] = [];

  constructor(host: MapHost, voice: VoicePlayer) {
    this.host = host;
    this.voice = voice;
    this.layer = new OverlayLayer(host.map);
    this.popup = new SelfUploadPopupPanel(host.map);
    host.atEnd(() => {
      this.list.hide();
      this.popup.close();
      for (const panel of this.panels.values()) panel.hide();
    });
  }

  /** A report keeps its marker, which may be showing that its voice plays. */
  reloadOwnEventMarkers(): void {
    // Reports are matched by type and start time, not by object identity, so one that is read from
    // the store again still finds its marker. A voice report (type 7) that began at 1000 ms has
    // the key `7 1000`.
    const keyOf = ({ type, startTime }: RoadEventInfo) => `${type} ${Number(startTime)}`;
    const former = this.own;
    this.own = loadOwnEvents().flatMap((event): Marked[] => {
      const at = former.findIndex(([known]) => keyOf(known) === keyOf(event));
      // `splice` takes the known pair out of `former` and returns it as an array of one, which
      // `flatMap` flattens. What is left in `former` afterwards are the markers whose report is
      // gone.
      return at < 0 ? this.markOwn(event) : former.splice(at, 1);
    });
    for (const [, marker] of former) this.layer.remove(marker);
  }

  onRoadEventTap(event: RoadEventInfo, marker: Marker, all: ReadonlyMap<RoadEventInfo, Marker>): void {
    AnalyticsUtil.trackEventChecked('行车路况', '点击', '路上-查看路况事件-(106)');
    this.road = [...all];
    // The tapped marker is near itself, so its own entry has to be dropped before the tapped pair
    // is put in front. Own reports pass whatever their `eventId` is.
    const isOther = ([other]: Marked) => other instanceof MyEventPointReleaseInfo || other.eventId !== event.eventId;
    this.choose([[event, marker], ...this.near(marker).filter(isOther)]);
  }

  private markOwn(event: MyEventPointReleaseInfo): Marked[] {
    const { lng, lat } = event;
    const type = EventType.byCode(event.type);
    // An empty array makes `flatMap` add nothing, so such a report gets no marker. A coordinate of
    // 0 is accepted, since the test is for null.
    if (!type || lng === null || lat === null) return [];
    // Above the road's events and speed badges.
    const marker = MapApi.newMarker({ lng, lat }, eventIcon(type.ownMarker), 4);
    // The tapped marker is found as well, at distance 0, so the candidates include at least the
    // report itself.
    marker.addEventListener('click', () => this.choose(this.near(marker)));
    this.layer.add(eventZoom, marker);
    return [[event, marker]];
  }

  private near(tapped: Marker): Marked[] {
    const isNear = ([, marker]: Marked) => MapApi.getDistance(marker.getPosition(), tapped.getPosition()) < tapRadius;
    return [...this.road, ...this.own].filter(isNear);
  }

  private choose(candidates: readonly Marked[]): void {
    // The map is keyed by the event object and keeps insertion order: the list shows the events in
    // the order of the candidates, and the picked event leads back to its marker.
    const markers = new Map(candidates);
    if (markers.size === 1) this.open(...candidates[0]);
    else this.list.show([...markers.keys()], (event) => this.open(event, markers.get(event)!));
  }

  private open(event: RoadEventInfo, marker: Marker): void {
    // This test must come first: an own voice report is a `MyEventPointReleaseInfo` too and would
    // otherwise get the popup instead of being played.
    if (event.type === EventType.语音.code) this.voice.toggleVoice(event, marker);
    else if (event instanceof MyEventPointReleaseInfo) {
      this.host.after(popupDelay, () => {
        this.host.map.setCenter(marker.getPosition());
        this.popup.showAboveMarker(marker, event);
      });
    } else {
      // The panel's back key asks the voice player first, so a voice that is counting down ends
      // before the panel closes.
      const panel = this.panels.get(event.eventId) ?? new RoadStatePanel(event, () => this.voice.takeBackKey());
      this.panels.set(event.eventId, panel);
      panel.show();
    }
  }
}
