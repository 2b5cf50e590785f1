import './sideButton.css';
import { html, nothing } from 'lit-html';

/** Each button's picture, and the one that shows it switched on. */
const IconRight = {
  路口视频: ['lkship01', 'lkship02'],
  高发违停: ['weiting01', 'weiting02'],
  附近终端: ['zhongduan01', 'zhongduan02'],
  事故报案: ['shigu', 'shiguB'],
  上报路况: ['shangbao', 'shangbaoB'],
  分享行程: ['fenxiang', 'fenxiang'],
  显示: ['xsh', 'xshB'],
} as const;

export type SideButtonName = keyof typeof IconRight;

interface Look {
  readonly isPressed?: boolean;
  /** Its distance from an edge, such as "top: 60px", for one that lies on the map. */
  readonly at?: string;
}

export function sideButton(name: SideButtonName, onTap: (button: Element) => void, { isPressed, at }: Look) {
  return html`<button class="sideButton ${at ? 'floating' : ''}" style=${at ?? nothing}
    aria-pressed=${isPressed ?? nothing} @click=${(event: Event) => onTap(event.currentTarget as Element)}>
    <img src="images/2.0/lsh/${IconRight[name][isPressed ? 1 : 0]}.png" width="45" height="45" alt="" />${name}
  </button>`;
}
