/*
 * Shows the legal notice as one card: the opening, three headed sections and the closing. The
 * names of the bureau, the province and the city come from the settings and are put into the texts
 * once, when the module is loaded. The view has no state of its own.
 */
import './SetupLawStateView.css';
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { PhoneView } from '../core/ui/view/PhoneView';

const { bureauName, provinceName, cityName } = MobileConstants_;

const opening = `本系统是${bureauName}提供的便民服务，供机动车所有人或者管理人自助处理道路交通安全违法行为、缴纳罚款。使用前，请您仔细阅读以下内容。`;
/**
 * The keys are the headings themselves, and they are shown in the order written here. Their own
 * numbers are part of the text, so a moved section needs a new one, while the items are numbered
 * from 1 within each section.
 */
const sections = {
  '一、本系统可以办理以下业务：': [
    `查询${provinceName}在籍机动车和驾驶人在全国范围内的交通违法记录；`,
    `处理${provinceName}在籍机动车在${cityName}内由交通技术监控设备记录的违法行为；`,
    `处理${cityName}在籍机动车在${provinceName}外由交通技术监控设备记录的违法行为；`,
    `缴纳${cityName}开具的处罚决定书所确定的罚款。`,
  ],
  '二、有下列情形之一的，请到发现违法行为的交警大队办理：': [
    '对违法事实有异议，或者需要陈述、申辩的；',
    '需要纸质处罚决定书的。',
  ],
  '三、注意事项：': [
    '您在本系统确认违法行为后，系统即生成电子处罚决定书。依照《中华人民共和国电子签名法》，该决定书视为已经送达。',
    '确认后，请在15日内缴纳罚款。逾期产生的滞纳金，由违法行为人或者机动车所有人承担。',
  ],
};
const closing = '本声明仅适用于在本系统办理的交通违法业务。如您不同意以上内容，可以通过其他渠道办理。';

/** What a driver agrees to before asking for violations. */
export class SetupLawStateView extends PhoneView {
  override getTitle() {
    return '法律声明';
  }

  protected override content() {
    return html`<article class="card lawState selectable">
      <h3>法律声明</h3>
      <p>${opening}</p>
      ${Object.entries(sections).map(
        ([heading, items]) => html`<h4>${heading}</h4>${items.map((item, at) => html`<p>${at + 1}. ${item}</p>`)}`,
      )}
      <p class="closing">${closing}</p>
    </article>`;
  }
}
