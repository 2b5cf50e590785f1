import { html } from 'lit-html';
import type { WeiXinLoginType } from '../../shared/_enum/WeiXinLoginType';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { icon } from '../core/ui/icons';

/** The other way in. The phone's shell asks the chat app and tells the page how it went. */
export function chatAppLogin(label: string, { code }: (typeof WeiXinLoginType.values)[number]) {
  const start = () => {
    AnalyticsUtil.trackEventChecked('微信登陆', '点击', '微信登陆-(182)');
    MyNativeProxy.loginWithWeixin(code);
  };
  return html`<section class="chatAppLogin">
    <h2>${label}</h2>
    <button aria-label="微信" @click=${start}>${icon.message}</button>
  </section>`;
}
