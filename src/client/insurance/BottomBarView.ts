import './BottomBarView.css';
import { html } from 'lit-html';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ButtomBarWidget } from '../core/chat/ButtomBarWidget';
import { MySession } from '../core/MySession';
import { openChat, openNearby } from './ways';

interface BottomBarViewOptions {
  /** The screen's own `checkLogin`. */
  readonly checkLogin: () => boolean;
  readonly onSend: (text: string) => void;
}

type Tab = '客户经理' | '附近';

function createRedPoint(): HTMLElement {
  const point = document.createElement('i');
  point.className = 'bottomBar_dot';
  point.hidden = true;
  return point;
}

/** The foot of the insurance store: the ways to the user's own account manager and to those nearby, and a line to the desk. */
export class BottomBarView {
  readonly element: HTMLElement;
  readonly line: ButtomBarWidget;
  private readonly redPoints: Record<Tab, HTMLElement> = { 客户经理: createRedPoint(), 附近: createRedPoint() };
  private readonly checkLogin: () => boolean;

  constructor({ checkLogin, onSend }: BottomBarViewOptions) {
    this.checkLogin = checkLogin;
    const button = (tab: Tab, go: () => void) => ({
      label: html`${tab}${this.redPoints[tab]}`,
      onTap: () => this.open(tab, go),
    });
    const openOwnChat = () => this.element.isConnected && openChat(MySession.accountManager, false);
    const chat = button('客户经理', () => setTimeout(openOwnChat, 500));
    this.line = new ButtomBarWidget([chat, button('附近', openNearby)], onSend);
    this.element = this.line.element;
  }

  /** Shows that somebody there has written. */
  setRedPointVisible(tab: Tab, isVisible: boolean): void {
    this.redPoints[tab].hidden = !isVisible;
  }

  private open(tab: Tab, go: () => void): void {
    AnalyticsUtil.trackEventChecked('门店服务', '点击', tab);
    this.setRedPointVisible(tab, false);
    if (this.checkLogin()) go();
  }
}
