/*
 * Offers four entries and prepares for each what its screen expects to find. A tap is tracked
 * first, then the entry's open runs. The two personal analyses pass through asUser, which sends
 * the user to log in if necessary and then goes on; the two about the city open directly. Params
 * are put before goTo, as the next screen reads them when it starts.
 */
import './SetupAnalyseHomeView.css';
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { JszRequest } from '../../shared/model/JszRequest';
import type { UUser } from '../../shared/model/UUser';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, quietly } from '../core/calls';
import { MySession } from '../core/MySession';
import { loadVehicles } from '../core/session/ownLists';
import { shown } from '../core/ui/content';
import { icon } from '../core/ui/icons';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';
import { AnalysePlace, UserPlace } from '../places';
import { afterLoginParam } from '../user/params';
import { analyseErrorParam, highOccurParam, jdcAnalyseParam } from './params';

const { cityName } = MobileConstants_;

/** The four analyses: two of the user's own past, two of the city's. */
export class SetupAnalyseHomeView extends PhoneView {
  private readonly entries = [
    {
      title: '机动车违法分析',
      text: '查看车辆历史违法\n现场图片,违法行为说明',
      tile: 'jdc-analyse',
      label: 'lswffxCar',
      open: () => this.asUser(() => this.openVehicles()),
    },
    {
      title: '驾驶人违法分析',
      text: '查看驾驶人历史违法\n违法地点,违法行为说明',
      tile: 'jsy-analyse',
      label: 'lswffxDriver',
      open: () => this.asUser((user) => this.openLicence(user)),
    },
    {
      title: '高发违法分析',
      text: `统计过去一个月内${cityName}交通违法行为前20的高发点`,
      tile: 'highoccur-analyse',
      label: 'lswffxFrequent',
      open: () => this.openHighOccur(),
    },
    {
      title: '酒驾',
      text: `统计过去一周内每天${cityName}酒驾和醉驾的次数`,
      tile: 'drunkdriving-analyse',
      label: 'lswffxDrink',
      open: () => this.goTo(new AnalysePlace('DrunkDrivingView')),
    },
  ];

  override getTitle() {
    return '历史违法分析';
  }

  protected override content() {
    return html`${this.entries.map(({ title, text, tile, label, open }) => {
      const onTap = () => {
        AnalyticsUtil.trackEventChecked('历史违法分析首页', 'onclick', label);
        open();
      };
      return html`<button class="card analyseHome_entry" @click=${onTap}>
        <img src="images/tile/${tile}.png" width="52" height="48" alt="" />
        <span><b>${title}</b>${shown(text)}</span>${icon.chevronRight}
      </button>`;
    })}`;
  }

  /**
   * Goes on at once with a user who is logged in. Otherwise the rest of the way is left in
   * afterLoginParam as a callback, which reads the session anew, since the user doesn't exist yet
   * here, and does nothing if there still is none.
   */
  private asUser(goOn: (user: UUser) => void): void {
    if (MySession.loginUser) {
      goOn(MySession.loginUser);
      return;
    }
    this.putParam(afterLoginParam, () => MySession.loginUser && goOn(MySession.loginUser));
    this.goTo(new UserPlace('SetupLoginView'));
  }

  private async openVehicles(): Promise<void> {
    const vehicles = await ask(loadVehicles(), { wait: true, canBeTakenBack: true });
    // A failed request leaves the user on this screen; only an answer with an empty list leads to
    // the advice to add a vehicle.
    if (!vehicles) return;
    if (vehicles.value.length) this.goTo(new AnalysePlace('SetupAnalyseVecListView'));
    else this.tellMissing(false);
  }

  private openLicence({ licenceNo: jszh, archiveNo: dabh }: UUser): void {
    quietly(loadVehicles());
    // Both numbers are needed for the request: a licence with jszh but no dabh counts as not
    // registered.
    if (StringUtil.isEmpty(jszh) || StringUtil.isEmpty(dabh)) {
      this.tellMissing(true);
      return;
    }
    // True marks the request as one for a licence. The vehicle list puts false with its own kind
    // of request into the same param.
    this.putParam(jdcAnalyseParam, [true, new JszRequest({ jszh, dabh })]);
    this.goTo(new AnalysePlace('SetupJdcAnalyseView'));
  }

  private tellMissing(isLicence: boolean): void {
    this.putParam(analyseErrorParam, isLicence);
    this.goTo(new AnalysePlace('SetupAnalyseErrorView'));
  }

  private openHighOccur(): void {
    // Clears the list kept from an earlier visit, so that the next screen asks the server again.
    this.putParam(highOccurParam, null);
    this.goTo(new AnalysePlace('HighOccurViolation'));
  }
}
