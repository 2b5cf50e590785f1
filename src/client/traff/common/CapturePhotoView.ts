import { html } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { Md5Util } from '../../../shared/rpc/Md5Util';
import { ask } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import type { Param } from '../../core/params';
import { FittedPhoto } from '../../core/ui/photo/FittedPhoto';
import { PhoneView } from '../../core/ui/view/PhoneView';

/** The digest proves to the server that the app asks. */
function surveilPhotoUrl(xh: string): string {
  const digest = Md5Util.md5Hex(xh + MobileConstants_.photoSalt);
  return MyRPC.toServerUrl(`traff/surveilimage?xh=${encodeURIComponent(xh)}&qm=${digest}`);
}

/** The photo that a camera took of a violation. */
export abstract class CapturePhotoView extends PhoneView {
  /** Holds the capture's serial number. */
  protected abstract readonly captureParam: Param<string>;
  /** Shown when the photo doesn't load, in place of the usual picture. */
  protected readonly noPhoto?: string;
  protected readonly photo = new FittedPhoto(() => this.draw());
  protected override swipeBack = false;

  override getTitle() {
    return '现场照片';
  }

  override async onLoad() {
    super.onLoad();
    const xh = this.param(this.captureParam);
    if (!xh?.trim()) this.afterSlide(() => this.backPanel.goBack());
    else if (await ask(this.photo.load(surveilPhotoUrl(xh), '现场照片', this.noPhoto), { wait: true })) this.draw();
  }

  override stop() {
    super.stop();
    this.putParam(this.captureParam, null);
  }

  protected override content() {
    return html`${this.photo.element}`;
  }
}
