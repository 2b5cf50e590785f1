/*
 * Draws the keys at a screen's foot and takes a tap on one to its place. One table feeds both:
 * drawing reads the text and icon, a tap reads the label and makes a fresh place. No state is kept
 * between draws, so the screen passes the selected text and the badge each time.
 */
import './tabBar.css';
import { html, nothing } from 'lit-html';
import { asksForGpsParam } from '../../../location/params';
import { HelpPlace, HomePlace, LocationPlace, UserPlace } from '../../../places';
import { AnalyticsUtil } from '../../AnalyticsUtil';
import { EndRoadLineEvent } from '../../events';
import { clientFactory } from '../../MyFactoryImpl';
import { MySession } from '../../MySession';
import { offlineUserId } from '../../session/offlineUserId';
import { tapWhenUserKnown } from '../../session/restoreLogin';
import { icon } from '../icons';

const tabs = [
  { text: '服务', icon: icon.home, label: '导航栏-首页-(161)', place: () => new HomePlace('SetupHomeView') },
  { text: '路上', icon: icon.map, label: '导航栏-路上-(162)', place: () => new LocationPlace('SetupRoadSpeedView') },
  { text: '知道', icon: icon.book, label: '导航栏-知道-(163)', place: () => new HelpPlace('SetupKnowSearchView') },
  { text: '我', icon: icon.user, label: '导航栏-我-(164)', place: () => new UserPlace('SetupRealNameUserView') },
] as const;
/**
 * Through `as const` the texts are literal types, so a misspelt `selected` or '路上' fails to
 * compile.
 */
type Tab = (typeof tabs)[number];

/**
 * The app's four parts, at the foot of their screens. Anything new in the services shows as a dot:
 *
 *   protected override footer() { return tabBar('知道', countNewServices()); }
 */
export function tabBar(selected: Tab['text'], badgeCount = 0) {
  // The count only switches the dot on the first tab: 3 and 30 look alike, 0 shows none.
  return html`<nav class="tabBar">
    ${tabs.map(
      (
        tab,
      ) => html`<button aria-current=${tab.text === selected ? 'page' : nothing} @click=${() => tapWhenUserKnown(() => open(tab))}>
        ${tab.icon}${tab === tabs[0] && badgeCount ? html`<i class="tabBar_number"></i>` : nothing}${tab.text}
      </button>`,
    )}
  </nav>`;
}

function open(tab: Tab): void {
  const { placeController, eventBus } = clientFactory;
  const place = tab.place();
  // Tokens are compared because `tab.place()` makes a new object at each tap.
  if (placeController.where?.token === place.token) return;
  AnalyticsUtil.trackEventChecked('导航栏', '点击', tab.label);
  const isRoad = tab.text === '路上';
  // Without a network a login can't work; the remembered user's screens fill when it is back.
  const isKnown = MySession.loginUser || offlineUserId() !== null;
  // Put before `goTo`, so that it is there when the next screen opens.
  if (isRoad && isKnown) clientFactory.putParam(asksForGpsParam, true);
  placeController.goTo(isKnown ? place : new UserPlace('SetupLoginView'));
  if (!isRoad) eventBus.fire(new EndRoadLineEvent());
}
