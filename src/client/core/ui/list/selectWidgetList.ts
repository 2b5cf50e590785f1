import './selectWidgetList.css';
import { html, nothing } from 'lit-html';
import { type Content, shown } from '../content';
import { icon } from '../icons';

export interface SelectWidget {
  readonly title: Content;
  readonly text: Content;
  /** Names a picture of `images/tile/`; another one goes by its path. */
  readonly iconClass?: string;
  readonly picture?: string;
  /** Stands on the picture. */
  readonly badge?: number | string | null;
  /** Stands where rows without a time have an arrow. */
  readonly time?: string | null;
  readonly onTap: () => void;
}

/** Services or vehicles, a tappable row each. */
export function selectWidgetList(rows: readonly SelectWidget[]) {
  return html`<div class="selectWidgetList">${rows.map((row) => selectWidget(row))}</div>`;
}

function selectWidget({
  title,
  text,
  iconClass,
  picture = `images/tile/${iconClass}.png`,
  badge,
  time,
  onTap,
}: SelectWidget) {
  return html`<button class="selectWidgetList_row" @click=${onTap}>
    <span class="selectWidgetList_icon">
      <img src=${picture} width="52" height="48" alt="" />
      ${badge ? html`<b class="selectWidgetList_barNumber">${badge}</b>` : nothing}
    </span>
    <span class="selectWidgetList_texts">
      <span class="selectWidgetList_line">
        <b class="selectWidgetList_name ellipsis">${shown(title)}</b>
        ${time ? html`<time class="selectWidgetList_time">${time}</time>` : nothing}
      </span>
      <span class="selectWidgetList_label ellipsis">${shown(text)}</span>
    </span>
    ${time ? nothing : icon.chevronRight}
  </button>`;
}
