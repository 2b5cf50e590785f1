import './selectionMark.css';
import { html, nothing } from 'lit-html';
import { icon } from '../core/ui/icons';

/** The circle at the end of a row; none while rows can't be chosen. */
export function selectionMark(isSelected: boolean | undefined) {
  return isSelected === undefined
    ? nothing
    : html`<i class="selectionMark" ?data-selected=${isSelected}>${icon.check}</i>`;
}
