/*
 * Builds a form with the fixed city, a list of districts and a button, and renders it into
 * `element` for a view to place. A tap on the button stores the chosen index, tracks the choice,
 * asks the server and, if that succeeds, goes to the map.
 */
import './TerminalMapSearch.css';
import { html, render } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { perUser } from '../core/session/perUser';
import { editWidgetList } from '../core/ui/form/editWidgetList';
import { MListBox } from '../core/ui/form/MListBox';
import { mButton } from '../core/ui/form/mButton';
import { icon } from '../core/ui/icons';
import { HomePlace } from '../places';

const { cityName, districts } = MobileConstants_;
/**
 * Serves both as the list's items and for looking up the name of the selected index, so the two
 * orders must stay the same.
 */
const names = districts.split(',');
/**
 * Lives outside the class, so a form built later starts with the district chosen last.
 */
const last = perUser(() => ({ index: 0 }));

/** Asks for the district whose self-service terminals the map is to show. */
export class TerminalMapSearch {
  readonly element = document.createElement('div');
  private readonly district = new MListBox({ title: '地区', items: names.map((name) => [name, name]) });

  constructor() {
    this.district.setSelectedIndex(last.index);
    const city = { title: '城市', element: html`<span class="TerminalMapSearch_city">${cityName}</span>` };
    render(
      html`${editWidgetList(city, this.district)}${mButton(html`${icon.search}查询终端机网点`, () => this.search())}`,
      this.element,
    );
  }

  private async search(): Promise<void> {
    // Stored before the tracking below, which takes the district's name from it.
    last.index = this.district.selectedIndex;
    AnalyticsUtil.trackEventChecked('终端网点', 'onclick', `terminalSelection_${names[last.index]}`);
    AnalyticsUtil.trackEventChecked('终端网点', 'onclick', 'terminalChk');
    // The map fetches the terminals itself, but without a server there is no point in opening it.
    if (!(await ask(MyRPC.traff().getAddrssInfo(), { wait: true, canBeTakenBack: true }))) return;
    clientFactory.placeController.goTo(new HomePlace('SetupTerminalMapView'));
  }
}
