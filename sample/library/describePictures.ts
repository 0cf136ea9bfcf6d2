import { createHash } from 'node:crypto';
import { readFile, writeFile } from 'node:fs/promises';
import { basename } from 'node:path';
import { encode } from 'blurhash';
import { runProgram } from './runProgram';
import type { Workshop } from './Workshop';

/** Divides by the shapes of posters, covers and screens, so that their ratio comes out exact. */
const SMALL_WIDTH = 48;

interface PictureFields {
  ImageTags: Record<string, string>;
  BackdropImageTags: string[];
  ImageBlurHashes: Record<string, Record<string, string>>;
  PrimaryImageAspectRatio?: number;
}

/** What an item tells of its pictures, and where the server finds them. Takes files by kind: "Primary", "Backdrop", … */
export async function describePictures(
  workshop: Workshop,
  files: Record<string, string[]>,
): Promise<{ fields: PictureFields; images: Record<string, string[]> }> {
  const fields: PictureFields = { ImageTags: {}, BackdropImageTags: [], ImageBlurHashes: {} };
  const images: Record<string, string[]> = {};
  for (const [kind, paths] of Object.entries(files)) {
    const pictures = await Promise.all(paths.map(path => describePicture(workshop, path)));
    images[kind] = pictures.map(({ path }) => path);
    fields.ImageBlurHashes[kind] = Object.fromEntries(pictures.map(({ tag, blurHash }) => [tag, blurHash]));
    if (kind === 'Backdrop') fields.BackdropImageTags = pictures.map(({ tag }) => tag);
    else fields.ImageTags[kind] = pictures[0]!.tag;
    if (kind === 'Primary') fields.PrimaryImageAspectRatio = pictures[0]!.ratio;
  }
  return { fields, images };
}

interface Picture {
  path: string;
  tag: string;
  blurHash: string;
  /** Width by height. */
  ratio: number;
}

async function describePicture(workshop: Workshop, source: string): Promise<Picture> {
  const content = await readFile(source);
  const tag = createHash('md5').update(content).digest('hex');
  const path = await workshop.keep(basename(source), tag, copy => writeFile(copy, content));
  const description = await workshop.keep('picture.json', tag, async file => {
    const args = ['-v', 'error', '-i', path, '-vf', `scale=${SMALL_WIDTH}:-1`, '-frames:v', '1'];
    const pixels = await runProgram('ffmpeg', [...args, '-f', 'rawvideo', '-pix_fmt', 'rgba', '-']);
    const height = pixels.length / 4 / SMALL_WIDTH;
    const ratio = SMALL_WIDTH / height;
    const columns = Math.min(9, Math.floor(4 * Math.sqrt(ratio)) + 1);
    const rows = Math.min(9, Math.floor(4 / Math.sqrt(ratio)) + 1);
    const blurHash = encode(new Uint8ClampedArray(pixels), SMALL_WIDTH, height, columns, rows);
    await writeFile(file, JSON.stringify({ blurHash, ratio }));
  });
  return { path, tag, ...JSON.parse(await readFile(description, 'utf8')) };
}
