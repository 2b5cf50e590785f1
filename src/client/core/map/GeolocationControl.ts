import './GeolocationControl.css';
import { html, render } from 'lit-html';
import type { GeoMap } from '../../../platform/map';
import type { Failure } from '../../../platform/shell';
import { Toast } from '../ui/dialog/Toast';
import { type MapFix, MapGeolocation } from './MapGeolocation';

interface GeolocationControlOptions {
  /** Above the map's lower edge, in pixels. */
  readonly bottom: number;
  /** How long the phone may look for its position, in ms. */
  readonly timeout: number;
  readonly onFix: (fix: MapFix) => void;
  readonly onFailure?: (failure: Failure) => void;
}

/**
 * The key in the map's lower left corner that finds the user. After that it is hidden until the map is
 * dragged elsewhere. Its element stands beside the map's.
 */
export class GeolocationControl {
  readonly element = document.createElement('button');

  constructor(map: GeoMap, { bottom, timeout, onFix, onFailure = tellPositionFailure }: GeolocationControlOptions) {
    const { element } = this;
    element.className = 'GeolocationControl';
    element.ariaLabel = '定位';
    element.style.bottom = `${bottom}px`;
    render(html`<img src="images/2.0/lsh/dingwei.png" width="38" height="38" alt="" />`, element);
    element.addEventListener('click', () => {
      Toast.make('正在定位您的位置...', 3500).show();
      MapGeolocation.getCurrentPosition({ timeout }).then(
        (fix) => {
          if (!element.isConnected) return;
          this.hide();
          onFix(fix);
        },
        (failure) => {
          if (element.isConnected) onFailure(failure);
        },
      );
    });
    map.addEventListener('dragend', () => {
      element.hidden = false;
    });
  }

  /** The map shows the user already. */
  hide(): void {
    this.element.hidden = true;
  }
}

const failures: Readonly<Record<number, string>> = { 1: '您不允许地理定位', 2: '无法获取当前位置' };

export function tellPositionFailure({ code }: Failure): void {
  Toast.make(failures[code] ?? '定位超时', 3500).show();
}
