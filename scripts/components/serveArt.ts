import { join } from 'node:path';
import type { Plugin } from 'vite';
import { buildLibrary, findCacheFolder } from '../../sample/library';
import { startSample } from '../../sample/server/startSample';
import { askServer } from '../../src/host/http/askServer';
import { servePictures } from '../../src/host/pictures/servePictures';

const PAGES = ['/src/gallery/', '/src/gallery/frame/'];

/** Gives the pages titles of the sample library, and their pictures on the way that they take in the app. */
export const serveArt: Plugin = {
  name: 'art',
  async configureServer({ config, middlewares, httpServer }) {
    const sample = await startSample({});
    httpServer!.on('close', sample.stop);
    const library = buildLibrary(findCacheFolder(), { show: sample.open });
    const answerPicture = servePictures(join(config.cacheDir, 'pictures'), askServer);
    for (const page of PAGES) {
      middlewares.use(`${page}pictures`, answerPicture);
      middlewares.use(`${page}titles`, async (_, response) => {
        response.end(JSON.stringify({ server: sample.address, items: (await library).items }));
      });
    }
  },
};
