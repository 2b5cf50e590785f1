import { html } from 'lit-html';
import { PanelType } from '../../shared/_enum/PanelType';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { formLink } from '../core/ui/form/formLink';
import { MTextBox } from '../core/ui/form/MTextBox';
import { enterKeyButton } from '../core/ui/form/mButton';
import { plainNumber } from '../core/ui/form/plainNumber';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { FormView } from '../core/ui/view/FormView';
import { TraffPlace } from '../places';
import { showPaper } from '../traff/common/paperHint';
import { countDecisionTap } from './countTap';
import { icon } from './icons';
import { decisionParam, punishBookPanelParam } from './params';

/** The service whose button has led here, by its code of `PanelType`. */
const services = {
  [PanelType.车辆违章.code]: ['车辆违法', 'SetupClwzServiceView'],
  [PanelType.驾驶证违章.code]: ['驾驶证', 'SetupJszServiceView'],
} as const;

/** Finds a decision on paper by its number. */
export class SetupQueryPunishBookView extends FormView {
  private readonly number = new MTextBox({
    title: '决定书编号',
    placeholder: '请输入',
    maxLength: 16,
    format: plainNumber,
  });
  private readonly licenceEnd = new MTextBox({
    title: '驾驶证后4位',
    placeholder: '或身份证后4位',
    maxLength: 4,
    keepsEnd: 4,
    upperCase: true,
    format: plainNumber,
  });

  override getTitle() {
    return '决定书缴款';
  }

  override init(): void {
    const service = services[this.param(punishBookPanelParam) ?? ''];
    if (service) {
      const [name, view] = service;
      this.setBackText(name);
      this.takeBack(() => this.clientFactory.goBackTo(new TraffPlace(view)));
    }
    super.init();
  }

  protected override content() {
    return html`<div class="card">${widgetListItem(this.number)}${widgetListItem(this.licenceEnd)}</div>
      ${formLink(html`${icon.helpCircle}找不到编号`, () => showPaper('decisionNo'))}
      ${enterKeyButton('查询办理', () => this.query())}`;
  }

  private async query(): Promise<void> {
    countDecisionTap('车辆违法-处罚决定书缴款-查询办理-(25)', '驾驶证-处罚决定书缴款-查询办理-(33)');
    const [number, licenceEnd] = [this.number.getText().trim(), this.licenceEnd.getText().trim()];
    const isFit = this.passes(
      [!number, '请输入决定书编号', this.number],
      [number.length < 15, '请输入正确的决定书编号', this.number],
      [!licenceEnd, '请输入驾驶证后4位', this.licenceEnd],
      [licenceEnd.length !== 4, '请输入正确的驾驶证后4位', this.licenceEnd],
    );
    if (!isFit || !this.checkOnline()) return;
    const found = await ask(MyRPC.traff().queryPunishBook(number, licenceEnd), {
      wait: '正在查询',
      canBeTakenBack: true,
    });
    if (!found) return;
    const decision = found.value?.traffRecords?.[0];
    if (!decision) return Dialogs.alert('系统提示', '查询不成功\n查无该决定书信息，是否录入有误？');
    this.putParam(decisionParam, decision);
    this.goTo(new TraffPlace('SetupPunishBookPayView'));
  }
}
