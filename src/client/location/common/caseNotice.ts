import './caseNotice.css';
import { html, nothing } from 'lit-html';

/** Says how far a case has come, with its number and what to do now. */
export function caseNotice(picture: 'success' | 'pending', title: string, caseId: string | null, advice: string) {
  return html`<div class="caseNotice">
    <img src="images/state/${picture}.svg" width="88" height="88" alt="" />
    <h2>${title}</h2>
    ${caseId ? html`<p class="number selectable">编号<b>${caseId}</b></p>` : nothing}
    <p class="advice">${advice}</p>
  </div>`;
}

/** The photos are with the police, who have yet to look at them. */
export function uploadedNotice(caseId: string | null) {
  const advice = '系统正在查验拍摄的现场取证照片是否清晰,请您在确保安全的情况下,在原地稍后,等待系统推送审核结果。';
  return caseNotice('pending', '您的事故报案 信息已上传', caseId, advice);
}
