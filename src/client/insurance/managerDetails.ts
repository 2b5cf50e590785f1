/*
 * Draws one account manager in three cards: the person with the store, the pictures of the
 * services, and the promotions. It works from the given Insureuser alone and fetches nothing.
 * Missing services or promotions lead to a fixed text, a missing org to blank lines. What a tap on
 * a promotion does is up to the caller, through onPromotion.
 */
import './managerDetails.css';
import { html } from 'lit-html';
import type { Activityinfo } from '../../shared/model/insurance/Activityinfo';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { headImage } from '../core/chat/headImage';
import { shown } from '../core/ui/content';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { StringUtil } from '../core/util/StringUtil';
import { callButton } from './callButton';
import { icon } from './icons';

/** Who the manager is, where the store stands, what it offers. */
export function managerDetails(manager: Insureuser, onPromotion: (activity: Activityinfo) => void) {
  const { headMediapath, displyName, serviceCustomernum, phoneNo, introduction, org, activityInfos } = manager;
  // A service without a picture adds no entry: three services with one mediapath give one image.
  // If none has a picture, the length is 0 and the fixed text appears.
  const pictures = (org?.services ?? []).flatMap(({ mediapath }) =>
    mediapath ? html`<img src=${mediapath} alt="" />` : [],
  );
  const promotions = (activityInfos ?? []).map((activity) => promotionRow(activity, () => onPromotion(activity)));
  return html`<div class="card">
      <div class="managerDetails_person">
        ${headImage(headMediapath, 60)}
        <p><b class="ellipsis">${displyName}</b><span>(已服务： ${serviceCustomernum}人)</span></p>
        ${callButton(phoneNo, 44)}
      </div>
      <p class="managerDetails_line"><span class="label">介绍</span><span>${shown(introduction)}</span></p>
      <p class="managerDetails_line"><span class="label">门店:</span><span>${org?.name}</span></p>
      <p class="managerDetails_line"><span class="label">${icon.mapPin}</span><span>${org?.address}</span></p>
    </div>
    <section class="card managerDetails_part">
      <h2>服务内容</h2>
      ${pictures.length ? html`<div class="pictures">${pictures}</div>` : html`<p>暂无服务内容</p>`}
    </section>
    <section class="card managerDetails_part">
      <h2>优惠活动</h2>
      ${promotions.length ? promotions : html`<p>暂无优惠活动</p>`}
    </section>`;
}

/**
 * The day is shown without its year, so 5 March reads 03-05. Without a createTime the time element
 * stays, but empty.
 */
const promotionRow = ({ createTime, title }: Activityinfo, onTap: () => void) =>
  html`<button @click=${onTap}>
    <time>${createTime && DateTimeUtil.format('MM-dd', createTime)}</time>
    <span class="ellipsis">${StringUtil.trimToEmpty(title)}</span>${icon.chevronRight}
  </button>`;
