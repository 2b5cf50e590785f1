/*
 * Holds what the two licence forms share: the boxes, the way back from masked text to real
 * numbers, the checks, and the calls that register a licence. `init` fills the boxes with masked
 * numbers, and the save button turns their text into `Numbers` for the subclass's `save`. That
 * method is expected to run `areFit` and to make sure of a login before it hands the numbers to
 * `registerLicence`.
 */
import { JszRequest } from '../../../shared/model/JszRequest';
import type { JszResponse } from '../../../shared/model/JszResponse';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { MTextBox } from '../../core/ui/form/MTextBox';
import { mButton } from '../../core/ui/form/mButton';
import { plainNumber } from '../../core/ui/form/plainNumber';
import { widgetListItem } from '../../core/ui/form/widgetListItem';
import { StringUtil } from '../../core/util/StringUtil';
import { paperHint } from '../../traff/common/paperHint';
import { TraffUtil } from '../../traff/common/TraffUtil';
import { maskedArchiveNo, maskedLicenceNo } from '../common/masked';
import { MemberView } from '../MemberView';

export interface Numbers {
  readonly licenceNo: string;
  readonly archiveNo: string;
}

/** The two numbers of the account's licence. The boxes show them masked, and a masked one stands for the stored one. */
export abstract class LicenceFormView extends MemberView {
  /**
   * Taken once at construction and not renewed when the session's user changes, so it stays the
   * measure of what the user altered. Missing numbers become empty strings.
   */
  protected readonly stored: Numbers = {
    licenceNo: MySession.loginUser?.licenceNo ?? '',
    archiveNo: MySession.loginUser?.archiveNo ?? '',
  };
  protected readonly licence: MTextBox = new MTextBox({
    title: '驾驶证号',
    maxLength: 18,
    upperCase: true,
    format: plainNumber,
    onFocus: () => this.onFocus(this.licence),
  });
  protected readonly archive: MTextBox = new MTextBox({
    title: '档案编号',
    maxLength: 12,
    format: plainNumber,
    onFocus: () => this.onFocus(this.archive),
  });

  override getTitle() {
    return '驾驶证';
  }

  override init() {
    super.init();
    this.licence.setText(maskedLicenceNo(this.stored.licenceNo));
    this.archive.setText(maskedArchiveNo(this.stored.archiveNo));
  }

  protected abstract save(numbers: Numbers): void;

  /**
   * Does nothing unless a subclass wants to react, for instance by emptying a masked box.
   */
  protected onFocus(_box: MTextBox): void {}

  protected archiveRow() {
    return widgetListItem(this.archive, paperHint('archiveNo'));
  }

  protected saveButton() {
    return mButton('保存', () => {
      AnalyticsUtil.trackEventChecked('我', '点击', '我-驾驶证-保存-(129)');
      const { licenceNo, archiveNo } = this.stored;
      const [licence, archive] = [this.licence.getText(), this.archive.getText()];
      // A box that still shows the mask of the stored number was left alone, so the full stored
      // number is passed on. Any other text is taken as typed, stars included, and `areFit` turns
      // those down.
      this.save({
        licenceNo: licence === maskedLicenceNo(licenceNo) ? licenceNo : licence,
        archiveNo: archive === maskedArchiveNo(archiveNo) ? archiveNo : archive,
      });
    });
  }

  /** A star is what is left of a masked number that was changed in part. */
  protected areFit({ licenceNo, archiveNo }: Numbers, checksLicence = true): boolean {
    // Holds even when `checksLicence` is false: that switch drops the check of the number's form,
    // not the need for a number.
    if (StringUtil.isEmpty(licenceNo)) {
      this.askAgain(this.licence, '请输入驾驶证号码');
      return false;
    }
    const isLicenceWrong = TraffUtil.isInvalidLicenceNo(licenceNo) || licenceNo.includes('*');
    const isArchiveWrong = StringUtil.trimToEmpty(archiveNo).length !== 12 || archiveNo.includes('*');
    // An empty archive number fits both of the last two rows, as its length 0 isn't 12 either, so
    // the more exact message stands first.
    return this.passes(
      [checksLicence && isLicenceWrong, '请输入正确的驾驶证号', this.licence],
      [StringUtil.isEmpty(archiveNo), '请输入档案编号', this.archive],
      [isArchiveWrong, '请输入正确的档案编号', this.archive],
    );
  }
}

/** The calls of a `send`: the police have to know the licence, then the account takes it. Nothing when it doesn't. */
export async function registerLicence(
  { licenceNo, archiveNo }: Numbers,
  nextStep: () => void,
): Promise<{ licence: JszResponse | null } | null> {
  // Needs a logged-in user; both callers call `checkLogin` before they send.
  const { phoneNo } = MySession.loginUser!;
  // If this call fails, the exception ends the function and the account is left unchanged.
  const licence = await MyRPC.traff().queryJsz(new JszRequest({ jszh: licenceNo, dabh: archiveNo }));
  nextStep();
  // The answer is wrapped because the police's part may itself be null: `{ licence: null }` means
  // accepted, plain null means refused.
  return (await MyRPC.user().modifyJSZAndDABM(phoneNo, licenceNo, archiveNo)) === '0000' ? { licence } : null;
}
