/*
 * Looks up a driving licence by its number, its archive number and a captcha, for the user or for
 * somebody else. The owner type, read once from a parameter, decides the hint, the remembered
 * numbers, the parameters that are filled and the screen that follows. Numbers that pass the
 * checks are remembered before the server is asked, so they can be offered again even after a
 * failed query.
 */
import { html } from 'lit-html';
import { JszRequest } from '../../shared/model/JszRequest';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { editWidgetList } from '../core/ui/form/editWidgetList';
import { formNote } from '../core/ui/form/formNote';
import { mButton } from '../core/ui/form/mButton';
import { ValidateCodeBox } from '../core/ui/form/ValidateCodeBox';
import { FormView } from '../core/ui/view/FormView';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { TraffPlace } from '../places';
import { TraffUtil } from './common/TraffUtil';
import { countAction } from './handleViolation';
import { icon } from './icons';
import { LicenceBoxes } from './licenceBoxes';
import { jszTypeParam, licenceRequestParam, licenceStatusParam, otherLicenceParam, typedLicenceParam } from './params';

const hints = {
  me: '可查询驾驶证计分值、交通违法以及缴纳办理',
  other: '可查询Orvel民用驾驶证计分值、准驾车型及其他状态',
};

/** Asks for a licence by its numbers: the user's own or another person's. */
export class SetupInputJszView extends FormView {
  /**
   * Without the parameter the screen is about the user's own licence.
   */
  private readonly owner = this.param(jszTypeParam) ?? 'me';
  private readonly boxes = new LicenceBoxes();
  private readonly captcha = new ValidateCodeBox();

  override getTitle() {
    return '驾驶证';
  }

  override init(): void {
    // Looked up by owner type, so another person's numbers aren't offered for the user's own
    // licence. The last request comes before the saved input.
    const last = TraffUtil.getLastJszRequest(this.owner) ?? TraffUtil.loadJszInputSummary(this.owner);
    this.boxes.setKnown(last?.jszh, last?.dabh);
    super.init();
  }

  protected override content() {
    return html`${editWidgetList(this.boxes.licence, this.boxes.archive, this.captcha)}
      ${mButton(html`${icon.search}进行查询`, () => this.query())} ${formNote(`提示：${hints[this.owner]}`)}`;
  }

  private async query(): Promise<void> {
    countAction(true, 'Chk');
    const { boxes, captcha, owner } = this;
    const wrong = boxes.findMistake();
    // The first mistake ends the query. The licence boxes come before the captcha, and nothing is
    // remembered until all of them pass.
    if (wrong) return this.askAgain(wrong, `请输入正确的${wrong.title}`);
    if (StringUtil.isEmpty(captcha.getText())) return this.askAgain(captcha.input, '请输入验证码');
    const isOwn = owner === 'me';
    const request = new JszRequest({
      jszh: boxes.licence.number,
      dabh: boxes.archive.number,
      validatecode: captcha.getText(),
      jszType: owner,
      jszFlow: isOwn ? 'jsz' : 'surveil',
    });
    // Just the user's own numbers go into these parameters, as SetupInputDriverlicenseView reads
    // the first one as the user's licence. They are set before the call and stay if it fails.
    if (isOwn) for (const param of [licenceRequestParam, typedLicenceParam]) this.putParam(param, request);
    TraffUtil.rememberJszRequest(request);
    TraffUtil.saveJszInputSummary(request);
    const found = await ask(MyRPC.traff().queryJsz(request).then(present), { wait: true, canBeTakenBack: true });
    if (!found) return;
    // The two kinds of reply take separate ways: the user's own licence is also saved with its
    // numbers and becomes the licence status, while another person's is passed on as a parameter
    // alone.
    if (isOwn) {
      TraffUtil.saveJszSummary(found.value);
      TraffUtil.saveLicenceAndFileNo(request);
      this.putParam(licenceStatusParam, { licence: found.value });
    } else {
      this.putParam(otherLicenceParam, found.value);
    }
    this.goTo(new TraffPlace(isOwn ? 'SetupJszView' : 'SetupOtherJszView'));
  }
}
