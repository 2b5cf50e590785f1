/*
 * Prepares and runs a query for the violations of a vehicle. On opening, the fields are filled
 * from an earlier request, if there is one. The button checks the fields, files the request as a
 * screen parameter and in storage, and asks the server; the reply then goes to the list screen
 * through another parameter. A subclass draws the form inside its own content and adds the fields
 * of its own to the request, which is merged over the earlier one.
 */
import './CaptchaQueryView.css';
import { html, type TemplateResult } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { PlainHpzl } from '../../shared/_enum/Hpzl';
import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import { DateUtil } from '../../shared/util/DateUtil';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { editWidgetList } from '../core/ui/form/editWidgetList';
import { formNote } from '../core/ui/form/formNote';
import { MDateBox } from '../core/ui/form/MDateBox';
import { MListBox } from '../core/ui/form/MListBox';
import { MTextBox } from '../core/ui/form/MTextBox';
import { enterKeyButton } from '../core/ui/form/mButton';
import { tickBox } from '../core/ui/form/tickBox';
import { ValidateCodeBox } from '../core/ui/form/ValidateCodeBox';
import type { FormField } from '../core/ui/form/widgetListItem';
import { FormView } from '../core/ui/view/FormView';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { TraffPlace } from '../places';
import { collectVehicle } from './collectVehicle';
import { plateInProvince } from './common/PlateBox';
import { TraffUtil } from './common/TraffUtil';
import { dayOf } from './dayCounts';
import { icon } from './icons';
import { onVehicleQueryFailure } from './onVehicleQueryFailure';
import { surveilListParam, surveilListScreenParam, vehicleQueryParam } from './params';

const { defaultPlatePrefix, provinceName, cityName } = MobileConstants_;
/**
 * The first character goes to the province and the rest to the city letter: a prefix "XY" gives
 * "X" and "Y". The form starts with the second part in the plate box, and typedPlate puts the
 * first part back in front.
 */
const [province, cityLetter] = [defaultPlatePrefix.slice(0, 1), defaultPlatePrefix.slice(1)];
/** Their plates end with a word, which isn't typed. */
const shortPlates: readonly string[] = [PlainHpzl.挂车.code, PlainHpzl.教练汽车.code];

/** Asks for the violations of any vehicle by its plate, its first registration and a captcha. */
export abstract class CaptchaQueryView extends FormView {
  /** Whom the form serves, as the analytics labels say it. */
  protected abstract readonly visitor: '未登录' | '已登录';
  protected readonly plate = new MTextBox(plateInProvince);
  protected readonly plateType = new MListBox({
    title: '车辆类型',
    items: PlainHpzl.values.map(({ text, code }) => [text, code]),
  });
  protected readonly registration = new MDateBox({ title: '车辆注册日期' });
  protected readonly captcha = new ValidateCodeBox();
  /** The query that the form began with: what the form doesn't ask for stays as it is. */
  private found: QuerySurveilRequest | null = null;
  /**
   * Lives as long as the view and isn't stored, so a new view starts with the box ticked.
   */
  private isAgreed = true;

  /**
   * The city letter goes in before fill, because fill leaves the plate box alone when the earlier
   * request has no plate.
   */
  override init(): void {
    this.plate.setText(cityLetter);
    this.found = this.lastRequest();
    if (this.found) this.fill(this.found);
    // A new query must not start with the list or the list screen's state of the one before.
    this.putParam(surveilListParam, null);
    this.putParam(surveilListScreenParam, null);
    super.init();
  }

  /**
   * Extra rows may be false, so a caller can write a condition in front of a field and have no row
   * when it doesn't hold.
   */
  protected form(...moreRows: readonly (FormField | TemplateResult | false)[]) {
    const { isAgreed } = this;
    // The handlers work with the value of isAgreed from this drawing; draw makes new ones after
    // each change. Without the tick the button looks not ready and its handler stops before query.
    const toggle = () => {
      this.isAgreed = !isAgreed;
      this.draw();
    };
    return html`<div class="captchaQuery">
      ${editWidgetList(this.plate, this.plateType, this.registration, this.captcha, ...moreRows)}
      <p class="captchaQuery_line">
        ${tickBox('我已阅读并同意', isAgreed, toggle)}
        <button class="link" @click=${() => this.openLawState()}>《法律声明》</button>
      </p>
      ${enterKeyButton(html`${icon.search}交通违法查询`, () => isAgreed && this.query(), isAgreed ? 'ready' : 'notReady')}
      ${formNote(`支持${provinceName}在籍车辆在${cityName}内的违法缴款办理`)}
    </div>`;
  }

  /**
   * The parameter wins over the stored request, since fileRequest updates it even when the user
   * leaves without querying. Null means an empty form.
   */
  protected lastRequest(): QuerySurveilRequest | null {
    return this.param(vehicleQueryParam) ?? TraffUtil.loadQueryRequest();
  }

  protected fill({ hphm, hpzl, ccdjrq }: QuerySurveilRequest): void {
    if (StringUtil.isNotEmpty(hphm)) this.plate.setValue(hphm);
    this.registration.setValue(dayOf(ccdjrq));
    this.plateType.selectValue(hpzl);
  }

  /** The fields in which the two forms differ. */
  protected abstract ownFields(): Partial<QuerySurveilRequest>;

  /** False after a dialog has said what is wrong. */
  protected isFilledIn(): boolean {
    const { plate, registration, captcha } = this;
    // The province isn't in the box, so it doesn't count: "B12345" has the usual 6 characters,
    // while the two types in shortPlates need 5, such as "B1234". The first character must be a
    // letter and the others letters or digits, so "112345" fails. The checks run one after
    // another, and the first mistake ends them.
    const length = shortPlates.includes(this.plateType.getSelectedValue()) ? 5 : 6;
    if (plate.getText().length !== length || !/^[a-z][\da-z]+$/i.test(plate.getText())) {
      this.askAgain(plate, '请输入正确的车牌号码');
    } else if (!registration.getValue()) {
      Dialogs.alert('系统提示', `请选择${registration.title}`, () => registration.showPicker());
    } else if (StringUtil.isEmpty(captcha.getText())) {
      this.askAgain(captcha.input, '请输入验证码');
    } else if (captcha.getText().length !== 4) {
      this.askAgain(captcha.input, '请输入正确的验证码');
    } else {
      return true;
    }
    return false;
  }

  /**
   * Gives the full plate in one spelling: "b12345" becomes the province followed by "B12345".
   * Comparisons with stored plates rely on this.
   */
  protected typedPlate(): string {
    return province + this.plate.getText().trim().toUpperCase();
  }

  protected count(label: string): void {
    AnalyticsUtil.trackEventChecked('交通违法', 'onclick', label);
  }

  private openLawState(): void {
    this.count(`交通违法_车牌号码(${this.visitor})_查看法律声明`);
    // Filed without any check, so that a half-filled form is there again when the user comes back
    // from the legal text.
    this.fileRequest();
    this.goTo(new TraffPlace('SetupLawStateView'));
  }

  private async query(): Promise<void> {
    this.count(`交通违法_车牌号码(${this.visitor})_查询`);
    if (!this.isFilledIn()) return;
    // From here on the request that saveQueryRequest returns is used throughout: for the call, for
    // the summary and for collecting the vehicle.
    const request = TraffUtil.saveQueryRequest(this.fileRequest());
    const found = await ask(MyRPC.traff().queryTraffsV2(request).then(present), {
      wait: true,
      canBeTakenBack: true,
      keep: (reply) => TraffUtil.saveTraffSummary(request, reply),
      fail: (failure) => onVehicleQueryFailure(request, failure),
    });
    // Without an answer the form stays open, and the vehicle isn't collected either.
    if (!found) return;
    collectVehicle(request);
    this.putParam(surveilListParam, found.value);
    this.goTo(new TraffPlace('SetupSurveilListView'));
  }

  private fileRequest(): QuerySurveilRequest {
    const date = this.registration.getValue();
    // Later entries win. The earlier request comes first, then what has been typed, then the
    // fields of the subclass. An empty plate or date spreads nothing, so the earlier value stays:
    // a request with a plate keeps it if the box is cleared before the legal text is opened. In
    // query this can't happen, because isFilledIn has asked for both.
    const request = new QuerySurveilRequest({
      ...this.found,
      ...(StringUtil.isNotEmpty(this.plate.getText()) && { hphm: this.typedPlate() }),
      ...(date && { ccdjrq: DateUtil.formatDate(date) }),
      hpzl: this.plateType.getSelectedValue(),
      ...this.ownFields(),
    });
    this.putParam(vehicleQueryParam, request);
    return request;
  }
}
