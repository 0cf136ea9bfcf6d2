import { expect, it, onTestFinished, vi } from 'vitest';
import type { PlayItemsIntent } from './PlayItemsIntent';
import type { TargetNews } from './targets/PlaybackTarget';
import { createTestItem as film } from './testing/createTestItem';
import { openPlayback } from './testing/openPlayback';

const LONG = { RunTimeTicks: 6_000_000_000 };
const seen = (Played: boolean, minutes = 0) => ({
  UserData: { Played, PlaybackPositionTicks: minutes * 600_000_000 },
});
const episode = (id: string, more: object) => film(id, { ParentIndexNumber: 1, ...more });
const FILMS = ['One', 'Two', 'Three', 'Four'].map(id => film(id, LONG));

it.each<[what: string, id: string, how: Partial<PlayItemsIntent>, order: string]>([
  ['a film where the user has left it', 'Half seen', {}, 'Half seen 60'],
  ['a film from its beginning', 'Half seen', { startPositionMs: 0 }, 'Half seen 0'],
  ['an album from one of its songs', 'Album', { startIndex: 1 }, 'Two 0'],
  ['an album in any order', 'Album', { startIndex: 1, shuffle: true }, 'One 0'],
  ['a series where the user is', 'Series', { startPositionMs: 0 }, 'High 120'],
  ['a season where the user is', 'Season', { startPositionMs: 0 }, 'High 120'],
  ['an audio book in several files where the user is', 'Book', { startPositionMs: 0 }, 'Second 120'],
])('plays %s', async (_, id, how, order) => {
  const mixing = vi.spyOn(Math, 'random').mockReturnValue(0.999); // which leaves each where it is
  onTestFinished(() => mixing.mockRestore());
  const album = film('Album', { Type: 'MusicAlbum', IsFolder: true });
  const series = film('Series', { Type: 'Series', IsFolder: true });
  const season = film('Season', { Type: 'Season', IsFolder: true });
  const episodes = [episode('Low', seen(true)), episode('High', seen(false, 2))];
  const book = film('Book', { Type: 'Folder', IsFolder: true });
  const file = (name: string, more: object) => film(name, { Type: 'AudioBook', MediaType: 'Audio', ...more });
  const held: Record<string, object[]> = {
    Season: episodes,
    Book: [file('First', seen(true)), file('Second', seen(false, 2))],
  };
  const app = openPlayback([film('Half seen', seen(false, 1)), album, series, season, book]);
  const target = await app.playElsewhere();
  app.server.answers = {
    'GET /Items': ({ query }) => ({ Items: held[String(query!.parentId)] ?? FILMS }),
    'GET /Shows/{seriesId}/Episodes': () => ({ Items: episodes }),
  };
  await app.play([id], how);
  expect(target.orders.at(-1)).toBe(`play ${order}`);
  expect(app.read().initiator?.name).toBe(id);
});

it('plays a playlist on around the entry that was chosen in it', async () => {
  const app = openPlayback([...FILMS, film('Long', { ...LONG, PartCount: 2 })]);
  const list = (...ids: string[]) => ({ Items: ids.map(id => film(id, LONG)) });
  app.server.answers = { 'GET /Playlists/{playlistId}/Items': () => list('Two', 'One', 'Two', 'Three') };
  const play = (place: number) => app.play(['Two'], { startPositionMs: 5000, playlist: { id: 'Evening', place } });
  await play(2);
  expect(app.look()).toBe('Two Playing 5');
  expect(app.list()).toBe('Two One TWO Three');
  await play(0);
  expect(app.list()).toBe('TWO One Two Three');

  app.server.answers = { 'GET /Playlists/{playlistId}/Items': () => list('Four', 'Two', 'One') }; // from elsewhere
  await play(2);
  expect(app.list()).toBe('Four TWO One');

  // Left in its second file, which the list doesn’t name.
  const left = { UserData: { PlaybackPositionTicks: 70_000_000, LastPlayedDate: '2026-01-01T20:00:00Z' } };
  app.server.answers['GET /Videos/{itemId}/AdditionalParts'] = () => ({ Items: [film('Second half', left)] });
  app.server.answers['GET /Playlists/{playlistId}/Items'] = () => list('One', 'Long', 'Two');
  await app.play(['Long'], { playlist: { id: 'Evening', place: 1 } });
  expect(app.list()).toBe('One Long (1/2) LONG (2/2) Two');
});

it('leaves what plays where it is when it is chosen in the queue, and lets it go on', async () => {
  const app = openPlayback(FILMS);
  const target = await app.playElsewhere();
  await app.play(['One', 'Two'], { startPositionMs: 5000 });
  const { length } = target.orders;
  await app.playback.goTo(0);
  expect(target.orders.slice(length)).toEqual([]);
  await app.playback.setPaused(true);
  await app.playback.goTo(0);
  expect(app.look()).toBe('One Playing 5');
  await app.playback.goTo(1);
  expect(target.orders.at(-1)).toBe('play Two 0');
});

it('shows what comes before a film, and its second half after it', async () => {
  const [, two] = FILMS;
  const app = openPlayback([film('One', { ...LONG, PartCount: 2 }), two!]);
  await app.playElsewhere();
  let left = {};
  app.server.answers = {
    'GET /Items/{itemId}/Intros': () => ({ Items: [film('Welcome')] }),
    'GET /Videos/{itemId}/AdditionalParts': () => ({ Items: [film('What the server calls it', left)] }),
  };
  await app.play(['One', 'Two'], { startPositionMs: 0 });
  expect(app.look()).toBe('Welcome Playing 0');
  expect(app.read().queue.findLastIndex(({ isBeforeFilm }) => isBeforeFilm)).toBe(0);
  await app.playback.next();
  await app.pass(10);
  expect(app.list()).toBe('Welcome ONE (1/2) One (2/2) Two');
  app.playback.playNext([app.server.find('Two')]);
  expect(app.list()).toBe('Welcome ONE (1/2) One (2/2) Two Two');

  await app.play(['One', 'Two'], { startPositionMs: 5000 });
  expect(app.list()).toBe('ONE (1/2) One (2/2) Two');

  left = { UserData: { PlaybackPositionTicks: 70_000_000, LastPlayedDate: '2026-01-01T20:00:00Z' } };
  await app.play(['One', 'Two']);
  expect(app.list()).toBe('One (1/2) ONE (2/2) Two');
  expect(app.look()).toBe('One (2/2) Playing 7');

  const UserData = { PlaybackPositionTicks: 90_000_000, LastPlayedDate: '2026-01-01T21:00:00Z' };
  app.server.answers['GET /Items/{itemId}'] = () => film('One', { UserData }); // its page is older
  await app.play(['One', 'Two']);
  expect(app.look()).toBe('One (1/2) Playing 9');
});

it('keeps the place near the end of a film’s first file, which isn’t the end of the film', async () => {
  const app = openPlayback([film('One', { ...LONG, PartCount: 2 })]);
  app.server.answers = { 'GET /Videos/{itemId}/AdditionalParts': () => ({ Items: [film('Second half', LONG)] }) };
  const leaveAt = async (seconds: number, leave: (news: TargetNews) => unknown) => {
    const { news } = await app.playElsewhere();
    await app.play(['One'], { startPositionMs: 0 });
    for (const each of [1, seconds]) news.tellTimes({ seconds: each });
    await app.pass(1000);
    await leave(news);
    await app.pass(1000);
    return Number(app.server.listReceived('/Stopped').at(-1)!.PositionTicks) / 10_000_000;
  };
  const { close, next } = app.playback;
  expect(await leaveAt(300, close)).toBe(300);
  expect(await leaveAt(580, close)).toBe(539);
  expect(await leaveAt(580, next)).toBe(580);
  expect(await leaveAt(599, news => news.ranOut())).toBe(599);
});

it('goes back to the beginning first, and ends after the last one unless it repeats', async () => {
  const app = openPlayback(FILMS);
  const target = await app.playElsewhere();
  await app.play(['One', 'Two']);
  await app.playback.next();
  await app.playback.seek(25);
  await app.playback.previous();
  expect(app.look()).toBe('Two Playing 0');
  await app.playback.previous();
  expect(app.look()).toBe('One Playing 0');

  app.playback.setRepeatMode('RepeatAll');
  for (const title of ['Two', 'One', 'Two']) {
    target.news.ranOut();
    await app.pass(10);
    expect(app.look()).toBe(`${title} Playing 0`);
  }
  app.playback.setRepeatMode('RepeatNone');
  target.news.ranOut();
  expect(app.look()).toBe('Nothing Stopped 0');
});

it.each([
  ['Movie', 'Video', 'Nothing Stopped 0'],
  ['AudioBook', 'Audio', 'Nothing Stopped 0'],
  ['Audio', 'Audio', 'One Playing 0'],
])('begins music anew at its end, and nothing else: %s', async (Type, MediaType, end) => {
  const app = openPlayback([film('One', { ...LONG, Type, MediaType })]);
  const target = await app.playElsewhere();
  await app.play(['One']);
  target.news.ranOut();
  await app.pass(10);
  expect(app.look()).toBe(end);
});

it('plays on while the queue is shuffled, and brings the order back', async () => {
  const app = openPlayback(FILMS);
  await app.playElsewhere();
  await app.play(FILMS.map(({ Id }) => Id));
  await app.playback.next();
  app.playback.toggleShuffle();
  expect(app.look()).toBe('Two Playing 0');
  await app.playback.enqueue([app.server.find('One')]);
  app.playback.toggleShuffle();
  expect(app.list()).toBe('One TWO Three Four One');
  const chosen = { mediaSourceIndex: 1 };
  await app.playback.enqueue([app.server.find('Four')], { isNext: true, chosen });
  expect(app.list()).toBe('One TWO Four Three Four One');
  expect(app.read().queue[2]?.chosen).toEqual(chosen);
});

it('does not claim to have added what came after the player was closed', async () => {
  const app = openPlayback(FILMS);
  await app.play(['One']);
  const adding = app.playback.enqueue([app.server.find('Two')]);
  void app.playback.close();
  await expect(adding).rejects.toThrow('Nothing plays any more');
  expect(app.list()).toBe('');
});

it('begins where whoever presses twice has said last', async () => {
  const app = openPlayback([film('Harbour', { Type: 'AudioBook', MediaType: 'Audio', ...LONG })]);
  app.server.delayMs = 1000;
  void app.play(['Harbour'], { startPositionMs: 60_000 });
  await app.pass(500);
  void app.play(['Harbour'], { startPositionMs: 0 });
  await app.pass(3000);
  expect(app.look()).toMatch(/^Harbour Playing [0-3]$/);
});

it('shows a film that the server is slow to find, and not anew once it is found', async () => {
  const app = openPlayback(FILMS);
  const readKey = () => app.read().queue[0]?.key;
  const startPositionMs = new Promise<number>(resolve => setTimeout(resolve, 500, 60_000));
  void app.play(['One'], { startPositionMs });
  await app.pass(100);
  const key = readKey();
  await app.pass(900);
  expect([app.look(), readKey()]).toEqual(['One Playing 60', key]);
});

it('plays nothing that was closed while the server looked for it, and looks again for what it didn’t find', async () => {
  const halves = film('Halves', { ...LONG, PartCount: 2 });
  const app = openPlayback([film('Album', { Type: 'MusicAlbum', IsFolder: true }), halves, ...FILMS]);
  app.server.delayMs = 1000;
  const askPlace = () => new Promise<number>(resolve => setTimeout(resolve, 500, 60_000));
  for (const id of ['Album', 'One', 'Halves', 'Two']) {
    const how = id === 'Two' ? { startPositionMs: askPlace() } : {};
    const playing = app.playback.playItems({ items: [app.server.find(id)], startIndex: 0, ...how });
    await app.pass(100);
    expect(app.look()).toMatch(new RegExp(`^${id}.* Buffering 0$`));
    await app.playback.close();
    expect(await playing).toBe(false); // at once: its button can be pressed again
    await app.pass(5000);
    expect([app.look(), app.streams.size]).toEqual(['Nothing Stopped 0', 0]);
  }

  app.server.delayMs = 0;
  app.server.isAway = true;
  await app.play(['Album']);
  expect(app.look()).toBe('Album tooSlow 0');
  app.server.isAway = false;
  app.server.answers = { 'GET /Items': () => ({ Items: FILMS }) };
  await app.playback.retry();
  await app.pass(100);
  expect(app.list()).toBe('ONE Two Three Four');
  expect(app.look()).toBe('One Playing 0');
});

it('moves what plays to another player and back, with its place, its pause and its speed', async () => {
  const app = openPlayback(FILMS);
  await app.play(['One', 'Two']);
  await app.playback.seek(30);
  await app.playback.setPaused(true);
  const target = await app.playElsewhere();
  expect(target.orders).toEqual(['play One 30']);
  expect(app.look()).toBe('One Paused 30');
  expect(app.player.listOrders('stop')).toHaveLength(1);

  target.news.tellVolume(20, true);
  await app.playback.setSpeed(1.5);
  await app.playback.playOn();
  await app.pass(100);
  expect(app.look()).toBe('One Paused 30');
  expect(app.read()).toMatchObject({ currentVolume: 100, isMuted: false });
  expect(app.player.settings.speed).toBe(1.5);
  target.news.tellTimes({ seconds: 99 }); // nobody listens to it any more
  expect(app.look()).toBe('One Paused 30');

  await app.playElsewhere(/One/);
  await app.pass(100);
  expect(app.look()).toBe('One Paused 30');
  expect(app.player.listOrders('open')).toHaveLength(3);
});

it('keeps the place when the server breaks off a conversion, though it has the whole file', async () => {
  const headers = { 'content-range': 'bytes 0-15/188000' };
  const file = {
    status: 206,
    headers: new Headers(headers),
    arrayBuffer: async () => new Uint8Array(16).fill(0x47).buffer,
  };
  const fetching = vi.spyOn(globalThis, 'fetch').mockResolvedValue(file as Response);
  const app = openPlayback([film('Salt'), film('Comet')]);
  app.player.unreadable = /stream/;
  await app.play(['Salt', 'Comet']);
  await app.pass(4000);
  app.player.breakOff();
  await app.pass(10);
  fetching.mockRestore();
  expect(app.look()).toBe('Salt brokenOff 4');
});

it('plays the song after a film at its own speed, which nobody could change there', async () => {
  const app = openPlayback([film('Salt'), film('Waves', { Type: 'Audio', MediaType: 'Audio' })], { seconds: 10 });
  await app.play(['Salt', 'Waves']);
  await app.playback.setSpeed(2);
  await app.pass(12_000);
  expect(app.look()).toMatch(/^Waves Playing/);
  expect(app.player.settings.speed).toBe(1);
});

it('keeps a limit for what follows in the queue, but not for the film that is picked next', async () => {
  const app = openPlayback(FILMS, { seconds: 20 });
  const listLimits = () =>
    app.server.received.flatMap(({ what, itemId, body }) =>
      what.endsWith('/PlaybackInfo') ? [`${itemId} ${body.MaxStreamingBitrate ?? 'free'}`] : [],
    );
  await app.play(['One', 'Two']);
  const limiting = app.playback.changeStreamQuality(720_000);
  await app.pass(1000);
  await limiting;
  expect(listLimits().at(-1)).toBe('Two 720000');
  await app.pass(20_000);
  expect(app.look()).toMatch(/^Two Playing/);
  await app.play(['Three']);
  expect(listLimits().at(-1)).toBe('Three free');
});

it('lets a receiver play on when this machine wakes, whatever is said to it first', async () => {
  const app = openPlayback(FILMS);
  const target = await app.playElsewhere();
  await app.play(['One']);
  target.news.tellTimes({ seconds: 30 });
  vi.setSystemTime(Date.now() + 3_600_000);
  await app.playback.setVolume(40);
  await app.pass(2000);
  expect(app.look()).toBe('One Playing 30');
});

it('plays elsewhere what is chosen after the last film, until the user closes the player', async () => {
  const app = openPlayback(FILMS);
  const target = await app.playElsewhere();
  await app.play(['One']);
  target.news.ranOut();
  await app.play(['Two']);
  expect(target.orders.at(-1)).toBe('play Two 0');
  expect(app.get(app.playback.targetNameAtom)).toBe('Living room');
  target.news.tellVolume(20, false);

  await app.playback.close();
  expect(target.orders.at(-1)).toBe('leave');
  expect(app.get(app.playback.targetNameAtom)).toBeUndefined();
  expect(app.read().currentVolume).toBe(100);
  await app.play(['Three']);
  expect(app.player.listOrders('open')).toHaveLength(1);
});

it('plays here what a receiver refuses, from the same place', async () => {
  const app = openPlayback(FILMS);
  const target = await app.playElsewhere();
  target.play = async (_, { seconds }) => {
    target.news.tellTimes({ seconds });
    target.news.gone();
    throw new Error('It can not read that');
  };
  await app.play(['One', 'Two'], { startPositionMs: 30_000 });
  await app.pass(100);
  expect(app.look()).toBe('One Playing 30');
  expect(app.get(app.playback.targetNameAtom)).toBeUndefined();
  await app.playback.next();
  await app.pass(100);
  expect(app.look()).toBe('Two Playing 0');
});

it('passes over what has begun by itself and can’t be played, but not what the user has chosen', async () => {
  const songs = ['One', 'Two', 'Three'].map(id => film(id, { Type: 'Audio', MediaType: 'Audio' }));
  const app = openPlayback([...songs, film('Salt'), film('Comet')]);
  app.player.unreadable = /Two|Welcome/;
  await app.play(['One', 'Two', 'Three']);
  await app.pass(100_500);
  expect(app.look()).toBe('Three Playing 0');
  expect(app.told.at(-1)).toBe('passedOver');
  app.player.breakOff();
  await app.pass(100);
  expect(app.look()).toBe('One Playing 0');

  app.server.answers = { 'GET /Items/{itemId}/Intros': () => ({ Items: [film('Welcome')] }) };
  await app.play(['Salt', 'Comet']);
  expect(app.look()).toBe('Salt Playing 0');
  app.player.unreadable = /Salt|Welcome/;
  await app.play(['Salt', 'Comet']);
  expect(app.look()).toBe('Salt unplayable 0');

  app.player.unreadable = /^$/;
  await app.play(['One', 'Two', 'Three']);
  app.player.unreadable = /./; // the server has lost its disk
  await app.pass(110_000);
  expect(app.read().trouble).toBe('unplayable');
});
