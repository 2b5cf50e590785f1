import { html } from 'lit-html';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { removeNewServiceEntry } from '../core/session/badges';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace } from '../places';
import { NewsList } from './NewsList';
import { newsListParam } from './params';

/** The traffic news of the city. */
export class SetupNewsCardView extends PhoneView {
  private readonly list = this.param(newsListParam) ?? new NewsList();

  override getTitle() {
    return '交管新闻';
  }

  override init(): void {
    this.setBackText('服务');
    super.init();
    this.takeBack(() => this.goTo(new HomePlace()));
    removeNewServiceEntry(ServiceInfo.交管新闻.code);
    this.putParam(newsListParam, this.list);
  }

  protected override content() {
    return html`${this.list.element}`;
  }
}
