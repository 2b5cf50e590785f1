import './MovraStatusBar.css';
import { html, nothing, render } from 'lit-html';
import { DateUtil } from '../../shared/util/DateUtil';
import { icon } from './icons';

/** Tells how recent the list below it is, and how far a query has come. */
export class MovraStatusBar {
  readonly element = document.createElement('div');
  private readonly onRefresh: () => void;
  private updated: Date | null = null;

  constructor(onRefresh: () => void) {
    this.onRefresh = onRefresh;
    this.element.className = 'MovraStatusBar';
    this.showFailure();
  }

  showProgress(percent: number): void {
    const ring = html`<i class="ring" style="--angle: ${Math.trunc(percent * 3.6)}deg"><b>${percent}%</b></i>`;
    render(html`<span>Movra正在帮您努力查询......</span>${ring}`, this.element);
  }

  showUpdated(updated: Date): void {
    this.updated = updated;
    this.show(`已于${DateUtil.formatDateTime(updated)}更新`);
  }

  showFailure(): void {
    const { updated } = this;
    const warning = html`<button aria-label="更新时间" @click=${() => updated && this.showUpdated(updated)}>
      ${icon.alertTriangle}
    </button>`;
    this.show('查询失败，请稍后再试......', warning);
  }

  private show(text: string, warning: unknown = nothing): void {
    render(
      html`${warning}<span>${text}</span>
        <button aria-label="刷新" @click=${this.onRefresh}>${icon.refresh}</button>`,
      this.element,
    );
  }
}
