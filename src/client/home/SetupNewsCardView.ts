/*
 * Shows the list of traffic news and fetches what has been announced since. The list is kept as a
 * parameter, so a return to this screen finds it again, and leaving ends the badge of the service.
 */
import { html } from 'lit-html';
import { ServiceInfo, ServiceStatus } from '../../shared/_enum/ServiceInfo';
import { MySession } from '../core/MySession';
import { endBadge, fetchServiceDetails, takeNews } from '../core/session/serviceNews';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace } from '../places';
import { NewsList } from './NewsList';
import { newsListParam } from './params';

const { code } = ServiceInfo.交管新闻;

/** The traffic news of the city. */
export class SetupNewsCardView extends PhoneView {
  private list = this.param(newsListParam) ?? new NewsList();
  /** The news that home has announced, but may have failed to fetch. */
  private readonly announced = new Fetched(
    () => this.takeAnnounced(),
    () => this.draw(),
  );

  override getTitle() {
    return '交管新闻';
  }

  override init(): void {
    this.setBackText('服务');
    super.init();
    this.takeBack(() => this.goTo(new HomePlace()));
    this.putParam(newsListParam, this.list);
    this.announced.load();
    this.atEnd(() => endBadge(code));
  }

  protected override content() {
    const list = () => html`${this.list.element}`;
    // A list with entries stays in sight while news load; only an empty one gives way to the state
    // of the fetching.
    return this.list.isEmpty ? this.announced.show(list) : list();
  }

  private async takeAnnounced() {
    const { loginUser } = MySession;
    let news = await takeNews(code);
    // Home may not have heard yet that there are any.
    if (news?.value === false && this.list.isEmpty && loginUser) {
      const states = new Map([[code, ServiceStatus.开通.code]]);
      news = (await fetchServiceDetails(code, states, loginUser)) ? { value: true } : undefined;
    }
    if (news?.value) {
      // New entries call for a new list, and the parameter must change with it, or the next visit
      // would get the old one.
      this.list = new NewsList();
      this.putParam(newsListParam, this.list);
    }
    return news;
  }
}
