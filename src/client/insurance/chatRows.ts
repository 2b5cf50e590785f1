/*
 * Builds the rows of a chat with an account manager: incoming messages on the left beside the
 * manager's picture, outgoing ones on the right beside the user's. The chattype picks the content:
 * a quote box is made only for incoming messages, an enquiry box only for outgoing ones, and
 * plainContent handles the rest. A tapped picture opens in FullPicture, one overlay that the rows
 * share.
 */
import './chatRows.css';
import { html, nothing } from 'lit-html';
import { ChatType } from '../../shared/_enum/ChatType';
import type { InsureChat } from '../../shared/model/insurance/InsureChat';
import { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { chatBox, leavingMark } from '../core/chat/chatBox';
import { headImage, userHeadImage } from '../core/chat/headImage';
import { MySession } from '../core/MySession';
import { Overlay } from '../core/ui/dialog/Overlay';
import { enquiryBox, quoteBox } from './insuranceBoxes';

const { 文字, 图片, 车险询价, 车险报价 } = ChatType;

/** A picture of the chat over the whole page; a tap closes it. */
class Picture extends Overlay {
  constructor() {
    super('chatRows_full');
    this.element.addEventListener('click', () => this.hide());
  }

  show(address: string): this {
    return this.showContent(html`<img src=${address} alt="图片" />`);
  }
}

export const FullPicture = new Picture();

export function incomingRow(message: InsureChat, { headMediapath, displyName, phoneNo }: Insureuser) {
  const { chattype, carNo, items, mark, totalMoney, contents } = message;
  const quote = { carNo, items, mark, totalMoney, insureName: displyName, insurePhone: phoneNo };
  // The name and number in the quote are the manager's, not the message's. The box shows contents
  // as the amount and falls back to totalMoney only when contents is null.
  const content = chattype === 车险报价.code ? quoteBox(new InsurePriceResp(quote), contents) : plainContent(message);
  return chatBox('left', headImage(headMediapath), content);
}

/** A message may be on its way still; one that couldn't be sent can be sent again. */
export function outgoingRow(message: InsureChat, state: 'leaves' | (() => void) | null) {
  const { chattype, carNo, carOwner } = message;
  const phoneNo = MySession.loginUser?.phoneNo ?? null;
  const content = chattype === 车险询价.code ? enquiryBox(carNo, phoneNo, carOwner) : plainContent(message);
  // 'leaves' must be tested first: a filled string is truthy as well and would otherwise be taken
  // for the resend handler.
  const mark = state === 'leaves' ? leavingMark : state ? unsentMark(state) : nothing;
  return chatBox('right', userHeadImage(), content, mark);
}

const unsentMark = (resend: () => void) =>
  html`<button class="chatRows_mark" aria-label="未发送，点此重发" @click=${resend}>
    <img src="images/chexianfuwu/tishi.png" width="38" height="38" alt="" />
  </button>`;

function plainContent({ chattype, contents, mediaInfo }: InsureChat) {
  // Other types give null, for instance an outgoing 车险报价.
  if (chattype !== 图片.code) return chattype === 文字.code ? contents : null;
  // `||` puts the logo in place of an empty address too, not just of null.
  const address = mediaInfo || 'images/logo1.png';
  return html`<button class="chatRows_picture" aria-label="图片" @click=${() => FullPicture.show(address)}>
    <img src=${address} alt="" />
  </button>`;
}
