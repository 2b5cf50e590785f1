import { CapturePhotoView } from '../traff/common/CapturePhotoView';
import { photoParam } from './params';

/** The photo of a past camera capture. */
export class SetupPhotoView extends CapturePhotoView {
  protected readonly captureParam = photoParam;
  protected override readonly noPhoto = 'images/traff/surveilphoto/nophoto.png';
}
