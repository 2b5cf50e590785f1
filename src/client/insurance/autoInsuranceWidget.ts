/*
 * Turns one item of the insurance corner into a row. The first of uadviseComment, adviseComment,
 * insurePrice and activityInfo that is set decides the kind, and an item with none of them draws
 * nothing. Advice and replies become chat panels that take the time themselves, while quotes and
 * promotions become cards below a separate time text. A tap on a card goes on through openQuote or
 * openPromotion.
 */
import './autoInsuranceWidget.css';
import { html, nothing } from 'lit-html';
import type { InsuranceStoreBean } from '../../shared/model/insurance/InsuranceStoreBean';
import type { InsurePrice } from '../../shared/model/insurance/InsurePrice';
import { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { replyMsgPanel, sendMsgPanel } from '../core/chat/chatBox';
import { timeText } from '../core/chat/chatTime';
import { messageCard } from '../core/chat/messageCard';
import { shown } from '../core/ui/content';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { openPromotion, openQuote } from './ways';

const link = '查看详情';

/** A row of the insurance corner: a quote, a promotion, the user's advice or the desk's reply. */
export function autoInsuranceWidget(item: InsuranceStoreBean, hasLabel: boolean, isNewest: boolean) {
  const time = hasLabel && item.createTime ? DateTimeUtil.formatRelative(item.createTime) : '';
  if (item.uadviseComment) {
    const { adviseId, adviseText } = item.uadviseComment;
    // A missing id wins over the position: null gives 'leaves' even in the newest row, an id of 7
    // gives 'waits' there and no state further up.
    return sendMsgPanel(adviseText, time, adviseId === null ? 'leaves' : isNewest ? 'waits' : undefined);
  }
  if (item.adviseComment) return replyMsgPanel(item.adviseComment.commentText, time);
  if (item.insurePrice) return html`${timeText(time)}${quoteCard(item.insurePrice)}`;
  return item.activityInfo ? html`${timeText(time)}${promotionCard(item)}` : nothing;
}

function quoteCard({ carNo, carType, insureUid, items, mark, totalMoney, insureName, insurePhone }: InsurePrice) {
  // A total of 1200 gives '1200', and null gives '' where String alone would print 'null'. The
  // card and the opened quote share this text.
  const total = String(totalMoney ?? '');
  const onTap = () => {
    AnalyticsUtil.trackEventChecked('门店服务', '点击', '历史报价');
    const quote = { carNo, carType, items, mark, insureName, insurePhone };
    openQuote(new InsurePriceResp({ ...quote, insureUid: insureUid ?? 0, totalMoney: total }));
  };
  const sum = html`<span class="autoInsurance_sum">合计<b class="autoInsurance_total">${total}</b>元</span>`;
  const text = html`客户经理${insureName}给您发来车险报价，${sum}`;
  return messageCard({ title: '车险报价', text, link, onTap });
}

function promotionCard(item: InsuranceStoreBean) {
  // The `!` holds because autoInsuranceWidget comes here only with activityInfo set.
  const { title, mediaInfo, contents } = item.activityInfo!;
  const picture = mediaInfo ? html`<img class="autoInsurance_picture" src=${mediaInfo} alt="" />` : nothing;
  return messageCard({ title, text: html`${picture}${shown(contents)}`, link, onTap: () => openPromotion(item) });
}
