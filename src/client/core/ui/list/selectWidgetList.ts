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
  return html`<div class="home_SelectWidgetList">${rows.map((row) => selectWidget(row))}</div>`;
}

function selectWidget({
  title,
  text,
  iconClass,
  picture = `images/tile/${iconClass}.svg`,
  badge,
  time,
  onTap,
}: SelectWidget) {
  return html`<button class="selectWidget_height" @click=${onTap}>
    <span class="selectWidget_icon">
      <img src=${picture} width="52" height="48" alt="" />
      ${badge ? html`<b class="selectWidget_barNumber">${badge}</b>` : nothing}
    </span>
    <span class="selectWidget_texts">
      <span class="selectWidget_line">
        <b class="selectWidget_name ellipsis">${shown(title)}</b>
        ${time ? html`<time class="selectWidget_time">${time}</time>` : nothing}
      </span>
      <span class="selectWidget_label ellipsis">${shown(text)}</span>
    </span>
    ${time ? nothing : icon.chevronRight}
  </button>`;
}
