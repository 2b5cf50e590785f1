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
  const row = ({ text, isDestructive, onTap }: Action) => {
    const tap = () => {
      popin.hide();
      onTap();
    };
    return html`<button ?data-destructive=${isDestructive} @click=${tap}>${text}</button>`;
  };
  popin.show(html`<div class="actionSheet">
    <div>${question ? html`<p>${question}</p>` : nothing}${actions.map(row)}</div>
    <div><button class="cancel" @click=${() => popin.hide()}>取消</button></div>
  </div>`);
}
