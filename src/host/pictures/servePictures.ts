import type { RequestListener } from 'node:http';
import { KEPT_QUALITY } from '../../common/KEPT_QUALITY';
import { KEPT_WIDTH } from '../../common/KEPT_WIDTH';
import { foreignHeaders } from '../http/foreignHeaders';
import type { AskServer } from '../http/ServerAnswer';
import { leaveSilent } from './leaveSilent';
import { loadPicture, MissingPicture } from './loadPicture';
import { openPictureStore } from './openPictureStore';
import type { Picture } from './Picture';
import { shareRuns } from './shareRuns';

const MOST_BYTES = 500_000_000;
const MISSING_FOR = 'private, max-age=600';

/** Answers "?of=" and a picture's address with that picture, from the disk where it has been before. */
export function servePictures(folder: string, ask: AskServer, mostBytes = MOST_BYTES): RequestListener {
  const store = openPictureStore(folder, mostBytes);
  const find = shareRuns(async (url, signal): Promise<Picture> => {
    const stored = await store.find(url);
    if (stored && stored.freshUntil > Date.now()) return stored;
    try {
      const picture = await leaveSilent(url, signal, patient => loadPicture(url, ask, patient));
      await store.keep(url, picture); // whoever asks next finds it
      return picture;
    } catch (error) {
      const known = stored ?? (await store.find(asKept(url)));
      if (!known) throw error;
      return stored ?? { ...known, freshUntil: 0 }; // an old picture is better than none, and so is one of another size
    }
  });

  return async (request, response) => {
    const leaving = new AbortController();
    response.on('close', () => leaving.abort());
    try {
      const address = new URL(request.url!, 'http://host').searchParams.get('of')!;
      const { type, bytes, freshUntil } = await find(address, leaving.signal);
      const maxAge = Math.max(0, Math.floor((freshUntil - Date.now()) / 1000));
      const cacheControl = `private, max-age=${maxAge}`;
      response.writeHead(200, { ...foreignHeaders, 'content-type': type, 'cache-control': cacheControl }).end(bytes);
    } catch (error) {
      // The page shows that there is none. Only what the server doesn't have isn't asked for again at once.
      response.writeHead(404, error instanceof MissingPicture ? { 'cache-control': MISSING_FOR } : {}).end();
    }
  };
}

const asKept = (url: string) =>
  url.replace(
    /(?<=[?&])quality=\d+&fillWidth=\d+(&fillHeight=\d+)?$/,
    `quality=${KEPT_QUALITY}&fillWidth=${KEPT_WIDTH}`,
  );
