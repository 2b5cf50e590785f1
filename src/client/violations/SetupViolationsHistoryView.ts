import { html } from 'lit-html';
import { type Group, historyList } from '../analyse/common/historyList';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { TraffPlace } from '../places';
import { fineListParam } from './params';

/** What the user's vehicle was charged with in the past, by kinds of behaviour. */
export class SetupViolationsHistoryView extends PhoneView {
  private readonly groups = new Fetched(
    () => this.query(),
    () => this.draw(),
    { failedText: '查询失败' },
  );

  override getTitle() {
    return html`历史违法<small>${MySession.loginUser?.currentVehicle?.hphm}</small>`;
  }

  override init(): void {
    this.setBackText('车辆违法');
    super.init();
    this.takeBack(() => this.clientFactory.goBackTo(new TraffPlace('SetupClwzServiceView')));
  }

  override onLoad(): void {
    super.onLoad();
    this.groups.load();
  }

  private async query() {
    if (!this.checkLogin() || !this.checkOnline()) return;
    const { hphm = null, hpzl = null, ccdjrq } = MySession.loginUser!.currentVehicle ?? {};
    return ask(MyRPC.analyse().queryWfxwDetailByHphm(hphm, hpzl, ccdjrq?.slice(0, 10) ?? null), {
      wait: true,
      fail: () => Dialogs.alert('系统提示', '查询失败', () => this.clientFactory.goBack()),
    });
  }

  protected override content() {
    return this.groups.show((groups) =>
      groups?.size ? historyList([...groups], (group) => this.open(group)) : noDataWidget('没有查询到历史违法数据!'),
    );
  }

  private open([name, violations]: Group): void {
    AnalyticsUtil.trackEventChecked('车辆违章', '点击', `车辆违法-历史违法-历史违法明细[${name}]-(10)`);
    this.putParam(fineListParam, { of: 'history', violations: violations ?? [] });
    this.goTo(new TraffPlace('SetupQueryViolationsView'));
  }
}
