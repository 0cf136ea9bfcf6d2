import { stat } from 'node:fs/promises';
import type { Library } from '../catalogue/Library';
import type { OpenCall } from '../server/Call';
import { Refusal } from '../server/Refusal';
import { makePicture, type Picture, type PictureWishes } from './makePicture';

const MOST_KEPT = 2000;

/** In the sizes that were asked for, the oldest first. */
const kept = new Map<string, Promise<Picture>>();

export async function sendPicture({ sample, path, query, request, response }: OpenCall): Promise<void> {
  const { itemId, imageType, imageIndex } = path as Record<'itemId' | 'imageType', string> & { imageIndex?: string };
  const pictures = Object.entries(sample.library.extras[itemId]?.images ?? {});
  const ofType = pictures.find(([type]) => type.toLowerCase() === imageType.toLowerCase())?.[1];
  const file = ofType?.[Number(imageIndex ?? query.number('imageIndex') ?? 0)];
  if (!file) throw refuse(sample.library, itemId, imageType);

  const { content, type } = await keepPicture(file, {
    format: query.text('format')?.toLowerCase(),
    takesWebp: /image\/webp/i.test(request.headers.accept ?? ''),
    quality: query.number('quality') || 90,
    width: query.number('width'),
    height: query.number('height'),
    maxWidth: query.number('maxWidth'),
    maxHeight: query.number('maxHeight'),
    fillWidth: query.number('fillWidth'),
    fillHeight: query.number('fillHeight'),
  });
  response.writeHead(200, {
    'content-type': type,
    'content-length': content.length,
    'cache-control': 'public',
    'last-modified': (await stat(file)).mtime.toUTCString(),
    vary: 'Accept',
  });
  response.end(content);
}

function keepPicture(file: string, wishes: PictureWishes): Promise<Picture> {
  const key = JSON.stringify([file, wishes]);
  const picture = kept.get(key) ?? makePicture(file, wishes);
  kept.set(key, picture);
  if (kept.size > MOST_KEPT) kept.delete(kept.keys().next().value!);
  picture.catch(() => kept.delete(key));
  return picture;
}

function refuse({ views, items, artists, people, genres, studios }: Library, itemId: string, type: string): Refusal {
  const item = [views, items, artists, people, genres, studios].flat().find(({ Id }) => Id === itemId);
  return item ? Refusal.json(404, `${item.Name} does not have an image of type ${type}`) : Refusal.problem(404);
}
