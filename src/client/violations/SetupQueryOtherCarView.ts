import { html } from 'lit-html';
import { PlainHpzl } from '../../shared/_enum/Hpzl';
import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { handleFailure } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { closeKeyboard } from '../core/ui/closeKeyboard';
import { MessageDialog } from '../core/ui/MessageDialog';
import { MListBox } from '../core/ui/MListBox';
import { MTextBox } from '../core/ui/MTextBox';
import { mButton } from '../core/ui/mButton';
import { PhoneView } from '../core/ui/PhoneView';
import { PlateBox } from '../core/ui/PlateBox';
import { paperHint } from '../core/ui/paperHint';
import { Toast } from '../core/ui/Toast';
import { widgetListItem } from '../core/ui/widgetListItem';
import { CoreUtil } from '../core/util/CoreUtil';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { otherCarQueryParam } from '../traff/params';
import { carNoParam, isOtherCarParam, savedListParam, violationDetailParam } from './params';

const plateTypes = PlainHpzl.values.map(({ text, code }) => [text, code] as const);

/** Asks for the violations of any vehicle; the list before this screen shows them. */
export class SetupQueryOtherCarView extends PhoneView {
  private readonly plate = new PlateBox();
  private readonly plateType = new MListBox({ title: '车辆类型', items: plateTypes });
  private readonly identification = new MTextBox({
    title: '车辆识别代码',
    placeholder: '后六位',
    maxLength: 6,
    upperCase: true,
  });

  override getTitle() {
    return '违法查询';
  }

  override init(): void {
    this.setBackText('违法查询');
    super.init();
  }

  protected override content() {
    return html`<div class="card">
        ${widgetListItem(this.plate)} ${widgetListItem(this.plateType)}
        ${widgetListItem(this.identification, paperHint('identification'))}
      </div>
      ${mButton('查询', () => this.query())}`;
  }

  private async query(): Promise<void> {
    const hphm = this.plate.getPlate();
    const hpzl = this.plateType.getSelectedValue();
    const clsbdh = this.identification.getText();
    const mistake = StringUtil.isEmpty(this.plate.textBox.getText())
      ? '请输入车牌号'
      : !CoreUtil.isValidPlateNumber(hphm, hpzl)
        ? '请输入正确的车牌号码'
        : StringUtil.isEmpty(clsbdh) && '请输入车辆识别代码';
    if (mistake) {
      Toast.make(mistake, 3000).show();
      return;
    }
    closeKeyboard();
    if (!MyShellEventManager.isOnline) {
      Toast.make('网络不给力', 3000).show();
      return;
    }
    MessageDialog.showLoading();
    const request = new QuerySurveilRequest({ hphm, hpzl, clsbdh, enter: true });
    const reply = await MyRPC.traff().queryTraffsV2(request).then(present).catch(handleFailure);
    if (!reply || !this.isActive) return;
    AnalyticsUtil.trackEventChecked('车辆违章', '点击', '车辆违法-违法列表-其他车辆-查询-(16)');
    this.putParam(isOtherCarParam, true);
    this.putParam(carNoParam, hphm);
    this.putParam(otherCarQueryParam, request);
    this.putParam(violationDetailParam, reply);
    this.clientFactory.removeParams(savedListParam.key);
    this.clientFactory.goBack();
  }
}
