import './siteRow.css';
import { html, nothing } from 'lit-html';
import { dial } from '../dial';
import { icon } from '../icons';

interface SiteRow {
  readonly name: string | null;
  readonly address: string | null;
  /** As it is shown: "456m". */
  readonly distance?: string;
  /** Gives the row a key that dials it. */
  readonly phone?: string | null;
  /** Leads to the map. A row that leads nowhere shows long texts whole. */
  readonly onTap?: () => void;
}

/** An office, a station or a workshop: rows stand in a card. */
export function siteRow({ name, address, distance, phone, onTap }: SiteRow) {
  const cut = onTap ? 'ellipsis' : '';
  const site = html`<img src="images/core/site.png" width="40" height="40" alt="" />
    <span class="texts">
      <span class="line"><b class=${cut}>${name}</b>${distance ? html`<small>${distance}</small>` : nothing}</span>
      <span class="address ${cut}">${address}</span>
    </span>`;
  return html`<div class="siteRow">
    ${onTap ? html`<button class="site" @click=${onTap}>${site}${icon.chevronRight}</button>` : html`<div class="site">${site}</div>`}
    ${phone ? callKey(phone) : nothing}
  </div>`;
}

const callKey = (phone: string) =>
  html`<button class="call" aria-label="拨打${phone}" @click=${() => dial(phone)}>
    <img src="images/core/call.png" width="36" height="36" alt="" />
  </button>`;
