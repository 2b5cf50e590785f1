/*
 * Draws the details of a case: facts, photos, state and a card for each party. caseDetail() puts
 * the page together, and parties() decides which people appear and whether their shares of
 * responsibility may be shown. A case closed without a decision has no party cards.
 */
import './caseDetail.css';
import { html, nothing } from 'lit-html';
import type { AcInfo } from '../../../shared/model/remoterespy/AcInfo';
import { detailCard } from '../../core/ui/list/detailCard';
import { caseStatus } from './caseStatus';
import { YcdzUtil } from './YcdzUtil';

interface Shown {
  readonly place: string;
  /** The addresses of the photos. */
  readonly pictures: readonly string[];
  /** In place of the words for the case's state. */
  readonly statusText?: string;
}

const closedUndecided = '41';

/** A case with its photos, its state and who is responsible. */
export function caseDetail(info: AcInfo, { place, pictures, statusText }: Shown) {
  const facts = [
    ['事故编号：', info.acId],
    ['事故时间：', info.acTime],
    ['事故地点：', place],
  ] as const;
  return html`<div class="caseDetail">
    ${detailCard(facts, '事故信息')}
    <section class="card">
      <h3>事故照片</h3>
      <div class="photos">${pictures.map((address) => html`<img src=${address} alt="事故照片" />`)}</div>
    </section>
    ${detailCard([['受理状态', caseStatus(info.acStatus, statusText)]])}
    ${info.acStatus === closedUndecided ? nothing : parties(info)}
  </div>`;
}

function parties(info: AcInfo) {
  // If the first code has a text and the second has none, both shares are dropped and both cards
  // show an empty one.
  const shares = [info.aC_Responsibility1, info.aC_Responsibility2].map(YcdzUtil.responsibilityText);
  // One party's share alone would read like a decision.
  const [first, second] = shares.every(Boolean) ? shares : [];
  // Null means that the card has no line for responsibility at all, while an empty string keeps
  // the line and leaves it blank.
  const all = [
    ['甲方', info.uName1, info.uMobile1, info.insurer1, first ?? ''],
    ['乙方', info.uName2, info.uMobile2, info.insurer2, second ?? ''],
    ['丙方', info.uName3, info.uMobile3, info.insurer3, null],
  ] as const;
  return all.map(([title, name, phone, insurer, share], at) => {
    // The first party's card is drawn even without a name, since it carries the heading of the
    // section.
    if (at && !name) return nothing;
    // Without a name, phone and insurer are held back too.
    const lines = [
      [title, name],
      ['联系电话', name && phone],
      ['保险公司', name && insurer],
    ] as const;
    return detailCard(
      share === null ? lines : [...lines, ['责任', html`<b>${share}</b>`]],
      at ? undefined : '责任界定',
    );
  });
}
