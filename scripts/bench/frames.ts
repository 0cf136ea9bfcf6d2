/*
 * Plays sample films in the app, counts the pictures that were shown, and compares a lamp in the
 * picture with the tones of the sound. Each figure goes through tryOften, which opens the cinema
 * at first use and repeats a poor try. Then play starts a film, runs a watching script in the page
 * and returns to where the next call can begin. The sound figure ends the cinema, so it has to
 * stay the last one.
 */
import { makeId } from '../../sample/library/makeId';
import { VIDEO_CODECS } from '../../sample/library/video/videoCodecs';
import { SampleClient } from '../../sample/server/SampleClient';
import type { Figure, Measurement } from './Figure';
import { median } from './median';
import { openApp } from './openApp';
import { openCinema } from './openCinema';
import { openSoundCard } from './openSoundCard';

const VIEW = { width: 1920, height: 1080 };
const SECONDS = 10;
/** Other programs can only disturb, so the best try counts. */
const MOST_TRIES = 3;
const MOST_MISSING_PERCENT = 1;
const MOST_APART_MS = 40;

const { h264, hevc } = VIDEO_CODECS;
const FULL_HD = { name: '1080p30', size: '1920x1080', framesPerSecond: 30, codec: h264 };
const SMOOTH = { name: '1080p60', size: '1920x1080', framesPerSecond: 60, codec: h264 };
/**
 * The added pixel format asks for ten bits per channel.
 */
const ULTRA_HD = { name: '4K', size: '3840x2160', framesPerSecond: 30, codec: [...hevc, '-pix_fmt', 'yuv420p10le'] };
const FILMS = [FULL_HD, SMOOTH, ULTRA_HD];

type Cinema = Awaited<ReturnType<typeof open>>;
let opened: Promise<Cinema> | undefined;

/** Films in a view of 1080p, as they arrive on the screen. All figures share one app. */
export const frames: Figure[] = [
  ...FILMS.map(
    (film): Figure => ({
      name: `frames ${film.name}`,
      limit: MOST_MISSING_PERCENT,
      measure: () => tryOften(MOST_MISSING_PERCENT, cinema => countMissing(cinema, film)),
    }),
  ),
  {
    name: 'frames sound',
    limit: MOST_APART_MS,
    async measure() {
      const measurement = await tryOften(MOST_APART_MS, compareWithSound);
      await (await opened)!.end();
      return measurement;
    },
  },
];

/**
 * Repeats only while the last try is above the limit, and gives the one with the lowest value.
 * With a limit of 1, tries of 3, 0.4 end after the second and give 0.4.
 */
async function tryOften(limit: number, measure: (cinema: Cinema) => Promise<Measurement>): Promise<Measurement> {
  opened ??= open();
  const tries: Measurement[] = [];
  do {
    tries.push(await measure(await opened));
  } while (tries.at(-1)!.value > limit && tries.length < MOST_TRIES);
  return tries.sort((a, b) => a.value - b.value)[0]!;
}

async function open() {
  const server = await openCinema(FILMS);
  const sound = openSoundCard();
  const options = { watcher: new URL('watchPlayer.js', import.meta.url), viewport: VIEW, env: sound.env };
  const { page, end } = await openApp(server.address, options);
  const client = new SampleClient(server.address);
  await client.signIn();
  return { page, client, tones: sound.tones, end: () => Promise.all([end(), sound.end(), server.end()]) };
}

async function countMissing(cinema: Cinema, film: (typeof FILMS)[number]): Promise<Measurement> {
  const { shown, ms } = await play<{ shown: number; ms: number }>(cinema, film.name, `countFrames(${SECONDS})`);
  // A film of 60 pictures a second that was watched for 10,000 ms should show 600. If 597 came,
  // 0.5 percent are missing. The time is the measured one, not SECONDS, as the two may differ.
  const due = (film.framesPerSecond * ms) / 1000;
  return {
    value: Math.max(0, (1 - shown / due) * 100),
    details: `percent of the pictures are missing; ${((shown * 1000) / ms).toFixed(1)} a second were shown`,
  };
}

async function compareWithSound(cinema: Cinema): Promise<Measurement> {
  const { tones } = cinema;
  // Emptied in place, because this is the array that the sound card gave out. It drops the tones
  // of earlier films and tries, which could otherwise be taken for the nearest.
  tones.length = 0;
  const lights = await play<number[]>(cinema, SMOOTH.name, `watchLamp(${SECONDS})`);
  // Each light looks for its nearest tone and keeps the sign. Lit at 5030 with tones at 4010 and
  // 5010 it gives 20, so the picture is late. Without any tone the distance is infinite, which is
  // above the limit.
  const distances = lights.map(lit => {
    const [nearest = Infinity] = tones.map(tone => lit - tone).sort((a, b) => Math.abs(a) - Math.abs(b));
    return nearest;
  });
  const middle = median(distances);
  return {
    value: Math.abs(middle),
    details: `milliseconds that pictures come ${middle < 0 ? 'before' : 'after'} their sound; ${distances.map(ms => ms.toFixed(0)).join(', ')}`,
  };
}

/**
 * Expects the page with the row of latest films, and leaves it there again. The watching script
 * runs only after the press on Play.
 */
async function play<Result>({ page, client }: Cinema, film: string, watch: string): Promise<Result> {
  await client.ask(`DELETE /UserPlayedItems/${makeId(film)}`); // it begins at its beginning
  const latest = page.getByRole('region', { name: 'Latest Films' }); // from another row it may vanish under the key
  const card = latest.getByRole('link', { name: film }).first();
  await card.press('Enter');
  await page.getByRole('heading', { name: film }).waitFor();
  await page.getByRole('button', { name: 'Play', exact: true }).locator('visible=true').first().click();
  const result = await page.evaluate<Result>(watch);
  // The first Escape closes the player. The second may come only when that dialog is gone, and
  // leaves the page of the film.
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  return result;
}
