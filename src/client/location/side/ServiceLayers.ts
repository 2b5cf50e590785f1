/*
 * Loads the markers of one service at a time and answers taps on them. Switching on clears the
 * former layer, makes sure of the city, loads the day's list and marks its places. These steps
 * wait for answers, and meanwhile the user may switch to something else; so each switching on has
 * its own turn object, and code that resumes later compares it with the current one before it
 * touches the map.
 */
import type { Icon, Marker, Point } from '../../../platform/map';
import { ServiceInfo } from '../../../shared/_enum/ServiceInfo';
import { TraffPopupPanel } from '../../analyse/common/TraffPopupPanel';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { InfoWindow } from '../../core/map/InfoWindow';
import { MapApi } from '../../core/map/MapApi';
import { markerCard } from '../../core/map/markerCard';
import { OverlayLayer } from '../../core/map/OverlayLayer';
import { Toast } from '../../core/ui/dialog/Toast';
import { RoadVideoPanel } from '../../roadvideo/common/RoadVideoPanel';
import { isExact, pointOf } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';
import type { MapHost } from '../MapHost';
import { loadCameras, loadParkingPlaces, loadTerminals } from './dayLists';

/**
 * The keys do several jobs: they are the button names, they look up the code in ServiceInfo, and
 * their order here is the order of the buttons. The number goes into the label of the counted
 * event.
 */
const services = {
  路口视频: {
    number: 94,
    icon: { image: 'images/2.0/lsh/shipin.png', width: 20, height: 20, anchor: { x: 20, y: 20 } },
  },
  高发违停: { number: 95, icon: { image: 'images/2.0/lsh/weiting.png', width: 27, height: 27 } },
  附近终端: { number: 96, icon: { image: 'images/2.0/lsh/zhongduan.png', width: 24, height: 30 } },
} satisfies Record<string, { number: number; icon: Icon }>;

export type MapService = keyof typeof services;
export const mapServices = Object.keys(services) as MapService[];
export const codeOf = (service: MapService) => ServiceInfo[service].code;

const leastZoom = 14;
const everyZoom = -1;
/** Seconds. Until then the phone may find out better where it is. */
const longestSearch = 15;
/** For so long after the map has opened, the user is taken to be in the same city. */
const cityTrust = 60_000;

const tell = (text: string) => Toast.make(text, 3500).show();
const count = (label: string) => AnalyticsUtil.trackEventChecked('路上', '点击', label);

/** Puts a marker on the map, unless its layer has been switched off since. */
type Mark = (point: Point, name: string, onTap: (marker: Marker) => void) => void;

/** The city's services on the map, one at a time. */
export class ServiceLayers {
  /** A new object each time that a layer is switched on: late answers look at it. */
  private turn: { readonly service: MapService } | null = null;
  private readonly host: MapHost;
  private readonly layer: OverlayLayer;
  private readonly info: InfoWindow;
  private readonly parkingPopup: TraffPopupPanel;
  /**
   * The time when this object was made; findCity measures its trust from here, not from the last
   * lookup.
   */
  private readonly openedAt = Date.now();
  private video: RoadVideoPanel | undefined;
  private terminals: Marker[] = [];

  constructor(host: MapHost) {
    this.host = host;
    this.layer = new OverlayLayer(host.map);
    this.info = new InfoWindow(host.map);
    this.parkingPopup = new TraffPopupPanel(host.map);
    host.atEnd(() => this.turnOff());
  }

  /**
   * Set as soon as switching on begins, before any marker is there, and undefined again if the
   * city can't be found.
   */
  get shown(): MapService | undefined {
    return this.turn?.service;
  }

  turnOff(): void {
    // From here on late answers find another turn and add nothing.
    this.turn = null;
    this.info.hide();
    this.parkingPopup.hide();
    this.video?.hide();
    this.layer.clear();
    // A new array instead of emptying the old one: showNearestTerminal may still hold that one.
    this.terminals = [];
  }

  async turnOn(service: MapService): Promise<void> {
    this.turnOff();
    const turn = { service };
    // The local constant stays with this call while the field moves on. Comparing objects, not
    // service names, also tells apart two turns of the same service.
    this.turn = turn;
    const { number, icon } = services[service];
    count(`路上-打开${service}开关-(${number})`);
    const isPlaced = await this.findCity();
    // Checked before the failure branch, so that an outdated call neither switches off the newer
    // layer nor shows a message.
    if (turn !== this.turn) return;
    if (!isPlaced) {
      this.turnOff();
      tell(MyLocationInfo.whereNow() ? '网络不给力' : '无法获取当前位置');
      return;
    }
    const mark: Mark = (point, name, onTap) => {
      if (turn !== this.turn) return;
      // Above the events, which happen at the same crossings.
      const marker = MapApi.newMarker(point, icon, 4, name);
      marker.addEventListener('click', () => onTap(marker));
      this.layer.add(leastZoom, marker);
      // Kept apart from the layer because showNearestTerminal compares their distances.
      if (service === '附近终端') this.terminals.push(marker);
    };
    if (service === '路口视频') await this.markCameras(mark);
    else if (service === '高发违停') await this.markParking(mark);
    else await this.markTerminals(mark);
  }

  /** For a user who came to find a terminal: the nearest comes into view, however far away, with him in the middle. */
  async showNearestTerminal(): Promise<void> {
    await this.turnOn('附近终端');
    // If the layer was switched off or replaced while loading, terminals is empty here and show
    // ends at once.
    const { turn, terminals } = this;
    const { map, after } = this.host;
    // Asks again each second until the position is exact. It starts at 15, so after 15 waits
    // secondsLeft is 0 and an inexact position will do; with none it gives up.
    const show = (secondsLeft: number) => {
      if (!terminals.length || turn !== this.turn) return;
      const where = MyLocationInfo.whereNow();
      if (secondsLeft && !(where && isExact(where))) return after(1000, () => show(secondsLeft - 1));
      if (!where) return;
      const here = pointOf(where);
      const metresTo = (marker: Marker) => MapApi.getDistance(here, marker.getPosition());
      // reduce has no start value and would throw on an empty list, which the first check in show
      // rules out. Of two equally near the earlier stays.
      const nearest = terminals.reduce((best, marker) => (metresTo(marker) < metresTo(best) ? marker : best));
      // Added once more for every zoom, since fitting a distant terminal may zoom out below
      // leastZoom.
      this.layer.add(everyZoom, nearest);
      const there = nearest.getPosition();
      // It stands halfway to the edge at most: keys lie over the map's sides.
      const edge = { lng: 2 * there.lng - here.lng, lat: 2 * there.lat - here.lat };
      // Centred first, because the bounds tested next depend on it. With the user at longitude
      // 120.00 and the terminal at 120.02, edge is 120.04; if that is out of view, the map is
      // fitted to 119.96 and 120.04, whose middle is the user.
      map.setCenter(here);
      if (map.getBounds().containsPoint(edge)) return;
      map.setViewport([edge, { lng: 2 * here.lng - edge.lng, lat: 2 * here.lat - edge.lat }]);
      map.setCenter(here);
    };
    show(longestSearch);
  }

  private async findCity(): Promise<boolean> {
    // Needs both city and province. After the first minute each switching on resolves the city
    // anew, except in test mode.
    const isKnown = Date.now() - this.openedAt < cityTrust && MyLocationInfo.city && MyLocationInfo.province;
    return Boolean(isKnown) || MyNativeProxy.isTest() || MyLocationInfo.resolveCity();
  }

  private async markCameras(mark: Mark): Promise<void> {
    for (const camera of await loadCameras()) {
      mark({ lng: camera.maplongitude, lat: camera.maplatitude }, camera.tag ?? '', () => {
        count('路上-路口视频标记查看-(97)');
        // The former panel must be hidden before the field is overwritten, as turnOff reaches only
        // the latest.
        this.video?.hide();
        this.video = new RoadVideoPanel(camera);
        this.video.show();
      });
    }
  }

  private async markParking(mark: Mark): Promise<void> {
    const { turn } = this;
    const places = await loadParkingPlaces();
    // Spares the address lookups for a layer that is already gone.
    if (turn !== this.turn) return;
    // The lookups run side by side, and each marker appears when its own answer comes. A place
    // lacking address, count or city is skipped without a lookup.
    const markings = places.map(async ({ wfdz, counts, city }) => {
      const point = wfdz && counts && city ? await MapApi.geocoderGetPoint(wfdz, city) : null;
      if (!point) return false;
      mark(point, wfdz!, (marker) => {
        count('路上-高发违停标记查看-(99)');
        this.host.map.setCenter(point);
        this.parkingPopup.showOverMarker(marker, { wfxwmc: '不按规定停车', wfjfs: counts, wfdz });
      });
      return true;
    });
    const areFound = await Promise.all(markings);
    // Without the address service no place is found.
    if (places.length && !areFound.includes(true) && turn === this.turn) tell('网络不给力');
  }

  private async markTerminals(mark: Mark): Promise<void> {
    const { turn } = this;
    for (const { point, name, details } of await loadTerminals()) {
      const open = (marker: Marker) => {
        count('路上-附近终端标记查看-(100)');
        this.host.map.setCenter(point);
        this.info.show(
          marker,
          markerCard(name, details, () => this.info.hide()),
        );
      };
      // The layer may be switched off during the 600 ms, hence the second look at the turn.
      mark(point, name, (marker) => this.host.after(600, () => turn === this.turn && open(marker)));
    }
  }
}
