import { html } from 'lit-html';
import { accidentPhotos } from '../../../shared/model/ImgInfo';
import { formNote } from '../../core/ui/form/formNote';
import { mButton } from '../../core/ui/form/mButton';
import { type PhotoTile, photoTiles } from '../../core/ui/photo/photoTile';
import { takePhoto } from '../../core/ui/photo/takePhoto';

const tips = '1、请您在确保自身安全的情况下进行拍照取证;\n2、事故照片拍照注意清晰度、事故信息,便于快速划分责任;';

/** The six photos of an accident, counted from 0. It files nothing, so that a lesson can show it as well. */
export function evidenceForm(tileAt: (at: number) => Omit<PhotoTile, 'label'>, onNext: () => void) {
  return html`<div class="card">${photoTiles(accidentPhotos.map((label, at) => ({ label, ...tileAt(at) })))}</div>
    ${formNote(tips)}${mButton('下一步', onNext)}`;
}

export const takeEvidencePhoto = () => takePhoto({ quality: 40, maxWidth: 1024, maxHeight: 768 });
