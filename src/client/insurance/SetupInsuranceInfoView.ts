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
  private found: { readonly quote: InsurePriceResp; readonly car: CarInfo | null } | undefined;

  override getTitle() {
    return this.found ? html`车险报价详情<small>${this.found.quote.insureName}</small>` : '车险报价详情';
  }

  protected override initForUser(): void {
    const quote = this.requiredParam(insuranceInfoParam);
    if (!quote) return;
    this.loadUnderErrorPanel(
      () => MyRPC.insurance().QueryCarInfo(quote.carNo),
      (car) => {
        this.found = { quote, car };
        this.setHeaderRightWidget(callButton(quote.insurePhone, 36));
      },
    );
  }

  override stop(): void {
    super.stop();
    this.putParam(fromNearbyParam, true);
  }

  protected override userContent() {
    if (!this.found) return this.standIn;
    const { carNo, items, mark, totalMoney } = this.found.quote;
    return html`<p class="insuranceInfo_car">${carLine(carNo ?? '', this.found.car?.insureExpireDay)}</p>
      <div class="card insuranceInfo selectable">
        ${section('报价详情', items)}${section('优惠说明', mark)}
        <p class="total">${'合计：  '}<b>${totalMoney}</b>元</p>
      </div>`;
  }
}

const section = (label: string, text: string | null) =>
  html`<section><h2>${label}</h2>${(text ?? '').split(/\r?\n/).map((line) => html`<p>${line}</p>`)}</section>`;

function carLine(carNo: string, expiry: string | null | undefined): string {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(expiry ?? '') ?? [];
  if (!year) return `车牌号码: ${carNo}`;
  const daysLeft = Math.trunc((new Date(+year, +month - 1, +day).getTime() - Date.now()) / dayLength);
  return `您的爱车${carNo}车险将于${year}年${month}月${day}日到期(${daysLeft}天)`;
}
