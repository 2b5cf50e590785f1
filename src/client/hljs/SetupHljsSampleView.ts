/*
 * Shows one sample photo with its caption for each entry of a fixed list.
 */
import { html } from 'lit-html';
import { samplePhoto } from '../core/ui/photo/samplePhoto';
import { PhoneView } from '../core/ui/view/PhoneView';

/**
 * Caption first, then picture: `content` takes each pair apart by position, so the order matters.
 */
const samples = [
  ['行驶证正副页照片', 'images/sample/vehicle-licence.svg'],
  ['驾驶证正副页照片', 'images/sample/driving-licence.svg'],
] as const;

/** How the two licences are to be photographed. */
export class SetupHljsSampleView extends PhoneView {
  override getTitle() {
    return '拍摄样张';
  }

  override init() {
    this.setBackText('登记资料');
    super.init();
  }

  protected override content() {
    return html`${samples.map(([caption, picture]) => samplePhoto(caption, picture))}`;
  }
}
