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

/** The address of a user's head picture, given as Base64 text; a plain one for who has none. */
export const headAddress = (picture?: string | null) =>
  picture?.trim() ? `data:image/jpeg;base64,${picture}` : 'images/2.0/other/mrtouxiang.png';

export const userHeadImage = (size?: number) => headImage(headAddress(MySession.loginUser?.headImage), size);
