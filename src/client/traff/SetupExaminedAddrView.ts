/*
 * Lists inspection sites under two tabs, each with a fetched list of its own. Loading starts for
 * both tabs when the screen loads, and each result draws the screen again. A tap on a row hands
 * the station to the map screen through a parameter.
 */
import { html } from 'lit-html';
import type { AddressLables } from '../../shared/model/AddressLables';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { siteRow } from '../core/ui/list/siteRow';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { segments } from '../core/ui/view/segments';
import { TraffPlace } from '../places';
import { stationParam } from './params';
import { stationName } from './recordTexts';

/**
 * Labels and kinds belong together by position: the tab's index picks from both, so a change of
 * order in one needs the same change in the other.
 */
const labels = ['机动车（非摩托车）', '摩托车'];
/** What the server calls the stations of each tab. */
const kinds = ['车管所-检测站', '违法处理中心'];

/** Where vehicles are inspected. */
export class SetupExaminedAddrView extends PhoneView {
  private readonly stations = kinds.map(
    (kind) =>
      new Fetched(
        () => ask(MyRPC.traff().getExaminedAddr(kind)),
        () => this.draw(),
      ),
  );
  private tab = 0;

  override getTitle() {
    return '年检检测站';
  }

  override onLoad(): void {
    super.onLoad();
    // Both lists are asked for at once, so changing tabs just draws what is there.
    for (const stations of this.stations) stations.load();
  }

  protected override content() {
    const showTab = (tab: number) => {
      this.tab = tab;
      this.draw();
    };
    return html`${segments(labels, this.tab, showTab)}${this.rows()}`;
  }

  private rows() {
    const row = (station: AddressLables) =>
      siteRow({ name: stationName(station), address: station.address, onTap: () => this.open(station) });
    // A missing list and an empty one look the same: both show the message instead of a card.
    return this.stations[this.tab]!.show((stations) =>
      stations?.length ? html`<div class="card">${stations.map(row)}</div>` : noDataWidget('暂无信息'),
    );
  }

  private open(station: AddressLables): void {
    // The map reads the station when it is created, so the parameter must be set before the move.
    this.putParam(stationParam, station);
    this.goTo(new TraffPlace('SetupExaminedAddrMap'));
  }
}
