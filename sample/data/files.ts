import { readFileSync } from 'node:fs';

const read = (name: string) => readFileSync(new URL(`./${name}`, import.meta.url));

/** Five seconds of driving: every video of the sample world. */
export const film = () => read('film.mp4');

/** Photos in Base64, as the app sends and gets them. */
export const photo = (
  name: 'head' | 'crash-front' | 'crash-rear' | 'crash-detail' | 'driving-licence' | 'vehicle-licence',
) => read(`${name}.jpg`).toString('base64');
