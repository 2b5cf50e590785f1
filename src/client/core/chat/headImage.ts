import './headImage.css';
import { html } from 'lit-html';
import { MySession } from '../MySession';

/** A round picture of somebody; the service's desk without an address. */
export function headImage(address: string | null = null, size = 36) {
  return html`<img
    class="headImage"
    src=${address || 'images/2.0/other/touxiang.png'}
    width=${size}
    height=${size}
    alt=""
  />`;
}

export function userHeadImage(size?: number) {
  const picture = MySession.loginUser?.headImage;
  return headImage(picture ? `data:image/jpeg;base64,${picture}` : 'images/2.0/other/mrtouxiang.png', size);
}
