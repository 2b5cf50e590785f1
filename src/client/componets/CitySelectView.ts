/*
 * Lets the user choose a city from those in the session, grouped by the server. A new choice is
 * sent to the server without waiting for the reply, and the session takes it over at once.
 */
import type { CarBrandDetailInfo } from '../../shared/model/hljs/CarBrandDetailInfo';
import type { CarBrandInfo } from '../../shared/model/hljs/CarBrandInfo';
import { quietly } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { SectionPickerView } from './SectionPickerView';

/** The user picks one of the service's cities, which becomes the current one. */
export class CitySelectView extends SectionPickerView {
  override getTitle() {
    return '选择城市';
  }

  override init() {
    this.setBackText('服务');
    super.init();
  }

  protected override loadSections() {
    // The empty array makes `flatMap` drop cities without a name.
    return MyRPC.compt().loadCityList(MySession.getCitys().flatMap(({ name }) => name ?? []));
  }

  protected override headingOf({ code }: CarBrandInfo) {
    // Only the heading is spelled out; the key at the edge still shows the code.
    return code === '热' ? '热门城市' : code;
  }

  protected override onChoice(entry: CarBrandDetailInfo | null) {
    const city = entry?.name ?? null;
    // Taking the choice back leaves the current city as it was.
    if (city === null) return;
    if (city !== MySession.getCurrentCity()) {
      MySession.appServicesFresh = false;
      quietly(MyRPC.user().modifyUserCity(city));
    }
    MySession.setCurrentCity(city);
  }
}
