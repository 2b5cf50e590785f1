import './SharePopPanel.css';
import { html } from 'lit-html';
import { MobileConstants_ } from '../../../../settings';
import { AnalyticsUtil } from '../../AnalyticsUtil';
import { MyNativeProxy } from '../../MyNativeProxy';
import { MyRPC } from '../../MyRPC';
import { shareByBrowser } from '../shareByBrowser';
import { MPopinDialog } from './MPopinDialog';

export interface ShareConfig {
  readonly text: string | null;
  readonly imageUrl?: string | null;
  readonly linkUrl?: string | null;
  /** The micro blog shows the link of these beside their text. */
  readonly type?: 'video' | 'news';
}

interface Target {
  readonly name: string;
  readonly icon: string;
  readonly label: string;
  /** False when the phone has no way to it. */
  readonly send: (config: ShareConfig) => boolean;
}

const targets: readonly Target[] = [
  {
    name: '新浪微博',
    icon: 'wb',
    label: '分享-分享到新浪微博-(1)',
    send: (config) => MyNativeProxy.shareToSinaWeibo(weiboText(config)),
  },
  {
    name: 'QQ好友',
    icon: 'qq',
    label: '分享-分享到QQ-(4)',
    send: (config) => MyNativeProxy.shareToQQFriends(joined({ ...config, imageUrl: config.imageUrl ?? appPicture() })),
  },
  { name: '微信', icon: 'wx', label: '分享-分享到微信-(2)', send: (config) => sendToWeixin(config, false) },
  { name: '朋友圈', icon: 'pyq', label: '分享-分享到朋友圈-(3)', send: (config) => sendToWeixin(config, true) },
];

const popin = new MPopinDialog();

export const SharePopPanel = {
  /** Slides the targets up from the foot of the page. */
  show(config: ShareConfig): void {
    popin.show(SharePopPanel.content(config, close));
  },

  /** The targets for a screen's own layout. */
  content(config: ShareConfig, onShared?: () => void) {
    const share = ({ label, send }: Target) => {
      count(label);
      if (!send(config)) shareByBrowser({ text: config.text ?? '', url: config.linkUrl ?? undefined });
      onShared?.();
    };
    return html`<div class="SharePopPanel">
      <h2>分享到</h2>
      <div class="SharePopPanel_targets">
        ${targets.map(
          (target) => html`<button @click=${() => share(target)}>
            <img src="images/2.0/icon/${target.icon}.png" width="45" height="45" alt="" />${target.name}
          </button>`,
        )}
      </div>
    </div>`;
  },

  /** Where others get the app. */
  appAddress: () => new URL(MobileConstants_.webBaseUrl, document.baseURI).href,
};

function close(): void {
  count('分享-取消分享-(5)');
  popin.hide();
}

function count(label: string): void {
  AnalyticsUtil.trackEventChecked('分享', '点击', label);
}

const sendToWeixin = ({ text, imageUrl, linkUrl }: ShareConfig, toTimeline: boolean) =>
  MyNativeProxy.shareToWeixin(text, imageUrl, linkUrl, toTimeline);

const appPicture = () => `${MyRPC.baseUrl}images/2.0/fx.png`;

/** The phone's shell takes the parts of a share as one text: a "#" in what others wrote must not begin the next part. */
const joined = ({ text, imageUrl, linkUrl }: ShareConfig) =>
  [text?.replaceAll('#', '＃'), imageUrl, linkUrl].map((part) => part ?? 'null').join('#');

function weiboText(config: ShareConfig): string {
  const { text, linkUrl, type } = config;
  return joined(type && text !== null ? { ...config, text: text + (linkUrl ?? '') } : config);
}
