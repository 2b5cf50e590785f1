import './payMethod.css';
import { html } from 'lit-html';
import { sectionTitle } from '../../core/ui/list/sectionTitle';
import { icon } from '../icons';

/** There is one way to pay, and it is chosen. */
export const payMethod = html`${sectionTitle('请选择支付方式')}
  <div class="card payMethod">
    <img src="images/traff/violation/unionPay.png" width="36" height="24" alt="" />银联手机支付${icon.circleCheck}
  </div>`;
