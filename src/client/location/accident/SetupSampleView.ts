/*
 * Lists sample photos, each caption drawn with the picture at the same index.
 */
import { html } from 'lit-html';
import { accidentPhotos } from '../../../shared/model/ImgInfo';
import { samplePhoto } from '../../core/ui/photo/samplePhoto';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { scenePhotos } from './scene';

/**
 * The order must follow captions: with scenePhotos at 3, the scene takes indices 0 to 2 and the
 * papers 3 and 4.
 */
const pictures = ['crash-front', 'crash-rear', 'crash-detail', 'vehicle-licence', 'driving-licence'];
const captions = [...accidentPhotos.slice(0, scenePhotos), '车辆行驶证', '当事人驾驶证'];

/** How an accident and its papers are to be photographed. */
export class SetupSampleView extends PhoneView {
  override getTitle() {
    return '拍摄样张';
  }

  protected override content() {
    return html`${captions.map((caption, at) => samplePhoto(caption, `images/sample/${pictures[at]}.svg`))}`;
  }
}
