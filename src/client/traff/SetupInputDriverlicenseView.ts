/*
 * Takes the numbers of a driving licence before a violation is handled, looks the licence up and
 * finds out whether the user may act for its holder. The violation comes in as a parameter. A
 * licence that passes goes on to the next screen in further parameters, together with the cards by
 * which the user still has to prove the link, if that is needed. A violation that stands on a
 * licence already skips the check of the holder.
 */
import { html } from 'lit-html';
import { JszRequest } from '../../shared/model/JszRequest';
import type { JszResponse } from '../../shared/model/JszResponse';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { loadVehicles } from '../core/session/ownLists';
import { editWidgetList } from '../core/ui/form/editWidgetList';
import { mButton } from '../core/ui/form/mButton';
import { FormView } from '../core/ui/view/FormView';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { holderOf } from '../pay/common/TraffTools';
import { payLicenceParam } from '../pay/params';
import { TraffPlace } from '../places';
import { cardHeading } from './cardHeading';
import { TraffUtil } from './common/TraffUtil';
import { openServiceGuide } from './handleViolation';
import { LicenceBoxes } from './licenceBoxes';
import { licenceRequestParam, licenceStatusParam, surveilDetailParam } from './params';

/** A camera knows the vehicle, not the driver: a user whom the police don't know yet names the licence. */
export class SetupInputDriverlicenseView extends FormView {
  private readonly detail = this.requiredParam(surveilDetailParam);
  private readonly boxes = new LicenceBoxes();

  override getTitle() {
    return '输入驾驶证';
  }

  override init(): void {
    const { licenceNo: jszh, archiveNo: dabh } = MySession.loginUser ?? {};
    // This value just decides whether to prefill. The request of this visit comes first, then the
    // account, then the stored input. It must have both numbers: an account with a licence number
    // but no archive number leaves the boxes empty.
    const last = this.param(licenceRequestParam) ?? (jszh ? { jszh, dabh } : TraffUtil.loadJszInputSummary('me'));
    // Whatever was asked for last, only the account's own numbers are offered.
    if (last?.jszh && last.dabh) this.boxes.setKnown(jszh, dabh);
    super.init();
  }

  protected override content() {
    const { licence, archive } = this.boxes;
    return html`${editWidgetList(cardHeading('driverLicense', '验证驾驶证'), licence, archive)}
      ${mButton('下一步', () => this.next())}`;
  }

  private async next(): Promise<void> {
    AnalyticsUtil.trackEventChecked('交通违法', 'onclick', '交通违法_车辆列表_违法列表_违法详情_输入驾驶证_下一步');
    const request = this.typedRequest();
    // The fields are checked before the login, so a typing mistake is shown first. Nothing is
    // filed or asked until all three conditions hold.
    if (!request || !this.detail || !this.checkLogin()) return;
    this.putParam(licenceRequestParam, request);
    // The status of a licence looked up before must not remain if this query fails or is taken
    // back.
    this.putParam(licenceStatusParam, null);
    const found = await ask(MyRPC.traff().queryJsz(request).then(present), {
      wait: true,
      canBeTakenBack: true,
    });
    if (!found) return;
    // Saved as soon as the licence is found, even if the check of the holder then stops the user.
    TraffUtil.saveLicenceAndFileNo(request);
    const [isLicence, record] = this.detail;
    // An empty object means that nothing more has to be proved, and null means stop. Both can come
    // from checkHolder, so the next line must test for null and not for emptiness.
    const holder = isLicence ? {} : await this.checkHolder(found.value, record);
    if (!holder) return;
    // Only a licence that has passed: the history may lead to the next screen, too.
    this.putParam(licenceRequestParam, request);
    this.putParam(payLicenceParam, found.value);
    // The registered cards join the licence here if checkHolder gave any; otherwise the status
    // holds the licence alone.
    this.putParam(licenceStatusParam, { licence: found.value, ...holder });
    this.goTo(new TraffPlace('SetupQueryDriverlicenseView'));
  }

  private typedRequest(): JszRequest | null {
    const { licence, archive } = this.boxes;
    const request = new JszRequest({ jszh: licence.number.trim(), dabh: archive.number.trim(), jszType: 'me' });
    // Boxes that both still hold their masked numbers are taken as they are, without the check and
    // without saving. If one has been changed, both go through findMistake.
    if (licence.holdsMask && archive.holdsMask) return request;
    const wrong = this.boxes.findMistake();
    // An empty box asks for the number, a wrong one for the correct number.
    if (wrong) this.askAgain(wrong, `请输入${StringUtil.isEmpty(wrong.number) ? '' : '正确的'}${wrong.title}`);
    else TraffUtil.saveJszInputSummary(request);
    return wrong ? null : request;
  }

  /** The user is the holder by the phone or by the vehicle, or else has to prove it with one of the holder's cards. */
  private async checkHolder({ sfzmhm }: JszResponse, record: TraffRecord) {
    // No answer gives null, which makes next stop where it is.
    const known = await ask(MyRPC.traff().checkJszInfo(sfzmhm), { wait: true, canBeTakenBack: true });
    if (!known) return null;
    const { phoneNo, cardNos } = known.value ?? {};
    // The first test is needed because two missing phone numbers would be equal: undefined ===
    // undefined would let the user pass. The comparison with the vehicle's holder below is guarded
    // in the same way.
    if (phoneNo && phoneNo === MySession.loginUser?.phoneNo) return {};
    const vehicles = await ask(loadVehicles(), { wait: true, canBeTakenBack: true });
    if (!vehicles) return null;
    if (sfzmhm && holderOf(record, vehicles.value) === sfzmhm) return {};
    // Neither phone nor vehicle fits, but there are cards to prove it with. Without them the user
    // is led to the service guide and the flow ends.
    if (cardNos) return { registeredCards: cardNos };
    openServiceGuide();
    return null;
  }
}
