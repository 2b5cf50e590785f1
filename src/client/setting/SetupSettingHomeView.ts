/*
 * Shows the app's name and version with a list of rows that lead to the guide, to sharing and,
 * when there is one, to a newer version. Loading looks for that version in the background and
 * draws the page again only if it finds one. Each row and the agreement key count the tap before
 * they act.
 */
import './SetupSettingHomeView.css';
import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, ignore } from '../core/calls';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { MyVersionUpdate } from '../core/MyVersionUpdate';
import { SharePopPanel } from '../core/ui/dialog/SharePopPanel';
import { cellList } from '../core/ui/list/cellList';
import { PhoneView } from '../core/ui/view/PhoneView';
import { UserPlace, VersionPlace } from '../places';
import { openedFromAppParam } from '../version/params';
import { hotlineLink } from './hotlineLink';

const { appName, hotline } = MobileConstants_;

/** The app's own page: its version, the guide, the way to share it and to the hotline. */
export class SetupSettingHomeView extends PhoneView {
  /**
   * False until the check in onLoad() finds a version; content() adds the update row only when it
   * is true.
   */
  private hasNewVersion = false;

  override getTitle() {
    return `关于${appName}`;
  }

  override init(): void {
    this.setBackText('我');
    super.init();
  }

  override async onLoad(): Promise<void> {
    super.onLoad();
    // Nobody asked: without an answer the row stays away.
    const found = await ask(MyVersionUpdate.findNewVersion(), { fail: ignore });
    // No answer and an answer without a newer version are treated alike: the page stays as first
    // drawn.
    if (!found?.value) return;
    this.hasNewVersion = true;
    this.draw();
  }

  protected override content() {
    const update = ['版本更新', () => this.update(), html`<b class="badge">NEW</b>`] as const;
    // Spreading an empty array adds nothing, so the list has two rows without an update and three
    // with one, the update standing in the middle.
    return html`<div class="settingHome">
      <img src="images/logo.svg" width="84" height="84" alt="" />
      <h2>${appName}</h2>
      <small class="settingHome_version">${MyNativeProxy.getVersionName()}</small>
      ${cellList([
        ['功能介绍', () => this.openGuide()],
        ...(this.hasNewVersion ? [update] : []),
        ['分享给朋友', () => this.share()],
      ])}
      <button class="settingHome_protocol" @click=${() => this.openProtocol()}>${appName}用户服务协议</button>
      ${hotline.trim() ? html`<p>客服热线： ${hotlineLink}</p>` : nothing}
    </div>`;
  }

  private openGuide(): void {
    count('我-关于-功能介绍-(142)');
    // Set before the move, so that the parameter is already there when the guide opens.
    this.putParam(openedFromAppParam, true);
    this.goTo(new VersionPlace());
  }

  private update(): void {
    count('我-关于-版本更新-(143)');
    MyVersionUpdate.check(true);
  }

  private share(): void {
    count('我-关于-分享-(144)');
    // The address is used twice: at the end of the text and as a link of its own.
    const linkUrl = SharePopPanel.appAddress();
    const text = `我正在使用“${appName}”客户端，可以进行交通违法查询、电子警察处理、交通违法缴款、交管信息提醒服务等多项业务，赶快来跟我一起玩吧。${linkUrl}`;
    SharePopPanel.show({ text, linkUrl });
  }

  private openProtocol(): void {
    count('我-关于-用户服务协议-(145)');
    this.goTo(new UserPlace('SetupServeProtocolView'));
  }
}

/**
 * Category and action are the same for the taps of this page; the label alone tells them apart.
 */
function count(label: string): void {
  AnalyticsUtil.trackEventChecked('我', '点击', label);
}
