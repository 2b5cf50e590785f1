import './NoticeWidget.css';
import { html, render } from 'lit-html';
import { DateUtil } from '../../shared/util/DateUtil';

/** A strip at the foot of a list: tells for 3 s how many entries a refresh has brought. */
export class NoticeWidget {
  readonly element = document.createElement('div');

  constructor() {
    this.element.className = 'NoticeWidget';
  }

  showNewCount(count: number, time: Date): void {
    render(html`有<b>${count}</b>条新增信息<small>${DateUtil.formatDateTime(time)}</small>`, this.element);
    this.element.classList.add('shown');
    setTimeout(() => this.element.classList.remove('shown'), 3000);
  }
}
