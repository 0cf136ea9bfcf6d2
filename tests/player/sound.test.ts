import { join } from 'node:path';
import { expect, it } from 'vitest';
import { Engine } from '../../src/host/player/engine';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { makeMedia } from './makeMedia';

// A player that was killed while it asked JACK's library left it locked for all that came after it.
it('plays without asking JACK where none runs', async () => {
  const url = await makeMedia(join(makeTestFolder(), 'Song.flac'), 'sine=d=20');
  const engine = new Engine();
  const complaints: string[] = [];
  let seconds = 0;
  engine.connect({
    changed(changes) {
      seconds = changes['time-pos'] ?? seconds;
    },
    entryStarted: () => {},
    entryEnded: () => {},
    arrived: () => {},
    complained: about => void complaints.push(about),
  });
  await engine.open([{ id: 'song', url }], 0, true);
  await expect.poll(() => seconds).toBeGreaterThan(0.5);
  expect(complaints.filter(about => about.includes('jack'))).toEqual([]);
  await engine.stop();
});
