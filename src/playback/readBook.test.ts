import { expect, it } from 'vitest';
import { openPlayback } from './testing/openPlayback';

const NOVEL = { Id: 'Salt', Name: 'Salt', Type: 'Book', MediaType: 'Book', RunTimeTicks: 800_000 };

it('opens a book where it was left, and tells the server the last page', async () => {
  const app = openPlayback([{ ...NOVEL, UserData: { PlaybackPositionTicks: 400_000 } }]);
  await app.play(['Salt']);
  expect(app.get(app.playback.bookAtom)).toMatchObject({ entry: { id: 'Salt' }, progress: 0.5 });
  for (const page of [41, 56]) app.playback.readTo(page / 80);
  await app.playback.close();
  await app.pass(100);
  expect(app.get(app.playback.bookAtom)).toBeUndefined();
  expect(app.server.listReceived('/Stopped')).toMatchObject([{ PositionTicks: 560_000 }]);
});
