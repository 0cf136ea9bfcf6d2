/*
 * Casts a film to a sample receiver and back, and measures how long each way takes and how much of
 * the film is lost or repeated. Both figures read the same run of castOften, which is kept as a
 * promise. The place in the app is worked out from a lamp in the picture, and the receiver's from
 * its status. As the lamp repeats, places are compared within one round of it.
 */
import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { VIDEO_CODECS } from '../../sample/library/video/videoCodecs';
import { answerSearch } from '../../sample/receiver/answerSearch';
import { startReceiver } from '../../sample/receiver/startReceiver';
import type { Figure } from './Figure';
import { openApp } from './openApp';
import { openCinema } from './openCinema';
import { openSoundCard } from './openSoundCard';

const RECEIVER = 'Living room';
const ADDRESS = '127.0.0.1';
const SEARCH_PORT = 41_300;
/**
 * Lit for 4 seconds, then dark for 4. A jump can be told only up to half a round, so one of 5
 * seconds would look like 3 the other way.
 */
const LAMP = { everySeconds: 8, seconds: 4 };
const FILM = { name: 'Light and dark', size: '640x360', framesPerSecond: 25, codec: VIDEO_CODECS.h264, lamp: LAMP };
const ROUNDS = 2;
/** What plays on where it shouldn't is heard by then. */
const LISTENS_FOR_MS = 1000;
const WAITS_FOR_MS = 20_000;

interface HandOver {
  /** From the press until it plays there. */
  seconds: number;
  /** How far the film is behind where it was, or before. */
  jump: number;
}

interface Picture {
  atMs: number;
  isLit: boolean;
}

let measured: Promise<HandOver[]> | undefined;
const measure = () => (measured ??= castOften());

/** A film that goes to a receiver and comes back. */
export const handOver: Figure[] = [
  {
    name: 'handover time',
    limit: 2,
    async measure() {
      const times = (await measure()).map(({ seconds }) => seconds);
      // Even indexes are the ways there, odd ones the ways back. Times of 1.2, 0.8, 1.0 and 0.9
      // give 1.0 and 0.8, and the slower way counts.
      const bestOf = (way: number) => Math.min(...times.filter((_, index) => index % 2 === way)); // others only disturb
      return {
        value: Math.max(bestOf(0), bestOf(1)),
        details: `seconds until it plays there or here again; ${list(times)}`,
      };
    },
  },
  {
    name: 'handover place',
    limit: 1,
    async measure() {
      const jumps = (await measure()).map(({ jump }) => jump);
      const most = Math.max(...jumps.map(Math.abs));
      return { value: most, details: `seconds of the film lost, or with a minus seen twice; ${list(jumps)}` };
    },
  },
];

const list = (values: readonly number[]) => values.map(value => value.toFixed(2)).join(', ');

async function castOften(): Promise<HandOver[]> {
  const receiver = await startReceiver();
  const hide = await answerSearch({ name: RECEIVER, address: ADDRESS, port: receiver.port }, SEARCH_PORT);
  const server = await openCinema([FILM]);
  const sound = openSoundCard();
  const { page, end } = await openApp(server.address, {
    watcher: new URL('watchPlayer.js', import.meta.url),
    viewport: { width: 960, height: 540 },
    env: { ...sound.env, QUORVIN_RECEIVER_PORT: String(SEARCH_PORT) },
  });
  try {
    await page.getByRole('link', { name: FILM.name }).first().press('Enter');
    await page.getByRole('heading', { name: FILM.name }).waitFor();
    await page.getByRole('button', { name: 'Play', exact: true }).locator('visible=true').first().click();
    const all: HandOver[] = [];
    // Arguments are evaluated from left to right, so the film is at the receiver before it is
    // called back. This order is also what bestOf relies on.
    for (let round = 0; round < ROUNDS; round++)
      all.push(await goThere(page, receiver), await comeBack(page, receiver));
    return all;
  } finally {
    hide();
    await Promise.all([end(), sound.end(), server.end(), receiver.stop()]);
  }
}

type Receiver = Awaited<ReturnType<typeof startReceiver>>;

async function goThere(page: Page, receiver: Receiver): Promise<HandOver> {
  await page.evaluate('void notePictures()');
  // A change of the lamp is the only mark from which the place can be worked out, so one has to be
  // seen before the film leaves.
  await page.evaluate('awaitChange()');
  await page.getByRole('button', { name: 'Cast', exact: true }).last().dispatchEvent('click');
  const button = page.getByRole('button', { name: RECEIVER });
  await button.waitFor();
  // Watching starts before the click, so that the time of the change is not missed.
  const there = waitUntil(receiver, status => status?.playerState === 'PLAYING');
  const pressedAt = Date.now();
  await button.click();
  const { atMs, place } = await there;
  // If the film plays on here as well, later pictures are noted, and they move the place where it
  // was left.
  await setTimeout(LISTENS_FOR_MS);
  const [change, last] = await page.evaluate<[Picture, Picture]>('[pictures[findChange()], pictures.at(-1)]');
  // If the lamp went dark at place 4 and the last picture came 2.5 seconds later, the film was
  // left at 6.5.
  const left = placeOf(change) + (last.atMs - change.atMs) / 1000;
  return { seconds: (atMs - pressedAt) / 1000, jump: compare(left, place) };
}

async function comeBack(page: Page, receiver: Receiver): Promise<HandOver> {
  await setTimeout(LISTENS_FOR_MS);
  await page.getByRole('button', { name: 'Stop casting' }).last().dispatchEvent('click');
  const button = page.getByRole('dialog', { name: 'Stop casting' }).getByRole('button', { name: 'Stop casting' });
  await button.waitFor();
  await page.evaluate('void notePictures()');
  // No status means that the receiver has stopped. The place is then the last one that it told.
  const stopped = waitUntil(receiver, status => !status);
  const pressedAt = Date.now();
  await button.click();
  const { place } = await stopped;
  await page.evaluate('awaitChange()');
  const [first, change] = await page.evaluate<[Picture, Picture]>('[pictures[0], pictures[findChange()]]');
  // Counts back from the first change to the first picture. A lamp that lights up 1.5 seconds
  // after that picture gives -1.5, which compare takes as 6.5.
  const begun = placeOf(change) - (change.atMs - first.atMs) / 1000;
  return { seconds: (first.atMs - pressedAt) / 1000, jump: compare(place, begun) };
}

/** The answer has the place in the film at that moment, or at the last one at which there was one. */
async function waitUntil(receiver: Receiver, isWanted: (status: ReturnType<Receiver['readStatus']>) => boolean) {
  let place = 0;
  const end = Date.now() + WAITS_FOR_MS;
  while (Date.now() < end) {
    const status = receiver.readStatus();
    // A missing status keeps the earlier place.
    place = status?.currentTime ?? place;
    if (isWanted(status)) return { atMs: Date.now(), place };
    await setTimeout(5);
  }
  throw new Error('The receiver does not do what it should');
}

/** Within a round of the lamp, which has just changed. */
const placeOf = ({ isLit }: Picture) => (isLit ? 0 : LAMP.seconds);

/** From one place to the other, both within a round of the lamp. */
function compare(from: number, to: number): number {
  // The remainder can be negative in JavaScript, so a round is added before the second one. From
  // 7.5 to 0.3 is -7.2, which becomes 0.8 ahead.
  const ahead = (((to - from) % LAMP.everySeconds) + LAMP.everySeconds) % LAMP.everySeconds;
  // More than half a round ahead is taken as a step back: from 3 to 2 is first 7, then -1.
  return ahead > LAMP.everySeconds / 2 ? ahead - LAMP.everySeconds : ahead;
}
