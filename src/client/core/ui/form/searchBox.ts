import './searchBox.css';
import { html } from 'lit-html';
import { icon } from '../icons';
import type { MTextBox } from './MTextBox';

/** The title of a screen that searches. The keyboard's enter key searches, too. */
export function searchBox(box: MTextBox, onSearch: () => void) {
  const submit = (event: Event) => {
    event.preventDefault();
    onSearch();
  };
  return html`<form class="searchBox" role="search" @submit=${submit}>${box.element}</form>`;
}

/** Stands below the header, looks like a box and leads to the screen that searches. */
export function searchEntry(text: string, onTap: () => void) {
  return html`<div class="searchBox_entry"><button @click=${onTap}>${icon.search}${text}</button></div>`;
}

/** Stands in place of what a search or a choice will show. */
export function searchHint(text: string, isSearching = false) {
  return isSearching
    ? html`<p class="searchBox_hint" role="status"><i class="spinner"></i>${text}</p>`
    : html`<p class="searchBox_hint">${text}</p>`;
}
