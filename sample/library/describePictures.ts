import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { encode } from 'blurhash';
import { makeId } from './makeId';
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

export interface DescribedPictures {
  fields: PictureFields;
  /** Files that the server can send, by kind. */
  images: Record<string, string[]>;
}

/** What an item tells of its pictures. Takes files by kind: "Primary", "Backdrop", … */
export async function describePictures(
  workshop: Workshop,
  files: Record<string, string[]>,
): Promise<DescribedPictures> {
  const pictures = await measurePictures(workshop, Object.values(files).flat());
  return describe(Object.entries(files).map(([kind, sources]) => [kind, pictures.splice(0, sources.length)]));
}

/** The same for many items with one picture each. */
export async function describeEach(workshop: Workshop, files: string[]): Promise<DescribedPictures[]> {
  const pictures = await measurePictures(workshop, files);
  return pictures.map(picture => describe([['Primary', [picture]]]));
}

function describe(pictures: [kind: string, Picture[]][]): DescribedPictures {
  const fields: PictureFields = { ImageTags: {}, BackdropImageTags: [], ImageBlurHashes: {} };
  for (const [kind, ofKind] of pictures) {
    fields.ImageBlurHashes[kind] = Object.fromEntries(ofKind.map(({ tag, blurHash }) => [tag, blurHash]));
    if (kind === 'Backdrop') fields.BackdropImageTags = ofKind.map(({ tag }) => tag);
    else fields.ImageTags[kind] = ofKind[0]!.tag;
    if (kind === 'Primary') fields.PrimaryImageAspectRatio = ofKind[0]!.ratio;
  }
  return {
    fields,
    images: Object.fromEntries(pictures.map(([kind, ofKind]) => [kind, ofKind.map(({ path }) => path)])),
  };
}

interface Picture {
  path: string;
  tag: string;
  blurHash: string;
  /** Width by height. */
  ratio: number;
}

/** Looks at many pictures at once, as ffmpeg's start takes longer than a picture. */
async function measurePictures(workshop: Workshop, sources: string[]): Promise<Picture[]> {
  if (sources.length === 0) return [];
  const paths = await Promise.all(sources.map(source => workshop.copy(source)));
  const report = await workshop.keep('pictures.json', paths, async file => {
    const folder = `${file} small`;
    await mkdir(folder, { recursive: true });
    const small = paths.map((_, index) => join(folder, `${index}`));
    const outputs = small.flatMap((output, index) => [
      ...['-map', String(index), '-vf', `scale=${SMALL_WIDTH}:-1`, '-frames:v', '1'],
      ...['-f', 'rawvideo', '-pix_fmt', 'rgba', output],
    ]);
    await runProgram('ffmpeg', ['-v', 'error', '-y', ...paths.flatMap(path => ['-i', path]), ...outputs]);
    await writeFile(file, JSON.stringify(await Promise.all(small.map(measurePicture))));
  });
  const measured = JSON.parse(await readFile(report, 'utf8')) as Pick<Picture, 'blurHash' | 'ratio'>[];
  return paths.map((path, index) => ({
    path,
    tag: makeId(path.slice(workshop.folder.length)),
    ...measured[index]!,
  }));
}

async function measurePicture(pixelFile: string) {
  const pixels = new Uint8ClampedArray(await readFile(pixelFile));
  const height = pixels.length / 4 / SMALL_WIDTH;
  const ratio = SMALL_WIDTH / height;
  const columns = Math.min(9, Math.floor(4 * Math.sqrt(ratio)) + 1);
  const rows = Math.min(9, Math.floor(4 / Math.sqrt(ratio)) + 1);
  return { blurHash: encode(pixels, SMALL_WIDTH, height, columns, rows), ratio };
}
