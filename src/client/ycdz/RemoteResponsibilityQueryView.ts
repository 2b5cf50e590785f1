import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import type { RemoterespyListDetail } from '../../shared/model/remoterespy/RemoterespyListDetail';
import { RemoterespyListRequestData } from '../../shared/model/remoterespy/RemoterespyListRequestData';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PullList } from '../core/ui/list/PullList';
import { PhoneView } from '../core/ui/view/PhoneView';
import { UserPlace, YcdzPlace } from '../places';
import { placeOfCase } from './cases';
import { accidentIdParam } from './params';
import { remotResponsibilityQueryDetailView } from './remotResponsibilityQueryDetailView';

const noCases = '暂无快撤快赔数据！';

/** The user's cases; a tap opens one. */
export class RemoteResponsibilityQueryView extends PhoneView {
  private readonly list = new PullList({ empty: noCases, rowsClass: 'remotResponsibilityQueryDetail_list' });
  private cases: readonly RemoterespyListDetail[] | null = null;
  /** After a failure. */
  private retry: (() => void) | undefined;
  private readonly places = new Map<RemoterespyListDetail, string>();

  override getTitle() {
    return '快撤快赔查询';
  }

  override init(): void {
    super.init();
    this.takeBack(() => this.clientFactory.goBackTo(new YcdzPlace('SetupYcdzServiceView')));
    if (MySession.loginUser) this.load(MySession.loginUser.userId);
    else this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  protected override content() {
    if (this.retry) return noDataWidget(noCases, 'error', this.retry);
    // The dialog has a spinner already.
    if (!this.cases) return nothing;
    const row = (found: RemoterespyListDetail) =>
      remotResponsibilityQueryDetailView(found, this.placeOf(found), () => this.open(found));
    return html`${this.list.show(this.cases, row)}`;
  }

  private open({ acId }: RemoterespyListDetail): void {
    this.putParam(accidentIdParam('RemoteResponsibilityView'), acId);
    this.goTo(new YcdzPlace('RemoteResponsibilityView'));
  }

  private async load(userId: number | null): Promise<void> {
    const { regionCode: acAreaId, appName: source } = MobileConstants_;
    const request = new RemoterespyListRequestData({ acAreaId, source, userId });
    const found = await ask(MyRPC.rrespy().listRemoterespy(request), { wait: '请稍后！' });
    this.retry = found ? undefined : () => this.load(userId);
    this.cases = found?.value?.listDetail ?? [];
    this.draw();
  }

  /** The map service is asked when a row is first drawn. */
  private placeOf(found: RemoterespyListDetail): string {
    if (!this.places.has(found)) {
      this.places.set(found, '');
      placeOfCase(found).then((place) => {
        this.places.set(found, place);
        this.draw();
      });
    }
    return this.places.get(found)!;
  }
}
