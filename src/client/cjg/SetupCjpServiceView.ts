/*
 * Shows two tabs of tiles, one for vehicles and one for driving licences. `select` changes the tab
 * and draws again. A tile takes its label from `panels`, and its link, title and picture from the
 * page's entry in `Cjg_message`.
 */
import './SetupCjpServiceView.css';
import { html } from 'lit-html';
import { Cjg_message } from '../../shared/_enum/MyEnum';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { PhoneView } from '../core/ui/view/PhoneView';
import { segments } from '../core/ui/view/segments';

/**
 * The page has to be one of the enum's own entries, as `tile` looks up its position there.
 */
type Tile = readonly [page: (typeof Cjg_message.values)[number], start: string, end: string];

/** A tile doesn't always say its page's title. Its text breaks between `start` and `end`, where it has to. */
const panels: readonly (readonly Tile[])[] = [
  [
    [Cjg_message.机动车变更联系方式, '机动车变更', '联系方式'],
    [Cjg_message.补领行驶证, '补领机动车', '行驶证'],
    [Cjg_message.换领行驶证, '换领机动车', '行驶证'],
    [Cjg_message.补领机动车号牌, '补领机动车', '号牌'],
    [Cjg_message.换领机动车号牌, '换领机动车', '号牌'],
    [Cjg_message.补领检验合格标志, '补领检验', '合格标志'],
    [Cjg_message.委托核发检验合格标志, '委托核发检验', '合格标志'],
    [Cjg_message._6年免检领合格标志, '6年内免检', '领合格标志'],
    [Cjg_message.套牌车报案, '套牌车', '报案'],
  ],
  [
    [Cjg_message.驾驶证变更联系方式, '变更', '联系方式'],
    [Cjg_message.驾驶证遗失补证, '驾驶证', '遗失补证'],
    [Cjg_message.驾驶证损毁换证, '驾驶证', '损毁换证'],
    [Cjg_message.驾驶证注销恢复, '驾驶证', '注销恢复'],
    [Cjg_message.驾驶证期满换证, '驾驶证', '期满换证'],
  ],
];

/** The bureau's business pages for vehicles and licences: they open in the phone's browser. */
export class SetupCjpServiceView extends PhoneView {
  /**
   * Index into `panels` and into the labels in `content`, which must keep the same order: 0 for
   * vehicles, 1 for licences.
   */
  private tab = 0;

  override getTitle() {
    return '车驾管';
  }

  protected override content() {
    return html`${segments(['机动车业务', '驾驶证业务'], this.tab, (tab) => this.select(tab))}
      <div class="card flush cjpService_tiles">
        ${panels[this.tab].map(tile)}
      </div>`;
  }

  private select(tab: number): void {
    this.tab = tab;
    this.draw();
  }
}

/**
 * The picture is named after the page's position in `Cjg_message.values`: the entry at index 3
 * shows 3.svg, so reordering the enum changes the pictures. The spoken label joins both halves, so
 * that a screen reader gets one name.
 */
const tile = ([page, start, end]: Tile) =>
  html`<button aria-label=${start + end} @click=${() => MyNativeProxy.openInAppBrowser(page.link, page.title)}>
    <img src="images/cjg/${Cjg_message.values.indexOf(page)}.svg" width="40" height="40" alt="" />
    <span>${start}<wbr />${end}</span>
  </button>`;
