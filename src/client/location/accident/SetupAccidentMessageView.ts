import { AC_Responsibility } from '../../../shared/_enum/MyEnum';
import { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { DateUtil } from '../../../shared/util/DateUtil';
import { ask, ignore } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { MyShellEventManager } from '../../core/MyShellEventManager';
import type { Param } from '../../core/params';
import { FormView } from '../../core/ui/view/FormView';
import { followUpload, isUploading, uploadForm } from '../../core/uploads';
import { StringUtil } from '../../core/util/StringUtil';
import { LocationPlace, UserPlace } from '../../places';
import { askForOpenCase } from '../common/openCase';
import { onInsurersFailure, PartiesForm, usualInsurer } from '../common/PartiesForm';
import { accidentReportParam, companiesParam } from '../params';
import { countStep, insurerChoice, responsibilityChoice } from './flow';
import { hasScenePhoto } from './scene';

/** The second step of a report: who was involved. However the screen is left, what was typed is filed. */
export class SetupAccidentMessageView extends FormView {
  private readonly form = new PartiesForm();
  /**
   * One record from the first visit to the end of its upload. Only `init` puts it into its parameter: later that could
   * bring back a report that has been sent.
   */
  private readonly report = this.param(accidentReportParam) ?? new PicEvidenceRequest();
  private readonly user = MySession.loginUser;

  override getTitle() {
    return '当事人信息';
  }

  override init(): void {
    this.setBackText('事故报案');
    super.init();
    if (!this.user) {
      this.goToAfterLoading(new UserPlace('SetupLoginView'));
      return;
    }
    const { uName1, uName2, uName3, uMobile1, uMobile2, uMobile3 } = this.report;
    for (const [at, { name, phone }] of this.form.parties.entries()) {
      name.setText([uName1, uName2, uName3][at]);
      phone.setText([uMobile1 ?? this.user.phoneNo, uMobile2, uMobile3][at]);
    }
    // The first press is more likely meant for the keyboard than for the form.
    const firstPress = { onBackButtonPressed() {} };
    MyShellEventManager.pushOneShotBackHandler(firstPress);
    this.atEnd(() => MyShellEventManager.removeOneShotBackHandler(firstPress));
    this.putParam(accidentReportParam, this.report);
    followUpload(accidentReportParam);
    this.loadInsurers();
  }

  protected override fileInput(): void {
    if (this.user) this.fileReport();
  }

  protected override content() {
    const insurers = this.insurers.map((insurer) => insurer?.name);
    const responsibilities = this.responsibilities.map(AC_Responsibility.textByCode);
    const form = this.form.content({
      insurers,
      responsibilities,
      onInsurer: (at) => this.pick('SetupSelectInsuranceView', insurerChoice.asked[at], insurers[at]),
      onResponsibility: (at) =>
        this.pick('SetupSelectResponseBilityView', responsibilityChoice.asked[at], responsibilities[at]),
      onNext: () => this.goOn(),
    });
    return uploadForm(accidentReportParam, form);
  }

  private pick(
    view: ConstructorParameters<typeof LocationPlace>[0],
    asked: Param<string>,
    shown?: string | null,
  ): void {
    this.putParam(asked, shown ?? '');
    this.goTo(new LocationPlace(view));
  }

  private goOn(): void {
    countStep('无以上情况-提交当事人信息-(64)', '无以上情况-提交当事人信息-(92)');
    const phones = this.form.parties.map(({ phone }) => phone);
    const wrong = phones.find((box) => !StringUtil.isEmpty(box.getText()) && !isMobile(box.getText()));
    if (StringUtil.isEmpty(phones[0].getText())) this.askAgain(phones[0], '本方的手机号码不能为空');
    else if (wrong) this.askAgain(wrong, '请输入正确的手机号码');
    else {
      this.fileReport();
      this.goTo(new LocationPlace('SetupPicEvidenceView'));
    }
  }

  private async loadInsurers(): Promise<void> {
    // With the list of an earlier visit a lost network needn't send anybody back to the start.
    const fail = this.param(companiesParam) ? ignore : onInsurersFailure;
    const isSent = isUploading(accidentReportParam);
    const found = await ask(MyRPC.accident().getInsuranceCompany(MySession.getCurrentRegionCode()), {
      wait: !isSent,
      fail,
    });
    if (found?.value?.length) this.putParam(companiesParam, found.value);
    this.draw();
    // The police know the parties already, or another scene has been photographed.
    if (!found || isSent || hasScenePhoto()) return;
    askForOpenCase(this.report, (begun) => {
      this.fileChoices(begun);
      this.goTo(new LocationPlace('SetupPicEvidenceView'));
    });
  }

  /** Whoever comes back to the form finds the choices of the begun case there, and doesn't file others. */
  private fileChoices(begun: PicEvidenceRequest): void {
    const { insurerId1, insurerId2, insurerId3, aC_Responsibility1, aC_Responsibility2 } = begun;
    for (const [at, insurer] of [insurerId1, insurerId2, insurerId3].entries()) {
      const company = this.param(companiesParam)?.find(({ id }) => id === insurer);
      this.putParam(insurerChoice.chosen[at], company ?? null);
    }
    for (const [at, share] of [aC_Responsibility1, aC_Responsibility2].entries()) {
      this.putParam(responsibilityChoice.chosen[at], share);
    }
  }

  private get insurers() {
    const [own, ...others] = insurerChoice.chosen.map((chosen) => this.param(chosen));
    return [own ?? usualInsurer(this.param(companiesParam) ?? []), ...others];
  }

  private get responsibilities(): number[] {
    return responsibilityChoice.chosen.map((chosen) => this.param(chosen) ?? 0);
  }

  private fileReport(): void {
    const names = this.form.parties.map(({ name }) => name.getText());
    const [uName1, uName2, uName3] = names;
    const [uMobile1, uMobile2, uMobile3] = this.form.parties.map(({ phone }) => phone.getText());
    const [insurerId1, insurerId2, insurerId3] = this.insurers.map((insurer) => insurer?.id ?? null);
    const [aC_Responsibility1, aC_Responsibility2] = this.responsibilities;
    const fields: Partial<PicEvidenceRequest> = {
      ...{ uName1, uName2, uName3, uMobile1, uMobile2, uMobile3 },
      ...{ insurerId1, insurerId2, insurerId3, aC_Responsibility1, aC_Responsibility2 },
      acAreaId: MySession.getCurrentRegionCode(),
      acCarNum: names.filter((name) => !StringUtil.isEmpty(name)).length,
      userId: this.user?.userId,
    };
    Object.assign(this.report, fields);
    // Once something was posted, the time stays: the case is found again at the police by it.
    if (!this.report.isNew && !hasScenePhoto()) this.report.acTime = DateUtil.formatDateTime(new Date());
  }
}

const isMobile = (text: string) => StringUtil.isPhoneNumber(text) && text.length === 11;
