/*
 * Shows two fixed tables that are built from one list of classes: what each class pays, and which
 * vehicles belong to it. Nothing is fetched, so the prices are exactly those written here.
 */
import './SetupEtcStanderView.css';
import { html } from 'lit-html';
import { sectionTitle } from '../core/ui/list/sectionTitle';
import { PhoneView } from '../core/ui/view/PhoneView';

/**
 * The first heading stands over the class name; the other three match `fees` by position, so the
 * two must keep the same order.
 */
const columns = ['类别', '计次标准', '年优惠票', '年定额费'];
/**
 * Fees are in yuan, and null leaves its cell empty. 二类车 thus shows 8 for one passage, 2100 for the
 * yearly ticket and nothing in the last column.
 */
const classes = [
  { name: '二类车', fees: [8, 2100, null], vehicles: '5座以下轿车、吉普车1吨以下微型货车' },
  { name: '三类车', fees: [12, 3150, null], vehicles: '6-19座额车、1吨(含1吨)至2吨(含2吨)工具车、小货车' },
  { name: '四类车', fees: [24, 6300, null], vehicles: '20-49座、2吨-5吨(含5吨货车、拖挂车、特种车)' },
  { name: '五类车', fees: [32, 8400, null], vehicles: '50座以上客车、5吨-15吨(含15吨)货车、拖挂车、特种车' },
  { name: '六类车', fees: [40, 10500, null], vehicles: '15吨以上货车、拖挂车、特种车' },
  { name: 'T类车', fees: [null, null, 500], vehicles: '客运出租车(的士)' },
];

/** What the toll costs for each class of vehicles, and which vehicles these are. */
export class SetupEtcStanderView extends PhoneView {
  override getTitle() {
    return '收费标准';
  }

  override init(): void {
    this.setBackText('ETC');
    super.init();
  }

  protected override content() {
    const feeRows = classes.map(
      ({ name, fees }) => html`<tr><th scope="row">${name}</th>${fees.map((fee) => html`<td>${fee}</td>`)}</tr>`,
    );
    const classRows = classes.map(
      ({ name, vehicles }) => html`<tr><th scope="row">${name}</th><td class="words">${vehicles}</td></tr>`,
    );
    return html`${sectionTitle('收费标准', { end: '单位：元' })}
      <div class="card flush etcStander_table">
        <table>
          <thead><tr>${columns.map((column) => html`<th>${column}</th>`)}</tr></thead>
          <tbody>${feeRows}</tbody>
        </table>
      </div>
      ${sectionTitle('车型说明')}
      <div class="card flush etcStander_table"><table><tbody>${classRows}</tbody></table></div>`;
  }
}
