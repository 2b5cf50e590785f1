import './actionSheet.css';
import { html, nothing } from 'lit-html';
import { MPopinDialog } from './MPopinDialog';

interface Action {
  readonly text: string;
  readonly isDestructive?: boolean;
  readonly onTap: () => void;
}

/** Slides up with a few things to do and "取消". Any tap closes it, and so does the back key. */
export function showActionSheet(actions: readonly Action[], question?: string): void {
  const popin = new MPopinDialog();
  popin.show(actionSheet(popin, actions, { text: '取消', onTap() {} }, question));
}

/** The rows of such a sheet; `last` stands apart below the others. */
export function actionSheet(popin: MPopinDialog, actions: readonly Action[], last: Action, question?: string) {
  const row = ({ text, isDestructive, onTap }: Action) => {
    const tap = () => {
      popin.hide();
      onTap();
    };
    return html`<button ?data-destructive=${isDestructive} @click=${tap}>${text}</button>`;
  };
  return html`<div class="actionSheet">
    <div>${question ? html`<p>${question}</p>` : nothing}${actions.map(row)}</div>
    <div class="last">${row(last)}</div>
  </div>`;
}
