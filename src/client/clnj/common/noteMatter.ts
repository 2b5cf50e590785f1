import './noteMatter.css';
import { html, nothing } from 'lit-html';
import { numberedItems } from '../../core/ui/list/numberedItems';
import { inspectionCities } from './CityInfoView';

/** Numbered items; a text between them is a sub-heading, one after them a remark. */
type Part = string | readonly string[];

/** What a city has to say, under its headings. */
export type Notes = Readonly<Record<string, readonly Part[]>>;

/** `notes` has those of the home city and of the second one; any other city has none. */
export function noteMatter(city: string, notes: readonly Notes[]) {
  const own = notes[inspectionCities.indexOf(city)];
  if (!own) return nothing;
  const part = (text: Part) => (typeof text === 'string' ? html`<p>${text}</p>` : numberedItems(text));
  return html`${Object.entries(own).map(
    ([heading, parts]) => html`<section class="card noteMatter"><h2>${heading}</h2>${parts.map(part)}</section>`,
  )}`;
}
