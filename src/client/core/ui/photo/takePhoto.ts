import { type PictureOptions, shell } from '../../../../platform/shell';

/** A photo from the camera, upright, as the Base64 text of a JPEG; none when the user gives up or the camera fails. */
export async function takePhoto(size: Pick<PictureOptions, 'quality' | 'maxWidth' | 'maxHeight'>) {
  const photo = await shell.getPicture({ source: 'camera', correctOrientation: true, ...size }).catch(() => null);
  return photo || null;
}
