import './stepBar.css';
import { html } from 'lit-html';
import { icon } from '../core/ui/icons';

/** Shows at the foot of a form how far the user has come; `current` counts from 1. */
function stepBar(names: readonly string[], current: number) {
  const step = (name: string, at: number) => html`<li
    class=${at < current ? 'reached' : ''}
    aria-current=${at === current - 1 ? 'step' : 'false'}
  >
    <i>${at < current - 1 ? icon.check : at + 1}</i>${name}
  </li>`;
  return html`<ol class="stepBar">${names.map(step)}</ol>`;
}

/** The way of a new user, from the phone number to the licence. */
export const registerSteps = (current: number) =>
  stepBar(['验证手机号', '设置密码', '登记车辆', '登记驾驶证'], current);

/** The way to a new password. */
export const passwordSteps = (current: number) => stepBar(['验证手机号', '设置新密码'], current);
