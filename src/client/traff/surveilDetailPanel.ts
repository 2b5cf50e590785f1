import './common/violationKeys.css';
import './surveilDetailPanel.css';
import { html, nothing } from 'lit-html';
import { numberOf, type TraffRecord, WflxEnum } from '../../shared/model/TraffRecords';
import { StringUtil } from '../core/util/StringUtil';
import { handleViolation, openPhoto, openPlace } from './handleViolation';
import { icon } from './icons';
import { yuanOf } from './recordTexts';

type Line = readonly [label: string, text: string | null];

/** A violation in full, in the place of its row. A tap on its head folds it. */
export function surveilDetailPanel(isLicence: boolean, record: TraffRecord, fold: () => void) {
  const { kind, number, behaviour, place, agency, time } = linesOf(record);
  return html`<article class="surveilDetailPanel">
    <button class="head" aria-expanded="true" @click=${fold}>${detailLines(kind, number)}${icon.chevronUp}</button>
    <div class="body">
      ${detailLines(behaviour, place, agency, time)} ${costBox(record)}
      <div class="violationKeys">
        <button @click=${() => openPhoto(isLicence, record)}>${icon.photo}[现场照片]</button>
        <button @click=${() => openPlace(isLicence, record)}>${icon.mapPin}[地图]</button>
        <button class="handle" @click=${() => handleViolation(isLicence, record)}>办理</button>
      </div>
    </div>
  </article>`;
}

/** A camera collects a violation and gives it a serial number; an officer finds it and writes a decision. */
export function linesOf({ wflx, xh, jdsbh, wfxw, wfxwmc, wfdz, fxjgmc, wfsj }: TraffRecord) {
  const isCapture = StringUtil.isNotEmpty(xh);
  return {
    kind: ['处罚类型：', WflxEnum.getTextByCode(wflx)],
    number: isCapture ? ['违法序号：', xh] : ['决定书：', jdsbh],
    behaviour: ['违法行为：', `(${wfxw ?? ''})${wfxwmc ?? ''}`],
    place: ['违法地点：', wfdz],
    agency: [isCapture ? '采集机关 : ' : '发现机关 : ', fxjgmc],
    time: ['违法日期：', StringUtil.truncateTo16(wfsj)],
  } satisfies Record<string, Line>;
}

export function detailLines(...lines: readonly Line[]) {
  return html`<dl class="surveilDetailPanel_lines">
    ${lines.map(([label, text]) => html`<dt>${label}</dt><dd>${text}</dd>`)}
  </dl>`;
}

export function costBox({ xh, wflx, wfjfs, znj, fkje }: TraffRecord) {
  const cost = (label: string, figure: string, unit: string, isOwed = false) =>
    html`<span>${label}<span><b class=${isOwed ? 'owed' : ''}>${figure}</b>${unit}</span></span>`;
  return html`<p class="surveilDetailPanel_costs">
    ${StringUtil.isEmpty(xh) ? nothing : cost('违法计分：', wfjfs || '0', '分')}
    ${wflx === WflxEnum.已处罚的违法事实.code ? cost('滞纳金：', yuanOf(znj), '元') : nothing}
    ${cost('违法金额：', yuanOf(fkje), '元', numberOf(fkje) > 0)}
  </p>`;
}
