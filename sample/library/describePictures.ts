import { readFile, writeFile } from 'node:fs/promises';
import { encode } from 'blurhash';
import sharp from 'sharp';
import { makeId } from './makeId';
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

async function measurePictures(workshop: Workshop, sources: string[]): Promise<Picture[]> {
  if (sources.length === 0) return [];
  const paths = await Promise.all(sources.map(source => workshop.copy(source)));
  const report = await workshop.keep('pictures.json', paths, async file => {
    await writeFile(file, JSON.stringify(await Promise.all(paths.map(measurePicture))));
  });
  const measured = JSON.parse(await readFile(report, 'utf8')) as Pick<Picture, 'blurHash' | 'ratio'>[];
  return paths.map((path, index) => ({
    path,
    tag: makeId(path.slice(workshop.folder.length)),
    ...measured[index]!,
  }));
}

async function measurePicture(path: string) {
  const small = sharp(path).resize(SMALL_WIDTH).ensureAlpha().raw();
  const { data, info } = await small.toBuffer({ resolveWithObject: true });
  const ratio = SMALL_WIDTH / info.height;
  const columns = Math.min(9, Math.floor(4 * Math.sqrt(ratio)) + 1);
  const rows = Math.min(9, Math.floor(4 / Math.sqrt(ratio)) + 1);
  return { blurHash: encode(new Uint8ClampedArray(data), SMALL_WIDTH, info.height, columns, rows), ratio };
}
