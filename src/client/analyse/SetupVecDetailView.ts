/*
 * Shows one past violation: its figures, its details as lines, a map and a guide to settling it.
 * The violation is handed over by the list screen and read when the view is constructed; without
 * one the body stays empty and the map isn't opened. `content` draws what the violation itself
 * holds, while `showPlace` fills the map panel later, once both the map and the city's name are
 * there.
 */
import './SetupVecDetailView.css';
import { html, nothing } from 'lit-html';
import { Hpzl } from '../../shared/_enum/Hpzl';
import { WflxEnum } from '../../shared/model/TraffRecords';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { ask } from '../core/calls';
import { MapPanel } from '../core/map/MapPanel';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { detailCard } from '../core/ui/list/detailCard';
import { findCityName, showViolationPlace } from '../traff/common/violationPlace';
import { AnalyseView } from './AnalyseView';
import { vecDetailParam } from './params';
import { simpleInfoView } from './simpleInfoView';
import { subjectBox } from './subjectBox';
import { guideOf } from './texts';
import { violationMarker } from './violationMarker';

/** One past violation in full, with its place on a map and the way to settle it. */
export class SetupVecDetailView extends AnalyseView {
  private readonly violation = this.handedOver(vecDetailParam);
  private readonly mapPanel = new MapPanel((listener) => this.onNetwork(listener));
  protected override swipeBack = false;

  override getTitle() {
    return '违法分析';
  }

  override onLoad(): void {
    super.onLoad();
    if (this.violation) this.showPlace(this.violation);
  }

  protected override content() {
    const { violation } = this;
    if (!violation) return nothing;
    const { plateNo, plateType, points, fine } = violation;
    // Keeps what stands before the first bracket: "ABC(02)" gives "ABC". A text without a bracket,
    // or a code without a text, gives an empty name.
    const typeName = /^(.*?)\(/.exec(Hpzl.getTextByCode(plateType) ?? '')?.[1] ?? '';
    const figures = html`<p class="vecDetail_figures">
      违法计分：<b>${points ?? '-'}</b>分<br />违法金额：<b>${fine ?? '-'}</b>元
    </p>`;
    const [procedure, steps] = guideOf(violation);
    return html`${subjectBox('jdc', plateNo, typeName, figures)}
      ${detailCard(linesOf(violation))}
      <div class="card flush vecDetail_map">${this.mapPanel.element}</div>
      ${simpleInfoView('办理指引', html`<b>${procedure}</b>${steps.split('\n').map((step) => html`<p>${step}</p>`)}`)}`;
  }

  private async showPlace(violation: WfxwDetailInfo): Promise<void> {
    // Neither needs the other's result, so both are awaited together. The city code is the first
    // four characters of the violation's number.
    const [map, city] = await Promise.all([
      this.mapPanel.open({ hasZoomKeys: true }),
      this.findCity(violation.number?.slice(0, 4) ?? ''),
    ]);
    // The user may have left during the wait; then nothing may be put on the map.
    if (!this.isActive) return;
    this.atEnd(() => map.clearOverlays());
    map.addScaleControl({ x: 10, y: 24 });
    const opensPopup = kindOf(violation) === WflxEnum.非现场违法事实.name;
    showViolationPlace(map, { city, place: violation.place ?? '', icon: violationMarker, opensPopup });
  }

  private async findCity(cityCode: string): Promise<string | null> {
    const found = await ask(findCityName(cityCode), { wait: '信息查询中...' });
    // An answer whose value is null means that the code has no city name, which is worth an alert.
    // If there is no answer at all, the comparison sees undefined and the alert is skipped.
    if (found?.value === null) Dialogs.alert('系统提示', `暂不支持该城市(${cityCode})交通违法位置显示`);
    return found?.value ?? null;
  }
}

const kindOf = ({ recordKind }: WfxwDetailInfo) => WflxEnum.getTextByCode(recordKind?.trim() ?? null);

/**
 * A text of 19 characters that ends in seconds loses its last three; one with fewer than 16 counts
 * as no time.
 */
const toMinute = (time: string | null) => (time && time.length >= 16 ? time.slice(0, 16) : '');

function linesOf(violation: WfxwDetailInfo): Map<string, string | null> {
  const { recordKind, number, behaviourCode, summary, place, time, handlingTime } = violation;
  const lines = new Map([
    ['处罚类型：', kindOf(violation)],
    [recordKind === WflxEnum.已处罚的违法事实.code ? '决定书：' : '违法序号：', number],
    ['违法行为：', `(${behaviourCode ?? ''})${summary ?? ''}`],
    ['违法地点：', place],
    ['违法日期：', toMinute(time)],
  ]);
  // Left out while there is no handling time. A Map keeps the order of insertion, so this line
  // stands last.
  if (toMinute(handlingTime)) lines.set('处理日期：', toMinute(handlingTime));
  return lines;
}
