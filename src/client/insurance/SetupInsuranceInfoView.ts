/*
 * Shows a quote passed in as a page parameter and asks the server for the car, whose expiry date
 * heads the page. The quote is read while the view is constructed, the request starts in
 * initForUser, and userContent leaves it to car.show to draw the details from the answer.
 */
import './SetupInsuranceInfoView.css';
import { html } from 'lit-html';
import type { CarInfo } from '../../shared/model/insurance/CarInfo';
import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import { dayLength } from '../../shared/util/chinaTime';
import { MyRPC } from '../core/MyRPC';
import { callButton } from './callButton';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { fromNearbyParam, insuranceInfoParam } from './params';

/** One quote in full, with the day on which the car's insurance ends. */
export class SetupInsuranceInfoView extends MyInsuranceUserView {
  private readonly quote = this.requiredParam(insuranceInfoParam);
  private readonly car = this.fetchUnderErrorPanel(() => MyRPC.insurance().QueryCarInfo(this.quote!.carNo));

  override getTitle() {
    return this.car.isHere ? html`车险报价详情<small>${this.quote!.insureName}</small>` : '车险报价详情';
  }

  protected override initForUser(): void {
    // The parameter can be missing; without this return the next line would read from null.
    if (!this.quote) return;
    this.setHeaderRightWidget(callButton(this.quote.insurePhone, 36));
    this.car.load();
  }

  override stop(): void {
    super.stop();
    this.putParam(fromNearbyParam, true);
  }

  protected override userContent() {
    return this.car.show((car) => quoteDetails(this.quote!, car));
  }
}

function quoteDetails({ carNo, items, mark, totalMoney }: InsurePriceResp, car: CarInfo | null) {
  return html`<p class="insuranceInfo_car">${carLine(carNo ?? '', car?.insureExpireDay)}</p>
      <div class="card insuranceInfo selectable">
        ${section('报价详情', items)}${section('优惠说明', mark)}
        <p class="total">${'合计：  '}<b>${totalMoney}</b>元</p>
      </div>`;
}

/**
 * Splits at line breaks of either kind, one paragraph per line; null text gives a single empty
 * paragraph.
 */
const section = (label: string, text: string | null) =>
  html`<section><h2>${label}</h2>${(text ?? '').split(/\r?\n/).map((line) => html`<p>${line}</p>`)}</section>`;

function carLine(carNo: string, expiry: string | null | undefined): string {
  // No match, as for null, leaves year undefined, and the line then does without the date.
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(expiry ?? '') ?? [];
  if (!year) return `车牌号码: ${carNo}`;
  // Counts to local midnight at the start of the last day and cuts the fraction: 36 hours ahead is
  // 1.5 and shows 1, 12 hours past is -0.5 and shows 0.
  const daysLeft = Math.trunc((new Date(+year, +month - 1, +day).getTime() - Date.now()) / dayLength);
  return `您的爱车${carNo}车险将于${year}年${month}月${day}日到期(${daysLeft}天)`;
}
