/*
 * Asks for today's road works, puts them into a new list and shows that list's element. Opening a
 * notice stores the list as a parameter, which the next view of this kind takes as already known
 * instead of asking. The chat on driving restrictions removes that parameter before it opens this
 * service, so from there the question is asked anew.
 */
import { html } from 'lit-html';
import { DateUtil } from '../../shared/util/DateUtil';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { clientFactory } from '../core/MyFactoryImpl';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { askLimits, checkLimitsAvailable } from './askLimits';
import { byAreaListParam } from './params';
import { RoadWorkList } from './RoadWorkList';

/** Today's road works by district. It asks anew each time, except on the way back from a notice. */
export class SetupQueryLimitByAreaView extends PhoneView {
  private readonly list = new Fetched(
    () => this.query(),
    () => this.draw(),
    { known: this.param(byAreaListParam) },
  );

  override getTitle() {
    return '施工管制';
  }

  override init() {
    super.init();
    // The check comes first, so even a list that is already here needs a network or a kept answer;
    // otherwise the alert leads back.
    if (checkLimitsAvailable(() => this.backPanel.goBack()) && !this.list.isHere) this.list.load();
  }

  protected override content() {
    return this.list.show(({ element }) => html`${element}`);
  }

  private async query() {
    const answer = await askLimits(DateUtil.formatDate(new Date()));
    if (!answer) return;
    const list = new RoadWorkList({ empty: '未查询到该区域数据', onOpen });
    list.show(answer);
    return { value: list };
  }
}

function onOpen(list: RoadWorkList): void {
  AnalyticsUtil.trackEventChecked('限行管制', '点击', '限行管制-施工管制列表-详情-(77)');
  clientFactory.putParam(byAreaListParam, list);
}
