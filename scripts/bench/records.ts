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

const FILMS = 300;
const TRIES = 12;
const SERVICES = ['jellyfin', 'seerr', 'backend'];

/** How much longer 300 films with all their fields take as records than as bare JSON, there or back, in the page. */
const speed: Figure = {
  name: 'records',
  limit: 2,
  async measure() {
    const files = await bundle({ measure: 'scripts/bench/measureRecords.ts' });
    return withPages({ ...files, '/films.json': await askForFilms() }, async open => {
      const page = await open();
      const { reading, writing } = (await page.evaluate(`(async () => {
        const films = await (await fetch('/films.json')).text();
        return (await import('/measure.js')).measureRecords(films);
      })()`)) as Awaited<ReturnType<typeof measureRecords>>;
      return {
        value: Math.max(reading.value, writing.value),
        details: [reading, writing].map(({ value, details }) => `${value.toFixed(2)}: ${details}`).join('; '),
      };
    });
  },
};

/** For how long the page can do nothing else while the records of all services are loaded. */
const loading: Figure = {
  name: 'records loading',
  limit: 10,
  async measure() {
    const files = await bundleCatalogue();
    return withPages(files, async open => {
      const times: number[] = [];
      const emptyTimes: number[] = [];
      for (let i = 0; i < TRIES; i++) {
        emptyTimes.push(await timeImport(await open(), ['empty1', 'empty2', 'empty3', 'empty4']));
        times.push(await timeImport(await open(), SERVICES));
      }
      // Other programs can only slow a try, so the fastest one counts.
      const value = Math.min(...times) - Math.min(...emptyTimes);
      return { value, details: "milliseconds of the page's thread for the whole catalogue" };
    });
  },
};

/** The app loads a part of the catalogue, which is never larger than the whole. */
const size: Figure = {
  name: 'records size',
  limit: 40,
  async measure() {
    const sizes = Object.values(await bundleCatalogue()).map(code => gzipSync(code).length / 1000);
    return { value: sizes.reduce((sum, one) => sum + one), details: 'kB, compressed, for the whole catalogue' };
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

const bundleCatalogue = () =>
  bundle(Object.fromEntries(SERVICES.map(service => [service, `src/api/${service}/models/index.ts`])));

/** Scripts for the page, as small as the app's own, by the path under which they find each other. */
async function bundle(input: Record<string, string>): Promise<Record<string, string>> {
  const { output } = (await build({
    configFile: false,
    logLevel: 'warn',
    build: {
      write: false,
      target: 'chrome130',
      rolldownOptions: {
        input,
        preserveEntrySignatures: 'strict',
        output: { entryFileNames: '[name].js', chunkFileNames: '[name].js' },
      },
    },
  })) as Rolldown.RolldownOutput;
  return Object.fromEntries(output.flatMap(file => (file.type === 'chunk' ? [[`/${file.fileName}`, file.code]] : [])));
}

/** Opens empty pages that find the files on their server. */
async function withPages<T>(files: Record<string, string>, use: (open: () => Promise<Page>) => Promise<T>): Promise<T> {
  const server = createServer(({ url = '' }, response) => {
    const isScript = url.endsWith('.js');
    response.setHeader('content-type', isScript ? 'text/javascript' : 'text/html');
    response.end(files[url] ?? (isScript ? '' : '<!doctype html>'));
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

/** Milliseconds that the page's thread works for it, without those in which other programs have the processor. */
async function timeImport(page: Page, scripts: string[]): Promise<number> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const askWork = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
  };
  await page.evaluate('0'); // the first call brings tools of its own into the page
  const before = await askWork();
  await page.evaluate(`Promise.all(${JSON.stringify(scripts)}.map(name => import('/' + name + '.js'))).then(() => 0)`);
  const after = await askWork();
  await page.close();
  return after - before;
}
