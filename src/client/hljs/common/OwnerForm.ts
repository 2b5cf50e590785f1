import './OwnerForm.css';
import { html } from 'lit-html';
import { HljsRegisterData } from '../../../shared/model/HljsRegisterData';
import { MNumberTextBox } from '../../core/ui/form/MNumberTextBox';
import { MTextBox, type TextBoxOptions } from '../../core/ui/form/MTextBox';
import { mSelectBox } from '../../core/ui/form/mSelectBox';
import { phoneNumber, plainNumber } from '../../core/ui/form/plainNumber';
import { widgetListItem } from '../../core/ui/form/widgetListItem';
import { StringUtil } from '../../core/util/StringUtil';

type Field =
  | 'ownerName'
  | 'vin'
  | 'ownerLicenceNo'
  | 'ownerArchiveNo'
  | 'otherDriverLicenceNo'
  | 'otherDriverArchiveNo'
  | 'otherDriverName'
  | 'otherDriverPhone';
type Insurer = Pick<HljsRegisterData, 'insurerCode' | 'insurerName'>;
export type OwnerData = Partial<Pick<HljsRegisterData, Field> & Insurer>;

const licence = {
  title: '驾驶证号',
  placeholder: '驾驶证扣分提醒',
  maxLength: 18,
  upperCase: true,
  format: plainNumber,
};
const archive = { title: '档案编号', placeholder: '请输入驾驶证的档案编号', maxLength: 12, format: plainNumber };

/**
 * Whom a mirror belongs to, who insures the car and who else drives it. A screen shows the cards that it asks
 * for. While the user chooses an insurer, what `read` gives waits for the next form.
 */
export class OwnerForm {
  isEdited = false;
  private insurer: Insurer = { insurerCode: null, insurerName: null };

  readonly boxes: Readonly<Record<Field, MTextBox>> = {
    ownerName: this.box({ title: '姓名', placeholder: '车险报案时使用' }),
    vin: this.box({
      title: '车辆识别代码',
      placeholder: '请输入车辆识别代码后六位',
      maxLength: 12,
      keepsEnd: 6,
      upperCase: true,
      format: plainNumber,
    }),
    ownerLicenceNo: this.box(licence),
    ownerArchiveNo: this.box(archive),
    otherDriverLicenceNo: this.box(licence),
    otherDriverArchiveNo: this.box(archive),
    otherDriverName: this.box({ title: '姓名' }),
    otherDriverPhone: this.box(
      { title: '手机', placeholder: '请输入手机号码', maxLength: 11, format: phoneNumber },
      MNumberTextBox,
    ),
  };

  constructor(known: OwnerData = {}) {
    this.show(known);
  }

  /** Fills in what the server has on file, as far as it is given. */
  show({ insurerCode = null, insurerName = null, ...texts }: OwnerData): void {
    for (const [field, box] of Object.entries(this.boxes)) {
      const text = texts[field as Field];
      if (text !== undefined) box.setText(text);
    }
    const hasInsurer = StringUtil.isNotEmpty(insurerName) || StringUtil.isNotEmpty(insurerCode);
    if (hasInsurer) this.insurer = { insurerCode, insurerName };
  }

  read(): HljsRegisterData {
    const texts = Object.entries(this.boxes).map(([field, box]) => [field, box.getText()]);
    return new HljsRegisterData({ ...Object.fromEntries(texts), ...this.insurer });
  }

  /** The owner's name and the insurer, whose row leads to the list. */
  ownerCard(caption: string, onInsurerTap: () => void, hint = '承保的保险公司') {
    const insurer = mSelectBox('承保公司', this.insurer.insurerName ?? '', onInsurerTap, hint);
    return ownerSection(caption, [widgetListItem(this.boxes.ownerName), widgetListItem(insurer)]);
  }

  ownerLicenceCard(caption: string) {
    return this.card(caption, 'ownerLicenceNo', 'ownerArchiveNo');
  }

  otherDriverCard(caption: string, { withContact = true } = {}) {
    const contact = withContact ? (['otherDriverName', 'otherDriverPhone'] as const) : [];
    return this.card(caption, 'otherDriverLicenceNo', 'otherDriverArchiveNo', ...contact);
  }

  private card(caption: string, ...fields: Field[]) {
    return ownerSection(
      caption,
      fields.map((field) => widgetListItem(this.boxes[field])),
    );
  }

  private box(options: TextBoxOptions, Box: typeof MNumberTextBox = MTextBox): MTextBox {
    const onInput = () => {
      this.isEdited = true;
    };
    return new Box({ ...options, onInput });
  }
}

/** Rows of the form under the words that say what they are for. */
export function ownerSection(caption: string, rows: readonly unknown[]) {
  return html`<section class="OwnerForm" aria-label=${caption}>
    <p>${caption}</p>
    <div class="card">${rows}</div>
  </section>`;
}
