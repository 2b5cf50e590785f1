import { type PictureOptions, shell } from '../../../../platform/shell';
import { whileAway } from '../../bag/bag';

/** Every picture comes through here: while the phone shows its camera or album, it may end the app. */
export const getPicture = (options: PictureOptions): Promise<string> => whileAway(() => shell.getPicture(options));

/** In ms. A camera may take so long to come up, and a quick second tap still reaches the screen. */
const startOfCamera = 1000;
let asked = Number.NEGATIVE_INFINITY;

/**
 * A photo from the camera, upright, as the Base64 text of a JPEG; none when the user gives up or the camera fails. A
 * double tap's second half never gets an answer. A later tap does: a phone may lose the camera's.
 */
export async function takePhoto(size: Pick<PictureOptions, 'quality' | 'maxWidth' | 'maxHeight'>) {
  if (performance.now() - asked < startOfCamera) return new Promise<never>(() => {});
  asked = performance.now();
  const photo = await getPicture({ source: 'camera', correctOrientation: true, ...size }).catch(() => null);
  asked = Number.NEGATIVE_INFINITY;
  return photo || null;
}
