import './historyList.css';
import { html } from 'lit-html';
import { numberOf } from '../../../shared/model/TraffRecords';
import type { WfxwDetailInfo } from '../../../shared/model/WfxwDetailInfo';
import { cellList } from '../../core/ui/list/cellList';

/** The past violations of one kind of behaviour. */
export type Group = readonly [name: string, violations: readonly WfxwDetailInfo[] | null];

/** A row for each kind of behaviour: how often, and for how many points. */
export const historyList = (groups: readonly Group[], open: (group: Group) => void) =>
  cellList(groups.map((group) => [group[0], () => open(group), figuresOf(group)]));

function figuresOf([, violations]: Group) {
  const points = (violations ?? []).reduce((sum, violation) => sum + numberOf(violation.points), 0);
  return html`<small class="historyList_figures">
    <b>${violations?.length ?? 0}</b>次&nbsp;&nbsp;&nbsp;共扣<b>${points}</b>分
  </small>`;
}
