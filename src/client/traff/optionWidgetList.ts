import './optionWidgetList.css';
import { html } from 'lit-html';
import { type SelectWidget, selectWidgetList } from '../core/ui/list/selectWidgetList';

type OptionWidget = Pick<SelectWidget, 'title' | 'text' | 'iconClass'> & { readonly onTap?: () => void };

/** What a screen offers to do next: a card each. Without `onTap` it only informs. */
export function optionWidgetList(options: readonly OptionWidget[]) {
  const card = ({ onTap = () => {}, ...option }: OptionWidget) =>
    html`<div class="card flush optionWidgetList_card">${selectWidgetList([{ ...option, onTap }])}</div>`;
  return options.map(card);
}
