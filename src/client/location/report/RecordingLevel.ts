import './RecordingLevel.css';
import { html, render } from 'lit-html';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { rootPanel } from '../../core/ui/root';

const bars = ['4', '3', '2', '1'];

/** Shows that the phone is listening, and how loud it is. */
export class RecordingLevel {
  private readonly element = document.createElement('div');
  private timer: ReturnType<typeof setInterval> | undefined;

  showRecordingLevel(): void {
    this.element.className = 'RecordingLevel';
    this.setRecordingLevel('0');
    rootPanel.append(this.element);
    // Where the phone can't tell, the bars still move.
    const level = () => MyNativeProxy.getVolume() ?? bars[Math.floor(Math.random() * bars.length)];
    this.timer = setInterval(() => this.setRecordingLevel(level()), 500);
  }

  hideRecordingLevel(): void {
    clearInterval(this.timer);
    this.element.remove();
  }

  private setRecordingLevel(level: string): void {
    const isLit = (bar: string) => bars.includes(level) && bar <= level;
    render(
      html`<img src="images/2.0/lsh/mai02.png" width="44" height="44" alt="" />
        <span>${bars.map((bar) => html`<i class=${isLit(bar) ? 'lit' : ''}></i>`)}</span>
        <p>结束后发送</p>`,
      this.element,
    );
  }
}
