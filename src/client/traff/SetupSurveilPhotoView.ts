import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { SharePopPanel } from '../core/ui/dialog/SharePopPanel';
import { footKeys } from '../core/ui/view/footBar';
import { CapturePhotoView } from './common/CapturePhotoView';
import { icon } from './icons';
import { surveilPhotoParam } from './params';

/** The photo of an open violation. While a large one is fitted, the app can be recommended from here. */
export class SetupSurveilPhotoView extends CapturePhotoView {
  protected readonly captureParam = surveilPhotoParam;

  protected override footer() {
    const { fitScale, isNaturalSize } = this.photo;
    if (fitScale === null || fitScale > 1 || isNaturalSize) return nothing;
    return footKeys(html`<button @click=${share}>${icon.share}分享</button>`);
  }
}

function share(): void {
  const linkUrl = SharePopPanel.appAddress();
  const text = `我正在使用“${MobileConstants_.appName}”客户端，可以进行交通违法查询、电子警察处理、交通违法缴款、交管信息提醒服务等多项业务，赶快来跟我一起玩吧。${linkUrl}`;
  SharePopPanel.show({ text, linkUrl });
}
