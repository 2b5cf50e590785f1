import { MobileConstants_ } from '../../../../settings';
import { LoginEvent } from '../../events';
import { clientFactory } from '../../MyFactoryImpl';
import { MyNativeProxy } from '../../MyNativeProxy';
import { MySession } from '../../MySession';
import type { Content } from '../content';
import { Dialog, MessageDialog } from './MessageDialog';

export const Dialogs = {
  /** A message with an OK button. */
  alert(title: string, message: Content, onButtonPressed?: () => void): void {
    MessageDialog.show(title, message)
      .setButtons(true, false)
      .setOkHandler(onButtonPressed ?? null);
  },

  /** A question. `onOk` runs after a yes alone: the back key closes it like a no. */
  confirm(title: string, question: Content, onOk: () => void, { ok = '确定', cancel = '取消' } = {}): void {
    MessageDialog.show(title, question).setButtons(true, true).setOkText(ok).setCancelText(cancel).setOkHandler(onOk);
  },

  /** A question whose no is the safe answer and stands out. Each key names its deed. */
  warn(question: Content, risk: string, safe: string, onRisk: () => void): void {
    MessageDialog.show('系统提示', question)
      .setButtons(true, true)
      .setOkText(safe)
      .setCancelText(risk)
      .setCancelHandler(onRisk);
  },

  /** Stays until this user has read it, on whichever screen. The app's usual dialog is closed by the next screen. */
  alertUntilRead(title: string, message: Content, onButtonPressed: (() => void) | null = null): void {
    const { term } = MySession;
    const notice = new Dialog().show(title, message).setButtons(true, false).setOkHandler(onButtonPressed);
    const hideFromOthers = () => term === MySession.term || notice.hide();
    notice.setHideListener(clientFactory.eventBus.addHandler(LoginEvent, hideFromOthers));
  },

  /** Payment needs the phone app: offers the way to it. */
  offerClientApp(): void {
    MessageDialog.show('Tresko', "在线网页版暂不支持支付,是否了解'Tresko'客户端？")
      .setButtons(true, true)
      .setOkHandler(() => MyNativeProxy.openDefaultBrowser(MobileConstants_.webBaseUrl))
      .setCancelHandler(() => clientFactory.goBack());
  },
};
