import type { Point } from '../../../platform/map';
import { shell } from '../../../platform/shell';
import type { AllRoadInfo } from '../../../shared/model/AllRoadInfo';
import { MapPoint } from '../../../shared/model/cb/MapPoint';
import { roadInfoStore } from '../../../store/roadInfoStore';
import { ask, ignore } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { LocationUtil } from '../../core/map/LocationUtil';
import { MapApi } from '../../core/map/MapApi';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { listed } from '../listed';
import type { MapHost } from '../MapHost';
import type { RoadDrawing } from './RoadDrawing';
import { keyOf, RoadSpeedDB } from './RoadSpeedDB';

const pause = 5000;
const leastZoom = 12;
/** Metres that the map has to move before its areas are asked for again. */
const leastMove = 100;

interface View {
  readonly corners: readonly Point[];
  readonly center: Point;
}

/** Keeps the road conditions of what is in view up to date. One request at a time, and a pause after each. */
export class RoadSpeedLayerUtil {
  private readonly host: MapHost;
  private readonly drawing: Pick<RoadDrawing, 'draw' | 'layOutBadges'>;
  private areas = new Map<string, AllRoadInfo>();
  private view: View | undefined;
  /** The last request that got all its answers. */
  private answered: { readonly center: Point; readonly lineName: string | null } | undefined;
  private loadTime = 0;

  constructor(host: MapHost, drawing: RoadSpeedLayerUtil['drawing']) {
    this.host = host;
    this.drawing = drawing;
  }

  start(): void {
    const { host } = this;
    host.map.addEventListener('tilesloaded', () => this.noteView());
    host.after(pause, () => this.tick());
    host.atEnd(shell.watchHeading(500, onHeading));
  }

  private noteView(): void {
    const { map } = this.host;
    if (map.getZoom() < leastZoom) return;
    const { northEast, southWest } = map.getBounds();
    const southEast = { lng: northEast.lng, lat: southWest.lat };
    const northWest = { lng: southWest.lng, lat: northEast.lat };
    this.view = { corners: [northEast, southWest, southEast, northWest], center: map.getCenter() };
  }

  private async tick(): Promise<void> {
    const { host, view } = this;
    try {
      if (view && host.map.getZoom() >= leastZoom && this.isDue(view)) await this.refresh(view);
    } finally {
      host.after(pause, () => this.tick());
    }
  }

  private isDue({ center }: View): boolean {
    const { answered, loadTime } = this;
    if (!answered || (!answered.lineName && recordLineName())) return true;
    if (MapApi.getDistance(center, answered.center) >= leastMove) return true;
    return loadTime > 0 && Date.now() - loadTime > roadInfoStore.lifetime;
  }

  private async refresh({ corners, center }: View): Promise<void> {
    this.answered = undefined;
    const points = [...corners, center].map(({ lng, lat }) => new MapPoint({ lng, lat }));
    const found = await ask(MyRPC.road().getLocation(points), { fail: ignore });
    if (!found) return;
    const inView = listed(found.value);
    const keys = inView.map(keyOf);
    this.areas = new Map([...this.areas].filter(([key, info]) => keys.includes(key) && !roadInfoStore.isStale(info)));
    const missing = inView.filter((area) => !this.areas.has(keyOf(area)));
    const lineName = recordLineName();
    if (missing.length) {
      const { infos, isWhole } = await RoadSpeedDB.load(missing, lineName);
      if (!this.host.isActive()) return;
      for (const info of infos) this.areas.set(keyOf(info), info);
      this.loadTime = Date.now();
      this.drawing.draw([...this.areas.values()]);
      if (!isWhole) return;
    } else this.drawing.layOutBadges();
    this.answered = { center, lineName };
  }
}

const recordLineName = () => MyLocationInfo.recording?.drive.line.lineName ?? null;

function onHeading(heading: number): void {
  if (!heading) return;
  MyLocationInfo.compassHeading = heading;
  if (!MyLocationInfo.runs.length) LocationUtil.rotateImageElements(heading, 'images/mapcontrol/mylocation.png');
}
