/*
 * Shows a form with a district list and a button that leads to the terminal map. The choice is
 * kept in the module, not in the instance: the constructor selects it again and each search
 * overwrites it. A search first asks the server, and goes on to the map only if an answer came and
 * the form is still on the page.
 */
import './TerminalMapSearch.css';
import { html, render } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { HomePlace } from '../../places';
import { AnalyticsUtil } from '../AnalyticsUtil';
import { handleFailure } from '../MyAsyncCallback';
import { clientFactory } from '../MyFactoryImpl';
import { MyRPC } from '../MyRPC';
import { editWidgetList } from './editWidgetList';
import { icon } from './icons';
import { MessageDialog } from './MessageDialog';
import { MListBox } from './MListBox';
import { mButton } from './mButton';

const { cityName, districts } = MobileConstants_;
const names = districts.split(',');
/**
 * Starts at the first district and outlasts each form, until the page is loaded anew.
 */
let lastIndex = 0;

/** Asks for the district whose self-service terminals the map is to show. */
export class TerminalMapSearch {
  readonly element = document.createElement('div');
  private readonly district = new MListBox({ title: '地区', items: names.map((name) => [name, name]) });

  constructor() {
    this.district.setSelectedIndex(lastIndex);
    const city = { title: '城市', element: html`<span class="TerminalMapSearch_city">${cityName}</span>` };
    render(
      html`${editWidgetList(city, this.district)}${mButton(html`${icon.search}查询终端机网点`, () => this.search())}`,
      this.element,
    );
  }

  private async search(): Promise<void> {
    lastIndex = this.district.selectedIndex;
    // The list was built from `names` in the same order, so its index fits both: with "A,B" index
    // 1 is "B".
    AnalyticsUtil.trackEventChecked('终端网点', 'onclick', `terminalSelection_${names[lastIndex]}`);
    AnalyticsUtil.trackEventChecked('终端网点', 'onclick', 'terminalChk');
    MessageDialog.showLoading();
    // The map fetches the terminals itself, but without a server there is no point in opening it.
    const answer = await MyRPC.traff().getAddrssInfo().catch(handleFailure);
    // Without the second check, a late answer would hide the shared dialog and pull a user who has
    // already left over to the map.
    if (answer === undefined || !this.element.isConnected) return;
    MessageDialog.hide();
    clientFactory.placeController.goTo(new HomePlace('SetupTerminalMapView'));
  }
}
