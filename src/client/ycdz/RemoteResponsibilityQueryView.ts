/*
 * Lists the user's cases and opens the tapped one in the detail view. The cases are loaded once on
 * opening, and only for a logged-in user; others are sent to the login screen. Each row is drawn
 * at once with an empty place, and the view draws again whenever a place has been found.
 */
import { html } from 'lit-html';
import type { RemoterespyListDetail } from '../../shared/model/remoterespy/RemoterespyListDetail';
import { ask } from '../core/calls';
import { MySession } from '../core/MySession';
import { PullList } from '../core/ui/list/PullList';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { UserPlace, YcdzPlace } from '../places';
import { placeOfCase } from './cases';
import { queryCases } from './common/queryCases';
import { accidentIdParam } from './params';
import { remotResponsibilityQueryDetailView } from './remotResponsibilityQueryDetailView';

/** The user's cases; a tap opens one. */
export class RemoteResponsibilityQueryView extends PhoneView {
  private readonly list = new PullList({
    empty: '暂无快撤快赔数据！',
    rowsClass: 'remotResponsibilityQueryDetail_list',
  });
  private readonly cases = new Fetched(
    () => ask(queryCases(), { wait: '请稍后！' }),
    () => this.draw(),
  );
  /**
   * Keyed by the row object itself, not by its case number, so newly loaded rows are looked up
   * afresh.
   */
  private readonly places = new Map<RemoterespyListDetail, string>();

  override getTitle() {
    return '快撤快赔查询';
  }

  override init(): void {
    super.init();
    this.takeBack(() => this.clientFactory.goBackTo(new YcdzPlace('SetupYcdzServiceView')));
    if (MySession.loginUser) this.cases.load();
    else this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  protected override content() {
    const row = (found: RemoterespyListDetail) =>
      remotResponsibilityQueryDetailView(found, this.placeOf(found), () => this.open(found));
    return this.cases.show((found) => html`${this.list.show(found?.listDetail ?? [], row)}`);
  }

  /**
   * The id has to be filed under the detail view's own entry before going there, since that view
   * reads it while it is being created.
   */
  private open({ acId }: RemoterespyListDetail): void {
    this.putParam(accidentIdParam('RemoteResponsibilityView'), acId);
    this.goTo(new YcdzPlace('RemoteResponsibilityView'));
  }

  /** The map service is asked when a row is first drawn. */
  private placeOf(found: RemoterespyListDetail): string {
    if (!this.places.has(found)) {
      // The empty entry is set before the answer comes, so that further redraws don't ask for the
      // same row again.
      this.places.set(found, '');
      placeOfCase(found).then((place) => {
        this.places.set(found, place);
        this.draw();
      });
    }
    // An entry is certain to exist here: either the place or the empty string set above.
    return this.places.get(found)!;
  }
}
