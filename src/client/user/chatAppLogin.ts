import { html } from 'lit-html';
import type { WeiXinLoginType } from '../../shared/_enum/WeiXinLoginType';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { Toast } from '../core/ui/dialog/Toast';
import { icon } from './icons';

/** The other way in. The phone's shell asks the chat app and tells the page how it went. */
export function chatAppLogin(label: string, { code }: (typeof WeiXinLoginType.values)[number]) {
  const start = () => {
    AnalyticsUtil.trackEventChecked('微信登陆', '点击', '微信登陆-(182)');
    if (!MyNativeProxy.loginWithWeixin(code)) Toast.make('请在手机客户端中使用微信登录', 3000).show();
  };
  return html`<section class="accountForm_chatApp">
    <h2>${label}</h2>
    <button aria-label="微信" @click=${start}>${icon.message}</button>
  </section>`;
}
