/*
 * Draws one case as a button with its time, place and state. The whole row takes the tap, and the
 * place is passed in separately because the caller finds it later than the case.
 */
import './remotResponsibilityQueryDetailView.css';
import { html } from 'lit-html';
import type { RemoterespyListDetail } from '../../shared/model/remoterespy/RemoterespyListDetail';
import { icon } from '../core/ui/icons';
import { caseStatus } from './common/caseStatus';

/** A row of the list of cases. */
export function remotResponsibilityQueryDetailView(found: RemoterespyListDetail, place: string, onTap: () => void) {
  return html`<button class="card remotResponsibilityQueryDetail" @click=${onTap}>
    <small>事故时间：</small><span>${found.acTime}</span>
    <small>事故地点：</small><span class="ellipsis">${place}</span>
    <small>受理状态：</small>${caseStatus(found.acStatus)}
    ${icon.chevronRight}
  </button>`;
}
