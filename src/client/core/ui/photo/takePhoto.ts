import { type PictureOptions, shell } from '../../../../platform/shell';
import { whileAway } from '../../bag/bag';

/** Every picture comes through here: while the phone shows its camera or album, it may end the app. */
export const getPicture = (options: PictureOptions): Promise<string> => whileAway(() => shell.getPicture(options));

/** A photo from the camera, upright, as the Base64 text of a JPEG; none when the user gives up or the camera fails. */
export async function takePhoto(size: Pick<PictureOptions, 'quality' | 'maxWidth' | 'maxHeight'>) {
  const photo = await getPicture({ source: 'camera', correctOrientation: true, ...size }).catch(() => null);
  return photo || null;
}
