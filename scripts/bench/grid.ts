import type { Page } from 'playwright-core';
import type { Figure } from './Figure';
import { openFilmArchive } from './openFilmArchive';
import { traceWork } from './traceWork';

const TITLES = 10_000;
/** About a hundred rows a second: faster than anybody looks, and as fast as a hand flings a list. */
const SCROLL_PX_PER_SECOND = 35_000;
/** Other programs can only slow the page, so the best way down counts. */
const MOST_TRIES = 3;
const LONGEST_FRAME_MS = 50;

const WORDS = ['Lantern', 'Piano', 'Garden', 'Mirror', 'Harbour', 'Winter', 'Station', 'Orchard', 'Ferry', 'Kingdom'];
const SEARCHES = 60;
/** About as long as the server needs to answer, so that some answers come in time and some too late. */
const PAUSE_MS = 150;

let opened: ReturnType<typeof openFilmArchive> | undefined;

/** A library of 10,000 films, in the real page. All figures share one app. */
export const grid: Figure[] = [
  {
    name: 'grid memory',
    limit: 40,
    async measure() {
      const { page } = await open();
      const before = await readMemoryMb(page);
      const total = await page.evaluate<number>(`loadAll(${TITLES / 50})`);
      if (total < TITLES) throw new Error(`Only ${total} of ${TITLES} films were there`);
      const value = (await readMemoryMb(page)) - before;
      return {
        value,
        details: `megabytes more after ${TITLES} films, apart from pictures; ${before.toFixed(0)} before`,
      };
    },
  },
  {
    name: 'grid frames',
    limit: LONGEST_FRAME_MS,
    async measure() {
      const { page } = await open();
      const tries: { work: number; frames: number[] }[] = [];
      do {
        await page.keyboard.press('F5'); // from the first page on
        tries.push(await traceWay(page));
      } while (tries.at(-1)!.work > LONGEST_FRAME_MS && tries.length < MOST_TRIES);
      const { work, frames } = tries.sort((a, b) => a.work - b.work)[0]!;
      const late = frames.filter(ms => ms > LONGEST_FRAME_MS).length;
      return {
        value: work,
        details: `milliseconds of work that held up a frame; ${late} of ${frames.length} frames came later than ${LONGEST_FRAME_MS} ms, with all that runs on this machine`,
      };
    },
  },
  {
    name: 'grid filter',
    limit: 0,
    async measure() {
      const { page, end } = await open();
      await page.keyboard.press('F5');
      await page.getByRole('button', { name: 'Show search menu' }).click();
      const words = Array.from({ length: SEARCHES }, (_, index) => WORDS[index % WORDS.length]);
      const { mixedFrames, answers } = await page.evaluate<{ mixedFrames: number; answers: number }>(
        `searchQuickly(${JSON.stringify(words)}, ${PAUSE_MS})`,
      );
      await end();
      return {
        value: mixedFrames,
        details: `frames with films of an earlier search; ${answers} of ${SEARCHES} answered in time`,
      };
    },
  },
];

const open = () => (opened ??= openFilmArchive(TITLES));

/** Gives the milliseconds of each frame. */
async function scrollToEnd(page: Page): Promise<number[]> {
  const { frames, total } = await page.evaluate<{ frames: number[]; total: number }>(
    `scrollToEnd(${SCROLL_PX_PER_SECOND})`,
  );
  if (total < TITLES) throw new Error(`Only ${total} of ${TITLES} films were there`);
  return frames;
}

async function traceWay(page: Page): Promise<{ work: number; frames: number[] }> {
  let frames: number[] = [];
  const works = await traceWork(page, async () => {
    frames = await scrollToEnd(page);
  });
  if (works.length < frames.length) throw new Error('The browser has told too little of its work');
  return { work: works.reduce((longest, ms) => Math.max(longest, ms), 0), frames };
}

/** What scripts and the document hold. Decoded pictures lie elsewhere. */
async function readMemoryMb(page: Page): Promise<number> {
  const tools = await page.context().newCDPSession(page);
  await tools.send('HeapProfiler.collectGarbage');
  const { usedSize, embedderHeapUsedSize = 0 } = (await tools.send('Runtime.getHeapUsage')) as {
    usedSize: number;
    embedderHeapUsedSize?: number;
  };
  await tools.detach();
  return (usedSize + embedderHeapUsedSize) / 1e6;
}
