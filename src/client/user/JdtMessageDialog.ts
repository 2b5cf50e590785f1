import './JdtMessageDialog.css';
import { html, render } from 'lit-html';
import { Overlay } from '../core/ui/dialog/Overlay';

const fullWidth = 120;
const stepTime = 100;
/** The server tells no progress: the bar waits short of its end for the answer. */
const mostPercent = 99;

/** Progress of a login in the mirror's own edition of the app. */
class JdtDialog extends Overlay {
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor() {
    super('JdtMessageDialog');
  }

  show(): this {
    let percent = 0;
    this.timer = setInterval(() => {
      percent = Math.min(percent + 3, mostPercent);
      render(progress(percent), this.element);
    }, stepTime);
    return this.showContent(progress(percent));
  }

  override hide(): this {
    clearInterval(this.timer);
    return super.hide();
  }
}

function progress(percent: number) {
  const width = Math.trunc((percent * fullWidth) / 100);
  return html`<div class="MessageDialog_progress JdtMessageDialog_login">
    <div class="JdtMessageDialog_track"><div class="JdtMessageDialog_bar" style="width: ${width}px"></div></div>
    <span>Movra正在努力登录...${percent}%</span>
  </div>`;
}

/** Gives its end, as the `wait` of a call does. */
export function showLoginProgress(): () => void {
  const dialog = new JdtDialog().show();
  return () => dialog.hide();
}
