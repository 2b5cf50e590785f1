import './SetupRateStandardView.css';
import { html } from 'lit-html';
import { shown } from '../core/ui/content';
import { PhoneView } from '../core/ui/view/PhoneView';

type Fees = readonly (readonly [type: string, fee: string])[];

const licence = '行驶证15元';
const inspections: Fees = [
  ['汽车/挂车(上线检测)', '上线检测100元'],
  ['汽车/挂车(人工检测)', '人工检测50元'],
  ['低速载货汽车/三轮汽车(上线检测)', '上线检测60元'],
  ['低速载货汽车/三轮汽车(人工检测)', '人工检测30元'],
  ['摩托车(上线检测)', '上线检测30元'],
  ['摩托车(人工检测)', '人工检测15元'],
];
const plates: Fees = [
  ['汽车', '号牌100元'],
  ['摩托车', '号牌70元'],
  ['低速载货汽车/三轮汽车', '号牌40元'],
  ['挂车', '号牌50元'],
];
const withLicence = (fees: Fees): Fees => fees.map(([type, fee]) => [type, `${licence}\n${fee}`]);
const single = (title: string, fee: string) => [title, [[title, fee]]] as const;

const sections: readonly (readonly [title: string, fees: Fees])[] = [
  ['核发检验合格标志', inspections],
  single('机动车抵押登记', '手续费100元'),
  single('临时行驶车号牌', '临时行驶车号牌5元'),
  single('变更车身颜色', '机动车行驶证15元'),
  ['变更车身/车架/发动机', withLicence(inspections)],
  single('变更使用性质', licence),
  ['变更机动车所有人(市内变更\\换号牌)', withLicence(plates)],
  ['变更机动车所有人(市内变更\\不换号牌)', plates.map(([type]) => [type, licence])],
  ['变更机动车编号', withLicence(plates)],
  single('迁出管辖区', '临时号牌费5元'),
];

/** What the vehicle administration charges. */
export class SetupRateStandardView extends PhoneView {
  override getTitle() {
    return '收费标准';
  }

  protected override content() {
    return html`${sections.map(
      ([title, fees]) => html`<section class="card rateStandard">
        <h2>${title}</h2>
        <table>
          <thead><tr><th>类型</th><th>收费</th></tr></thead>
          <tbody>${fees.map(([type, fee]) => html`<tr><td>${type}</td><td>${shown(fee)}</td></tr>`)}</tbody>
        </table>
      </section>`,
    )}`;
  }
}
