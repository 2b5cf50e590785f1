import './UploadSuccessPanel.css';
import { html, nothing, render } from 'lit-html';
import { rootPanel } from '../../core/ui/root';

const shownTime = 2000;

/** Thanks the user for a moment, and shows the experience points that were earned. */
export const UploadSuccessPanel = {
  show({ text = '信息已收集至交管部门', points = 0 }): void {
    const box = document.createElement('div');
    box.className = 'UploadSuccessPanel';
    box.role = 'status';
    render(
      html`<p>${text}<small>感谢你的热心</small></p>
        ${points > 0 ? html`<p>经验值<b>+${points}</b></p>` : nothing}`,
      box,
    );
    rootPanel.append(box);
    setTimeout(() => box.remove(), shownTime);
  },
};
