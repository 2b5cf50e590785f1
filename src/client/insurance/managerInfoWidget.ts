/*
 * Draws an account manager as a list row with two separate buttons, so that a tap on the chat
 * button doesn't also open the details. The chat button is there only for an enabled manager. The
 * details need a logged-in user: openDetail either goes there directly or leaves the same step
 * under afterLoginParam and goes to the login screen.
 */
import './managerInfoWidget.css';
import { html, nothing } from 'lit-html';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { headImage } from '../core/chat/headImage';
import { clientFactory } from '../core/MyFactoryImpl';
import { MySession } from '../core/MySession';
import { StringUtil } from '../core/util/StringUtil';
import { InsurancePlace, UserPlace } from '../places';
import { afterLoginParam } from '../user/params';
import { icon } from './icons';
import { insureUserParam } from './params';
import { openChat } from './ways';

/** An account manager in a list: a tap opens the details, the button the chat. */
export function managerInfoWidget(manager: Insureuser) {
  const { displyName, serviceCustomernum, headMediapath, org, activityInfo, enabled } = manager;
  // A missing activity, or a title of blanks, ends as '' and drops the whole gift line.
  const activity = StringUtil.trimToEmpty(activityInfo?.title);
  return html`<div class="managerInfo">
    <button class="managerInfo_firstLine" @click=${() => openDetail(manager)}>
      ${headImage(headMediapath, 48)}
      <span class="managerInfo_name">
        <span class="ellipsis">${displyName}</span>
        <span class="managerInfo_customer">(已服务：${serviceCustomernum}人)</span>
      </span>
      <span class="managerInfo_storeAddress ellipsis">${icon.mapPin}${org?.address}</span>
      <span class="managerInfoWidget_distance">${manager.distanceText()}</span>
      ${activity ? html`<span class="managerInfo_activity">${gift}<span class="ellipsis">${activity}</span></span>` : nothing}
    </button>
    ${
      enabled
        ? html`<button class="managerInfo_messageBtn" aria-label="发送消息" @click=${() => openChat(manager)}>
          ${icon.message}
        </button>`
        : nothing
    }
  </div>`;
}

const gift = html`<img src="images/2.0/bx/gift.png" width="18" height="18" alt="" />`;

function openDetail(manager: Insureuser): void {
  // The closure holds the chosen manager, so the step can run after the login without this row.
  // The parameter is put before goTo, so that it is set when the details screen starts.
  const open = () => {
    clientFactory.putParam(insureUserParam, manager);
    clientFactory.placeController.goTo(new InsurancePlace('SetupAccountManagerDetailView'));
  };
  if (MySession.loginUser) {
    open();
  } else {
    clientFactory.putParam(afterLoginParam, open);
    clientFactory.placeController.goTo(new UserPlace('SetupLoginView'));
  }
}
