/*
 * Turns a picture file into a smaller JPEG, or into the text of a barcode in it. `shrink` draws
 * the picture onto a canvas within the asked limits and gives an object URL or, by way of
 * `dataAddress` and `contentOf`, bare Base64 text. `readBarcode` needs a browser that has
 * `BarcodeDetector`.
 */
import type { PictureOptions } from './Shell';
import { ShellFailure } from './ShellFailure';

/** Browsers draw every picture upright, so the orientation is always corrected. */
export async function shrink(picture: File, options: PictureOptions): Promise<string> {
  const bitmap = await createImageBitmap(picture);
  // The tighter limit wins, and the 1 keeps small pictures from growing: 4000 by 3000 within 1000
  // by 1000 gives 0.25, so 1000 by 750.
  const scale = Math.min(1, options.maxWidth / bitmap.width, options.maxHeight / bitmap.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(bitmap.width * scale);
  canvas.height = Math.round(bitmap.height * scale);
  const context = canvas.getContext('2d')!;
  context.imageSmoothingQuality = 'high';
  context.drawImage(bitmap, 0, 0, canvas.width, canvas.height);
  bitmap.close();
  const jpeg = await new Promise<Blob | null>((resolve) => {
    // The option is a percentage, the canvas wants 0 to 1: 80 becomes 0.8.
    canvas.toBlob(resolve, 'image/jpeg', options.quality / 100);
  });
  if (!jpeg) throw new ShellFailure('The picture is too large');
  return options.asFile ? URL.createObjectURL(jpeg) : contentOf(await dataAddress(jpeg));
}

interface BarcodeReader {
  detect(picture: ImageBitmap): Promise<{ readonly rawValue: string }[]>;
}
declare const BarcodeDetector: new () => BarcodeReader;

export async function readBarcode(picture: File): Promise<string> {
  const [code] = await new BarcodeDetector().detect(await createImageBitmap(picture));
  if (!code) throw new ShellFailure('No code in the picture');
  return code.rawValue;
}

export function dataAddress(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}

/** The Base64 text of a data address. */
export function contentOf(address: string): string {
  // A text without a comma comes back whole, since -1 + 1 is 0.
  return address.slice(address.indexOf(',') + 1);
}
