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

it('keeps the place in a book when a remote control or another app jumps back or on, and goes where one leads', async () => {
  const app = openPlayback([{ ...NOVEL, UserData: { PlaybackPositionTicks: 400_000 } }]);
  await app.play(['Salt']);
  app.playback.readTo(56 / 80);
  const open = app.get(app.playback.bookAtom);
  for (const seconds of [-15, 15]) {
    app.playback.skip(seconds);
    await app.pass(1000);
    expect(app.get(app.playback.bookAtom)).toBe(open); // else the reader would open it anew
  }
  await app.playback.seek(0.02);
  expect(app.get(app.playback.bookAtom)).toMatchObject({ progress: 0.25 });
});
