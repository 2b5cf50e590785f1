import { html } from 'lit-html';
import { DateUtil } from '../../shared/util/DateUtil';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { clientFactory } from '../core/MyFactoryImpl';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { askLimits, checkLimitsAvailable } from './askLimits';
import { byAreaListParam } from './params';
import { RoadWorkList } from './RoadWorkList';

/** Today's road works by district. It asks anew each time, except on the way back from a notice. */
export class SetupQueryLimitByAreaView extends PhoneView {
  private readonly kept = this.param(byAreaListParam);
  private readonly list = this.kept ?? new RoadWorkList({ empty: '未查询到该区域数据', onOpen });
  private hasFailed = false;

  override getTitle() {
    return '施工管制';
  }

  override init() {
    super.init();
    if (checkLimitsAvailable(() => this.backPanel.goBack()) && !this.kept) this.load();
  }

  protected override content() {
    return this.hasFailed ? noDataWidget('加载失败', 'error', () => this.load()) : html`${this.list.element}`;
  }

  private async load(): Promise<void> {
    const answer = await askLimits(DateUtil.formatDate(new Date()));
    this.hasFailed = !answer;
    if (answer) this.list.show(answer);
    this.draw();
  }
}

function onOpen(list: RoadWorkList): void {
  AnalyticsUtil.trackEventChecked('限行管制', '点击', '限行管制-施工管制列表-详情-(77)');
  clientFactory.putParam(byAreaListParam, list);
}
