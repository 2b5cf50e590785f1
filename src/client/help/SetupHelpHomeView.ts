/*
 * Lists three ways to help and leads to the screen of each. Two rows only change the place, while
 * the guide also needs a parameter. The footer's tab bar shows the number of new services.
 */
import { countNewServices } from '../core/session/badges';
import { cellList } from '../core/ui/list/cellList';
import { PhoneView } from '../core/ui/view/PhoneView';
import { tabBar } from '../core/ui/view/tabBar';
import { HelpPlace, HomePlace, VersionPlace } from '../places';
import { openedFromAppParam } from '../version/params';

/** The ways to help: the guide, the frequent questions, the terminals. */
export class SetupHelpHomeView extends PhoneView {
  override getTitle() {
    return '帮助';
  }

  protected override content() {
    return cellList([
      ['功能介绍', () => this.openGuide()],
      ['常见问题', () => this.goTo(new HelpPlace('SetupQuestionView'))],
      ['终端网点', () => this.goTo(new HomePlace('SetupSearchTermialMapView'))],
    ]);
  }

  protected override footer() {
    return tabBar('我', countNewServices());
  }

  private openGuide(): void {
    // Set before the place changes, so that the guide finds it when it opens.
    this.putParam(openedFromAppParam, true);
    this.goTo(new VersionPlace());
  }
}
