/*
 * Saves the cameras of selectionParam as one road under a typed name. A tap on the key settles and
 * checks the name, puts the cameras in the order of their slots and sends both. Once the road is
 * saved, the parameters of RoadVideoPlace are removed and the home screen opens.
 */
import './SetupSaveRoadInfoView.css';
import { html } from 'lit-html';
import { AddressAndDeviceInfo } from '../../shared/model/AddressAndDeviceInfo';
import { send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { Toast } from '../core/ui/dialog/Toast';
import { formNote } from '../core/ui/form/formNote';
import { MTextBox } from '../core/ui/form/MTextBox';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';
import { RoadVideoPlace } from '../places';
import { selectionParam } from './params';
import { countTap } from './rules';

/**
 * Serves both as the placeholder and as the name that is saved when the box is left empty.
 */
const usualName = '我的路况';

/** Gives the collected cameras a name, and saves them as a road. */
export class SetupSaveRoadInfoView extends PhoneView {
  private readonly selection = this.requiredParam(selectionParam, () => this.openHome());
  private readonly name = new MTextBox({ title: '路况名称', placeholder: usualName, maxLength: 5 });

  override getTitle() {
    return '实时路况';
  }

  protected override content() {
    return html`<h2 class="saveRoadInfo_heading">添加/保存路况路段</h2>
      <div class="saveRoadInfo card">
        ${this.name.element}<button class="primary" @click=${() => this.save()}>完成</button>
      </div>
      ${formNote('提示：输入名称最多只能5个文字')}`;
  }

  private async save(): Promise<void> {
    countTap('jtlkFinish');
    if (!this.selection) return;
    const name = StringUtil.isEmpty(this.name.getText()) ? usualName : this.name.getText();
    if (!StringUtil.isNameText(name)) return Dialogs.alert('系统提示', '路况名称不能有特殊字符');
    // A Map keeps the order of insertion, so the sorting decides how the sent map runs: slots
    // chosen as 3, 1, 2 go in as 1, 2, 3. The spread makes an array of its own, which leaves the
    // selection unsorted. Of each camera only the title goes along.
    const cameras = [...this.selection]
      .sort(([a], [b]) => a - b)
      .map(([slot, { camera }]) => [slot, new AddressAndDeviceInfo({ title: camera.title })] as const);
    const saved = await send(() => MyRPC.route().saveMyRoadLineInfo(name, new Map(cameras)), {
      wait: '路线保存中...',
      keep: () => {
        Toast.make('保存路线成功', 2000).show();
        // The home screen begins anew, with the new road.
        this.clientFactory.removeParams(RoadVideoPlace);
      },
    });
    // Without a result the page stays open with the typed name, so that the key can be tapped
    // again.
    if (saved) this.openHome();
  }

  private openHome(): void {
    this.clientFactory.goBackTo(new RoadVideoPlace('SetupRoadVideoHomeView'));
  }
}
