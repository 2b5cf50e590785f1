import './PlaceholderView.css';
import { html } from 'lit-html';
import { PhoneView } from './PhoneView';

/** Stands in for every view that no `screens.ts` names. */
export class PlaceholderView extends PhoneView {
  protected override content() {
    return html`<div class="placeholder"><b>正在建设</b><p>该功能即将开放，敬请期待</p></div>`;
  }
}
