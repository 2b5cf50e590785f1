import { type PictureOptions, shell } from '../../../../platform/shell';
import { whileAway } from '../../bag/bag';
import { MessageDialog } from '../dialog/MessageDialog';
import { rootPanel } from '../root';

/** Every picture comes through here: while the phone shows its camera or album, it may end the app. */
export async function getPicture(options: PictureOptions): Promise<string> {
  const picture = await whileAway(() => shell.getPicture(options));
  // Some phones break the text into lines, or give it as a data address.
  return options.asFile ? picture : picture.replace(/^data:[^,]*,|\s/g, '');
}

/** In ms. A camera may take so long to come up, and a quick second tap still reaches the screen. */
const startOfCamera = 1000;
let asked = Number.NEGATIVE_INFINITY;

/**
 * A photo from the camera, upright, as the Base64 text of a JPEG; none when the user gives up or the camera fails. The
 * second half of a double tap never gets an answer. A later tap does: the phone may have lost the first photo.
 */
export async function takePhoto(size: Pick<PictureOptions, 'quality' | 'maxWidth' | 'maxHeight'>) {
  if (performance.now() - asked < startOfCamera) return new Promise<never>(() => {});
  asked = performance.now();
  const photo = await getPicture({ source: 'camera', correctOrientation: true, ...size }).catch(() => null);
  asked = Number.NEGATIVE_INFINITY;
  return photo;
}

/**
 * The `wait` of whoever asks for a picture. Older browsers don't tell that the user has given up: a tap on the page then
 * closes it, as the back key does. A picture that comes late still counts.
 */
export function showLoading(): () => void {
  const { showNumber } = MessageDialog.show('', '图片加载中...');
  const begun = performance.now();
  const end = () => {
    rootPanel.removeEventListener('click', onTap);
    if (MessageDialog.isShowing(showNumber)) MessageDialog.hide();
  };
  // While the camera comes up the page may stand still, and hears of an early tap late.
  const onTap = ({ timeStamp }: Event) => timeStamp - begun >= startOfCamera && end();
  rootPanel.addEventListener('click', onTap);
  return end;
}
