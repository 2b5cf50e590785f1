import { html } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { Md5Util } from '../../../shared/rpc/Md5Util';
import { ask, ignore } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import type { Param } from '../../core/params';
import { FittedPhoto, readPhoto } from '../../core/ui/photo/FittedPhoto';
import { Fetched } from '../../core/ui/view/Fetched';
import { PhoneView } from '../../core/ui/view/PhoneView';

/** The server wants the digest. It keeps nobody out: its secret stands in the app's script. */
function surveilPhotoUrl(xh: string): string {
  const digest = Md5Util.md5Hex(xh + MobileConstants_.photoSalt);
  return MyRPC.toServerUrl(`traff/surveilimage?xh=${encodeURIComponent(xh)}&qm=${digest}`);
}

/** Null where the server has no such photo. A picture doesn't say why it has failed: the server's answer does. */
async function loadPhoto(address: string): Promise<HTMLImageElement | null> {
  const photo = await readPhoto(address);
  if (photo) return photo;
  const response = await fetch(address, { credentials: 'include' });
  if (!response.ok && response.status !== 404) throw new Error(`A photo failed with ${response.status}`);
  const copy = URL.createObjectURL(await response.blob());
  return readPhoto(copy).finally(() => URL.revokeObjectURL(copy));
}

/** The photo that a camera took of a violation. */
export abstract class CapturePhotoView extends PhoneView {
  /** Holds the capture's serial number. */
  protected abstract readonly captureParam: Param<string>;
  /** Shown where there is no photo, in place of the usual picture. */
  protected readonly noPhoto?: string;
  protected readonly photo = new FittedPhoto(() => this.draw());
  private readonly loading = new Fetched(
    () => this.fetch(),
    () => this.draw(),
  );
  protected override swipeBack = false;

  override getTitle() {
    return '现场照片';
  }

  override onLoad() {
    super.onLoad();
    if (this.param(this.captureParam)?.trim()) this.loading.load();
    else this.afterSlide(() => this.backPanel.goBack());
  }

  override stop() {
    super.stop();
    this.putParam(this.captureParam, null);
  }

  protected override content() {
    return this.loading.show(() => html`${this.photo.element}`);
  }

  private fetch() {
    const keep = (photo: HTMLImageElement | null) => this.photo.show(photo, '现场照片', this.noPhoto);
    return ask(loadPhoto(surveilPhotoUrl(this.param(this.captureParam)!)), { wait: true, keep, fail: ignore });
  }
}
