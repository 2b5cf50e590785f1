import { html } from 'lit-html';
import { MvrEventType } from '../../shared/_enum/MvrEventType';
import { icon } from '../core/ui/icons';
import { cellList } from '../core/ui/list/cellList';
import { sectionTitle } from '../core/ui/list/sectionTitle';
import { PhoneView } from '../core/ui/view/PhoneView';
import { XcjlPlace } from '../places';
import { countTap } from './basics';
import { getNewParam } from './params';

/** The kinds of the mirror's photos. Each leads to the list of all. */
export class SetupMvrSspListView extends PhoneView {
  override getTitle() {
    return '随手拍';
  }

  override init(): void {
    this.setBackText('行车记录');
    super.init();
    this.takeBack(() => this.clientFactory.goBackTo(new XcjlPlace('SetupXcjlServiceView')));
    const openMap = () => {
      countTap('随手拍-切换到地图模式');
      this.goTo(new XcjlPlace('SetupMvrSspView'));
    };
    this.setHeaderRightWidget(html`<button aria-label="地图" @click=${openMap}>${icon.map}</button>`);
  }

  protected override content() {
    const openList = () => {
      this.putParam(getNewParam, true);
      this.goTo(new XcjlPlace('SetupMvrSspListDetailView'));
    };
    return html`${sectionTitle('从Movra后视镜上传的照片')}
      ${cellList(MvrEventType.values.map(({ name }) => [name, openList]))}`;
  }
}
