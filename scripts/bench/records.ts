import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { gzipSync } from 'node:zlib';
import type { Page } from 'playwright-core';
import { build, type Rolldown } from 'vite';
import { buildLibrary, findCacheFolder } from '../../sample/library';
import { SampleClient } from '../../sample/server/SampleClient';
import { startSample } from '../../sample/server/startSample';
import { ItemFields } from '../../src/api/jellyfin/models';
import { launchBrowser } from '../../tests/launchBrowser';
import type { Figure } from './Figure';
import type { measureRecords } from './measureRecords';
import { median } from './median';

const FILMS = 300;
const PAGES = 15;

/** How much longer 300 films with all their fields take as records than as bare JSON, there or back, in the page. */
const speed: Figure = {
  name: 'records',
  limit: 2,
  async measure() {
    const films = await askForFilms();
    const script = await bundle('measureRecords');
    return await withPages({ '/films.json': films, '/script.js': script }, async open => {
      const page = await open();
      const { reading, writing } = (await page.evaluate(`(async () => {
        const films = await (await fetch('/films.json')).text();
        return (await import('/script.js')).measureRecords(films);
      })()`)) as Awaited<ReturnType<typeof measureRecords>>;
      return {
        value: Math.max(reading.value, writing.value),
        details: `reading ${reading.value.toFixed(2)}: ${reading.details}; writing ${writing.value.toFixed(2)}: ${writing.details}`,
      };
    });
  },
};

/** For how long the page can do nothing else while the records of all services are loaded. */
const loading: Figure = {
  name: 'records loading',
  limit: 10,
  async measure() {
    const files = { '/script.js': await bundle('catalogue'), '/empty.js': 'export {};' };
    return await withPages(files, async open => {
      const times: number[] = [];
      for (let round = 0; round < PAGES; round++) {
        const empty = await timeImport(await open(), '/empty.js');
        times.push((await timeImport(await open(), '/script.js')) - empty);
      }
      return { value: median(times), details: "ms of the page's thread for the whole catalogue" };
    });
  },
};

/** The app loads a part of the catalogue, which is never larger than the whole. */
const size: Figure = {
  name: 'records size',
  limit: 40,
  async measure() {
    return {
      value: gzipSync(await bundle('catalogue')).length / 1000,
      details: 'kB, compressed, for the whole catalogue',
    };
  },
};

export const records = [speed, loading, size];

async function askForFilms(): Promise<string> {
  const server = await startSample({ library: await buildLibrary(findCacheFolder(), { titles: FILMS }) });
  try {
    const client = new SampleClient(server.address);
    await client.signIn();
    const fields = ItemFields.members().map(ItemFields.write).join();
    const answer = await client.ask(`GET /Items?recursive=true&includeItemTypes=Movie&limit=${FILMS}&fields=${fields}`);
    return await answer.text();
  } finally {
    await server.stop();
  }
}

/** A script of this folder, as small as the app's own. */
async function bundle(name: string): Promise<string> {
  const { output } = (await build({
    configFile: false,
    logLevel: 'warn',
    build: {
      write: false,
      target: 'chrome130',
      rolldownOptions: { input: `scripts/bench/${name}.ts`, preserveEntrySignatures: 'strict' },
    },
  })) as Rolldown.RolldownOutput;
  return output[0].code;
}

/** Empty pages, each in a browser context of its own, that find the files on their server. */
async function withPages<T>(files: Record<string, string>, use: (open: () => Promise<Page>) => Promise<T>): Promise<T> {
  const server = createServer(({ url = '' }, response) => {
    response.setHeader('content-type', url.endsWith('.js') ? 'text/javascript' : 'text/html');
    response.end(files[url] ?? '<!doctype html>');
  });
  await once(server.listen(0, '127.0.0.1'), 'listening');
  const browser = await launchBrowser();
  try {
    return await use(async () => {
      const page = await browser.newPage();
      await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
      return page;
    });
  } finally {
    await browser.close();
    server.close();
  }
}

/** Milliseconds that the page's thread has worked, whatever else the machine does meanwhile. */
async function timeImport(page: Page, script: string): Promise<number> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const askWork = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
  };
  const before = await askWork();
  await page.evaluate(`import('${script}').then(() => {})`);
  const after = await askWork();
  await page.close();
  return after - before;
}
