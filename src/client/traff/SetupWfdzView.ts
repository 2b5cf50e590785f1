import type { GeoMap } from '../../platform/map';
import { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { ask } from '../core/calls';
import { MapView } from '../core/map/MapView';
import { Toast } from '../core/ui/dialog/Toast';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { findCityName, showViolationPlace } from './common/violationPlace';
import { wfdzParam } from './params';

const marker = { image: 'images/2.0/lsh/weiting.png', width: 50, height: 53 };

/** Where a violation happened. */
export class SetupWfdzView extends MapView {
  private readonly violation = this.requiredParam(wfdzParam);
  private city: string | null = null;
  private noMap: ReturnType<typeof noDataWidget> | null = null;

  override getTitle() {
    return '违法位置';
  }

  protected override content() {
    return this.noMap ?? super.content();
  }

  /** Streets of one name lie in many cities: the map waits for the city. */
  protected override async openMap(): Promise<void> {
    if (!this.violation) return;
    const { agency, place } = this.whereabouts;
    const code = agency.length < 4 ? '' : agency.slice(0, 4);
    const found = await ask(findCityName(code), { wait: '信息查询中...' });
    this.city = found?.value ?? null;
    if (found?.value === null) Toast.make(`暂不支持该城市(${code})交通违法位置显示`, 3000).show();
    const retry = found ? undefined : () => this.openMap();
    this.noMap = this.city === null ? noDataWidget(`违法地点：${place}`, 'not-found', retry) : null;
    this.draw();
    if (!this.noMap) await super.openMap();
  }

  protected onMap(map: GeoMap): void {
    map.addNavigationControl();
    map.addScaleControl({ x: 10, y: 30 });
    showViolationPlace(map, { city: this.city, place: this.whereabouts.place, icon: marker, opensPopup: true });
  }

  /** The number of a past violation begins as its agency's code does. */
  private get whereabouts() {
    const violation = this.violation!;
    const [agency, place] =
      violation instanceof WfxwDetailInfo ? [violation.number, violation.place] : [violation.fxjg, violation.wfdz];
    return { agency: agency ?? '', place: place ?? '' };
  }
}
