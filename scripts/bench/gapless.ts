/*
 * Plays a short album in the app and looks for the longest silence in the bytes that reach the
 * sound card. Each piece is kept with the time of its arrival, so that findLongestSilence can
 * count both quiet samples and a device that got nothing for a while.
 */
import { setTimeout } from 'node:timers/promises';
import type { Figure } from './Figure';
import { findLongestSilence, type HeardPiece } from './findLongestSilence';
import { openAlbum } from './openAlbum';
import { openApp } from './openApp';
import { openSoundCard } from './openSoundCard';

/** AAC is the hardest: such a file fills its last piece with silence, and begins with some. */
const ALBUM = { name: 'One tone', songs: 3, songSeconds: 6, format: 'aac' } as const;
/**
 * For three songs of 6 seconds this is 15 seconds, the middle of the last song. Both changes of
 * song are due by then, and the end of the album is not.
 */
const LISTENS_FOR_MS = (ALBUM.songs - 0.5) * ALBUM.songSeconds * 1000;

/** An album that plays through, as the sound device gets it. */
export const gapless: Figure = {
  name: 'gapless',
  limit: 2,
  async measure() {
    const server = await openAlbum(ALBUM);
    const heard: HeardPiece[] = [];
    const sound = openSoundCard(bytes => heard.push({ bytes, atMs: Date.now() }));
    const { page, end } = await openApp(server.address, {
      watcher: new URL('watchPlayer.js', import.meta.url),
      env: sound.env,
    });
    try {
      await page.getByRole('link', { name: ALBUM.name }).first().press('Enter');
      await page.getByRole('heading', { name: ALBUM.name }).waitFor();
      await page.getByRole('button', { name: 'Play', exact: true }).locator('visible=true').first().click();
      await setTimeout(LISTENS_FOR_MS);
      const { ms, toneSeconds } = findLongestSilence(heard);
      const songs = toneSeconds / ALBUM.songSeconds;
      // Less than two songs of tone would make a short silence meaningless, so it counts as a
      // failure and not as a good value.
      if (songs < ALBUM.songs - 1) throw new Error(`Only ${songs.toFixed(1)} songs were heard`);
      return { value: ms, details: `milliseconds of silence between two songs, ${songs.toFixed(1)} songs heard` };
    } finally {
      await Promise.all([end(), sound.end(), server.stop()]);
    }
  },
};
