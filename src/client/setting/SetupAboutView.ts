/*
 * Draws a fixed page about the app: an introduction, a numbered list of functions and a footer
 * with the version. It asks the server for nothing and keeps no state.
 */
import './SetupAboutView.css';
import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { numberedItems } from '../core/ui/list/numberedItems';
import { PhoneView } from '../core/ui/view/PhoneView';
import { hotlineLink } from './hotlineLink';

const { appName, hotline } = MobileConstants_;

/** Who offers the app, and what it does. */
export class SetupAboutView extends PhoneView {
  override getTitle() {
    return '关于';
  }

  protected override content() {
    // Unless the native side reports a product phone, the version is followed by a mark for the
    // internal test edition.
    const edition = MyNativeProxy.isProductPhone() ? '' : '(内部测试版)';
    // The last entry is a template because it can hold the hotline link. With a blank number it
    // shrinks to "服务热线。".
    const functions = [
      '交通违法查询、缴款，电子警察照片查询；',
      '实时路况，以及拥堵、施工、事故、违停的上报；',
      '实时路况图片和视频；',
      '全市道路施工、交通管制信息，按车牌号码查询路桥限行；',
      '机动车和驾驶人历史违法分析，近期高发违法地点和酒驾分析；',
      '驾驶证审验、换证、满分提醒，违法和缴款提醒，车辆报废、年检提醒；',
      html`服务热线${hotline.trim() ? html`：${hotlineLink}` : nothing}。`,
    ];
    return html`<article class="card about_text selectable">
        <p>
          “${appName}∙Tresko”是Vessa市公安局交通管理局与Tresko共同为广大市民提供的便民服务平台，所有业务数据均来自公安交管部门。验证本人的驾驶证和银行卡后，就可以在网上办理交通违法缴款和驾驶证记分处理，违法记录在24小时内消除。主要功能有：
        </p>
        ${numberedItems(functions)}
      </article>
      <footer class="about_version">${appName}•Tresko<br />版本${MyNativeProxy.getVersionName()}${edition}</footer>`;
  }
}
