import './violationLines.css';
import { html } from 'lit-html';
import { isCapture, isPenalised, type TraffRecord, WflxEnum } from '../../../shared/model/TraffRecords';
import { StringUtil } from '../../core/util/StringUtil';

type MaybeText = string | null;
export type Line = readonly [caption: string, text: MaybeText];

export function violationLines(lines: readonly Line[]) {
  return html`<dl class="violationLines">${lines.map(([caption, text]) => html`<dt>${caption}</dt><dd>${text}</dd>`)}</dl>`;
}

export const orDash = (text: MaybeText) => (StringUtil.isEmpty(text) ? '-' : text);

export const behaviourOf = ({ wfxw, wfxwmc }: TraffRecord) => `(${wfxw ?? ''})${orDash(wfxwmc)}`;

/** Whether the violation stands on a licence already: it has a decision, and no photo to look at. */
export function isDecided(record: TraffRecord, isLicence: boolean): boolean {
  return isLicence || isPenalised(record) || StringUtil.isNotEmpty(record.jdsbh);
}

/** In the lists of the user's own, where amount and time stand above: what it takes to recognise a violation. */
export function shortLines(record: TraffRecord, isLicence: boolean, isFirst: boolean): readonly Line[] {
  const { jdsbh, hphm, wfdz, fxjgmc } = record;
  const decision: readonly Line[] = [
    ['决定书号:', jdsbh],
    ['车牌:', hphm],
  ];
  // Officers find a violation, cameras collect it. Of the other kinds only the first one of a licence counts as found.
  const isFound = isPenalised(record) || (isFirst && isLicence && !isCapture(record));
  return [
    ...(isDecided(record, isLicence) ? decision : []),
    ['地点:', wfdz],
    ['行为:', behaviourOf(record)],
    [isFound ? '发现机关:' : '采集机关:', fxjgmc],
  ];
}

/** In the lists of a vehicle or licence that was typed, perhaps by a guest: the whole record, as the police file it. */
export function fullLines(record: TraffRecord) {
  const { wflx, xh, jdsbh, wfdz, fxjgmc, wfsj } = record;
  const hasSerial = StringUtil.isNotEmpty(xh);
  return {
    kind: ['处罚类型：', WflxEnum.getTextByCode(wflx)],
    number: hasSerial ? ['违法序号：', xh] : ['决定书：', jdsbh],
    behaviour: ['违法行为：', behaviourOf(record)],
    place: ['违法地点：', wfdz],
    agency: [hasSerial ? '采集机关 : ' : '发现机关 : ', fxjgmc],
    time: ['违法日期：', StringUtil.truncateTo16(wfsj)],
  } satisfies Record<string, Line>;
}
