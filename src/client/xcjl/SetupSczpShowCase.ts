/*
 * Shows fixed advice on photographing an accident: two numbered steps, then a captioned sample for
 * each of three views.
 */
import './SetupSczpShowCase.css';
import { html } from 'lit-html';
import { numberedItems } from '../core/ui/list/numberedItems';
import { samplePhoto } from '../core/ui/photo/samplePhoto';
import { PhoneView } from '../core/ui/view/PhoneView';

const steps = ['在确保安全的情况下对事故现场进行拍照取证', '拍照时注意双方车轮是否压线以及线是实线还是虚线'];
/**
 * The first entry of each pair becomes part of the image's path: "front" gives
 * images/sample/crash-front.svg, so a new name needs a picture to match.
 */
const samples = [
  ['front', '车头方向拍摄事故现场'],
  ['rear', '车尾方向拍摄事故现场'],
  ['detail', '车辆损伤细节位置现场'],
] as const;

/** How to take the photos of an accident. */
export class SetupSczpShowCase extends PhoneView {
  override getTitle() {
    return '拍摄样张';
  }

  override init(): void {
    this.setBackText('上传照片');
    super.init();
  }

  protected override content() {
    return html`<div class="card sczpShowCase_steps">${numberedItems(steps)}</div>
      ${samples.map(([name, caption]) => samplePhoto(caption, `images/sample/crash-${name}.svg`))}`;
  }
}
