import { html } from 'lit-html';
import type { AddressLables } from '../../shared/model/AddressLables';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { siteRow } from '../core/ui/list/siteRow';
import { PhoneView } from '../core/ui/view/PhoneView';
import { segments } from '../core/ui/view/segments';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { TraffPlace } from '../places';
import { stationParam } from './params';
import { stationName } from './recordTexts';

const labels = ['机动车（非摩托车）', '摩托车'];
/** What the server calls the stations of each tab. */
const kinds = ['车管所-检测站', '违法处理中心'];

/** Where vehicles are inspected. */
export class SetupExaminedAddrView extends PhoneView {
  private readonly stations: (readonly AddressLables[] | 'failed' | undefined)[] = [];
  private tab = 0;

  override getTitle() {
    return '年检检测站';
  }

  override onLoad(): void {
    super.onLoad();
    for (const tab of kinds.keys()) this.loadStations(tab);
  }

  protected override content() {
    const showTab = (tab: number) => {
      this.tab = tab;
      this.draw();
    };
    return html`${segments(labels, this.tab, showTab)}${this.rows()}`;
  }

  private rows() {
    const stations = this.stations[this.tab];
    if (stations === 'failed') return noDataWidget('加载失败', 'error', () => this.loadStations(this.tab));
    if (!stations) return waitingPanel;
    if (!stations.length) return '';
    const row = (station: AddressLables) =>
      siteRow({ name: stationName(station), address: station.address, onTap: () => this.open(station) });
    return html`<div class="card">${stations.map(row)}</div>`;
  }

  private async loadStations(tab: number): Promise<void> {
    const found = await ask(MyRPC.traff().getExaminedAddr(kinds[tab]!));
    this.stations[tab] = found ? (found.value ?? []) : 'failed';
    this.draw();
  }

  private open(station: AddressLables): void {
    this.putParam(stationParam, station);
    this.goTo(new TraffPlace('SetupExaminedAddrMap'));
  }
}
