import { join } from 'node:path';
import sharp from 'sharp';
import { writeRar } from '../writeRar';
import { type Entry, writeZip } from '../writeZip';

/** Comics that a reader must open, or refuse with a word. */
export async function writeOddComics(folder: string): Promise<void> {
  const pages = await Promise.all(Array.from({ length: 1000 }, (_, index) => drawPage(index + 1)));
  await writeZip(join(folder, 'long.cbz'), pages);
  await writeRar(join(folder, 'packed.cbr'), pages);
  await writeRar(join(folder, 'solid.cbr'), pages.slice(0, 100), true);
  await writeZip(join(folder, 'sizes.cbz'), [
    pages[0]!,
    { ...(await drawPage(2, 2400, 1800)), name: 'long/page 2 and 3.JPG' },
    { ...(await drawPage(4, 800, 8000)), name: 'long/page 4.jpg' },
    { name: 'long/page 5.jpg', content: 'not a picture' },
    { name: '__MACOSX/long/page 1.jpg', content: 'no page' },
    { ...(await drawPage(6)), name: '../../page 6.jpg' },
  ]);
  await writeZip(join(folder, 'no pages.cbz'), [{ name: 'readme.txt', content: 'Nothing here' }]);
}

async function drawPage(number: number, width = 1200, height = 1800): Promise<Entry> {
  const colour = `hsl(${(number * 47) % 360} 60% 60%)`;
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
<rect width="100%" height="100%" fill="#fbf6ea"/><circle cx="50%" cy="50%" r="300" fill="${colour}"/>
<text x="50%" y="50%" dy="70" font-size="200" text-anchor="middle">${number}</text></svg>`;
  const content = await sharp(Buffer.from(drawing)).jpeg().toBuffer();
  return { name: `long/page ${number}.jpg`, content, isStored: true };
}
