import sharp from 'sharp';
import type { Size } from './scenery';

/** Makes a picture file of pieces of SVG; the ending of its name tells the kind. */
export async function drawPicture([width, height]: Size, pieces: string[], file: string): Promise<void> {
  const frame = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">`;
  await sharp(Buffer.from(`${frame}${pieces.join('')}</svg>`)).toFile(file);
}
