/*
 * Shows one sample picture for each photo of the report, under a note on how to take them.
 */
import { html } from 'lit-html';
import { formNote } from '../core/ui/form/formNote';
import { samplePhoto } from '../core/ui/photo/samplePhoto';
import { PhoneView } from '../core/ui/view/PhoneView';
import { photoLabels } from './report';

/**
 * Matched with `photoLabels` by index, so the order counts: the second label gets
 * `parked-plate.svg`.
 */
const pictures = ['front', 'plate', 'rear'];

/** How a parked vehicle is to be photographed. */
export class SetupSampleView extends PhoneView {
  override getTitle() {
    return '拍摄样张';
  }

  protected override content() {
    return html`<div style="margin-top: var(--s4)">
        ${formNote('您拍摄的照片可能被采纳为违停的证据,请严格按以下示例图片拍摄,并保证车牌号码清晰可辨。')}
      </div>
      ${photoLabels.map((label, at) => samplePhoto(label, `images/sample/parked-${pictures[at]}.svg`))}`;
  }
}
