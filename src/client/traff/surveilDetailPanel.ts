/*
 * Draws an opened violation: a head that folds it, its remaining lines, its costs and three keys.
 * The panel keeps no state; the caller owns the open row and passes `fold` to close it.
 * `isLicence` changes nothing in the drawing and is only handed on to the actions behind the keys.
 */
import './common/violationKeys.css';
import './surveilDetailPanel.css';
import { html, nothing } from 'lit-html';
import { isPenalised, numberOf, type TraffRecord } from '../../shared/model/TraffRecords';
import { StringUtil } from '../core/util/StringUtil';
import { fullLines, violationLines } from './common/violationLines';
import { handleViolation, openPhoto, openPlace } from './handleViolation';
import { icon } from './icons';
import { yuanOf } from './recordTexts';

/** A violation in full, in the place of its row. A tap on its head folds it. */
export function surveilDetailPanel(isLicence: boolean, record: TraffRecord, fold: () => void) {
  const { kind, number, behaviour, place, agency, time } = fullLines(record);
  return html`<article class="surveilDetailPanel">
    <button class="head" aria-expanded="true" @click=${fold}>${violationLines([kind, number])}${icon.chevronUp}</button>
    <div class="body">
      ${violationLines([behaviour, place, agency, time])} ${costBox(record)}
      <div class="violationKeys">
        <button @click=${() => openPhoto(isLicence, record)}>${icon.photo}[现场照片]</button>
        <button @click=${() => openPlace(isLicence, record)}>${icon.mapPin}[地图]</button>
        <button class="handle" @click=${() => handleViolation(isLicence, record)}>办理</button>
      </div>
    </div>
  </article>`;
}

/**
 * The amount is always shown, the points only with a non-empty `xh` and the late fee only for a
 * penalised record. A missing amount therefore reads as zero and a damaged one as "-", both
 * through `yuanOf`.
 */
export function costBox(record: TraffRecord) {
  const { xh, wfjfs, znj, fkje } = record;
  // Only the amount passes `isOwed`, so points and late fee are never marked as owed.
  const cost = (label: string, figure: string, unit: string, isOwed = false) =>
    html`<span>${label}<span><b class=${isOwed ? 'owed' : ''}>${figure}</b>${unit}</span></span>`;
  return html`<p class="surveilDetailPanel_costs">
    ${StringUtil.isEmpty(xh) ? nothing : cost('违法计分：', wfjfs || '0', '分')}
    ${isPenalised(record) ? cost('滞纳金：', yuanOf(znj), '元') : nothing}
    ${cost('违法金额：', yuanOf(fkje), '元', numberOf(fkje) > 0)}
  </p>`;
}
