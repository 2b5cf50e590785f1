import { MTextBox } from '../core/ui/form/MTextBox';
import { plainNumber } from '../core/ui/form/plainNumber';
import { StringUtil } from '../core/util/StringUtil';
import { TraffUtil } from './common/TraffUtil';

/** A box that may begin with a known number, of which it shows the ends only. */
class MaskedBox extends MTextBox {
  private readonly shownEnds: number;
  private known = '';

  constructor(title: string, maxLength: number, shownEnds: number) {
    super({ title, maxLength, upperCase: true, format: plainNumber });
    this.shownEnds = shownEnds;
  }

  setKnown(number: string | null | undefined): void {
    this.known = (number ?? '').toUpperCase();
    this.setText(this.mask);
  }

  get holdsMask(): boolean {
    return this.known !== '' && this.getText() === this.mask;
  }

  /** The known number for as long as its mask stands, else what was typed. */
  get number(): string {
    return this.holdsMask ? this.known : this.getText();
  }

  private get mask(): string {
    return StringUtil.maskMiddle(this.known, this.shownEnds, this.shownEnds);
  }
}

/** The two numbers of a driving licence. What is left of a mask is no number. */
export class LicenceBoxes {
  readonly licence = new MaskedBox('驾驶证号', 18, 5);
  readonly archive = new MaskedBox('档案编号', 12, 4);

  setKnown(licenceNo: string | null | undefined, archiveNo: string | null | undefined): void {
    this.licence.setKnown(licenceNo);
    this.archive.setKnown(archiveNo);
  }

  /** The first box that is empty or holds no such number. */
  findMistake(): MaskedBox | undefined {
    const [jszh, dabh] = [this.licence.number.trim(), this.archive.number.trim()];
    if (!jszh || jszh.includes('*') || TraffUtil.isInvalidLicenceNo(jszh)) return this.licence;
    return dabh.length !== 12 || dabh.includes('*') ? this.archive : undefined;
  }
}
