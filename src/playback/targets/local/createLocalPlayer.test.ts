import { expect, it } from 'vitest';
import { createItemEntry } from '../../queue/QueueEntry';
import { createTestItem as film } from '../../testing/createTestItem';
import { openPlayback } from '../../testing/openPlayback';

const song = (id: string) => film(id, { Type: 'Audio', MediaType: 'Audio' });
const sound = (Index: number, Language: string) => ({ Type: 'Audio', Index, Language, DisplayTitle: Language });
const text = (Index: number, more = {}) => ({ Type: 'Subtitle', Index, DisplayTitle: 'Text', ...more });

it('has the server convert what the player can’t read, and tells the user when that fails too', async () => {
  const app = openPlayback([film('Salt'), film('Comet')]);
  app.player.unreadable = /Salt\/stream|Comet/;
  await app.play(['Salt']);
  expect(app.look()).toBe('Salt Playing 0');
  expect(app.readStream()?.isTranscoded).toBe(true);

  await app.play(['Comet']);
  expect(app.look()).toBe('Comet unplayable 0');
  expect(app.player.listOrders('open')).toHaveLength(4);
});

it('shows a song’s whole length while the server converts it, and a film’s as the player finds it', async () => {
  const app = openPlayback([song('Waves'), film('Salt')].map(item => ({ ...item, RunTimeTicks: 3_000_000_000 })));
  app.player.unreadable = /stream|universal/;
  const lengths = [];
  for (const id of ['Waves', 'Salt']) {
    await app.play([id]);
    expect(app.readStream()?.isTranscoded).toBe(true);
    lengths.push(app.get(app.playback.timesAtom).durationSeconds);
  }
  expect(lengths).toEqual([300, 100]);
});

it('plays from the disk what was downloaded, with the server away too, and has the server convert what can’t be read', async () => {
  const app = openPlayback([film('Salt'), film('Comet')]);
  for (const id of ['Salt', 'Comet']) app.files.set(id, { url: `file:///${id}` });
  app.player.unreadable = /^file:.*Comet/;
  app.server.isAway = true;
  await app.play(['Salt']);
  expect(app.look()).toBe('Salt Playing 0');
  expect(app.readStream()?.address).toBe('file:///Salt');

  app.server.isAway = false;
  await app.play(['Comet']);
  expect(app.look()).toBe('Comet Playing 0');
  expect(app.readStream()?.isTranscoded).toBe(true);
});

it('plays a download with the subtitles of whoever watches, not of whoever has downloaded it', async () => {
  const wanting = (DefaultSubtitleStreamIndex: number, ...MediaStreams: object[]) =>
    film('Salt', { MediaSources: [{ Id: 'Salt', MediaStreams, DefaultSubtitleStreamIndex }] });
  const [english, french] = [{ Language: 'eng' }, { Language: 'fre' }];
  const app = openPlayback([wanting(2, text(2, english), text(3, french))]);
  app.files.set('Salt', { url: 'file:///Salt' });
  // Others have come beside the film since then, and are counted first.
  app.server.answers['GET /Items'] = () => ({ Items: [wanting(4, text(0), text(3, english), text(4, french))] });
  await app.play(['Salt']);
  expect(app.read().currentSubtitleStreamIndex).toBe(3);
});

it('tells that a film is broken when the server begins to convert it and never sends anything', async () => {
  const app = openPlayback([film('Salt')]);
  Object.assign(app.player, { unreadable: /Salt/, opensAfterMs: 1000 });
  await app.play(['Salt']);
  app.player.opensAfterMs = 1_000_000;
  await app.pass(32_000);
  expect(app.look()).toBe('Salt unplayable 0');
  expect(app.player.listOrders('open')).toHaveLength(2);
});

it('gets a film whole whose pictures the server takes for its cover', async () => {
  const app = openPlayback([film('Home video', {}, [{ Type: 'EmbeddedImage', Index: 0 }, sound(1, 'eng')])]);
  await app.play(['Home video']);
  expect(app.readStream()?.isTranscoded).toBe(false);
});

it('tries two other ways when nothing comes, and then tells the user', async () => {
  const app = openPlayback([film('Salt')]);
  app.player.opensAfterMs = 1_000_000;
  await app.play(['Salt']);
  const tries = [];
  for (let tried = 0; tried < 3; tried++) {
    tries.push(app.readStream()?.isTranscoded);
    await app.pass(15_000);
  }
  expect(tries).toEqual([false, true, false]);
  expect(app.look()).toBe('Salt tooSlow 0');
  expect(app.told).toEqual(['takesLonger', 'takesLonger']);

  app.player.opensAfterMs = 10;
  await app.playback.retry();
  await app.pass(100);
  expect(app.look()).toBe('Salt Playing 0');
});

it('waits for a server that has gone, and plays on by itself', async () => {
  const app = openPlayback([film('Salt')]);
  await app.play(['Salt']);
  await app.pass(4000);
  app.player.starve(true);
  expect(app.look()).toBe('Salt Buffering 4');
  await app.pass(15_000);
  expect(app.look()).toMatch(/^Salt tooSlow/);
  expect(app.player.listOrders('open')).toHaveLength(1);
  app.player.starve(false);
  expect(app.look()).toMatch(/^Salt Playing/);
});

it('keeps the place when the data breaks off', async () => {
  const app = openPlayback([film('Salt')]);
  await app.play(['Salt']);
  await app.pass(4000);
  app.player.breakOff();
  await app.pass(10);
  expect(app.look()).toBe('Salt brokenOff 4');
  await app.playback.retry();
  await app.pass(100);
  expect(app.look()).toBe('Salt Playing 4');
});

it('waits while the player hangs, but not while it is only paused', async () => {
  const app = openPlayback([film('Salt')]);
  await app.play(['Salt']);
  await app.pass(4000);
  await app.playback.setPaused(true);
  await app.pass(5000);
  expect(app.look()).toBe('Salt Paused 4');
  await app.playback.setPaused(false);
  app.player.hang();
  await app.pass(3000);
  expect(app.look()).toBe('Salt Buffering 4');
});

it('rests as soon as the user wants it, also while it is still on its way', async () => {
  const app = openPlayback([film('Salt'), song('One'), film('Album', { Type: 'MusicAlbum', IsFolder: true })]);
  app.server.answers = { 'GET /Items': () => ({ Items: [song('One')] }) };
  app.server.delayMs = 1000;
  for (const [id, title] of [
    ['Salt', 'Salt'],
    ['Album', 'One'],
  ] as const) {
    void app.play([id]);
    await app.pass(500);
    await app.playback.togglePause();
    expect([app.read().status, app.read().isPaused]).toEqual(['Buffering', true]);
    await app.pass(5000);
    expect(app.look()).toBe(`${title} Paused 0`);
  }

  await app.playback.togglePause();
  const changing = app.playback.changeStreamQuality(1_000_000);
  await app.pass(1010);
  for (const isPaused of [true, false, true]) {
    await app.playback.togglePause();
    expect([app.read().status, app.read().isPaused]).toEqual(['Buffering', isPaused]);
  }
  await app.pass(5000);
  await changing;
  expect(app.look()).toBe('One Paused 1');

  await app.playback.togglePause();
  app.player.starve(true);
  await app.playback.togglePause();
  expect([app.read().status, app.read().isPaused]).toEqual(['Buffering', true]);
  app.player.starve(false);
  expect(app.look()).toBe('One Paused 1');
});

it('goes on with another player when one has crashed, by another stream, as the film may have done it', async () => {
  const app = openPlayback([film('Salt')]);
  await app.play(['Salt']);
  await app.pass(4000);
  await app.playback.setVolume(40);
  await app.playback.setPaused(true);
  app.player.settings = {};
  app.player.crash();
  await app.pass(100);
  expect(app.look()).toBe('Salt Paused 4');
  expect(app.readStream()?.isTranscoded).toBe(true);
  expect(app.player.settings).toMatchObject({ volume: 40, mute: false, speed: 1 });

  app.player.crash();
  await app.pass(100);
  expect(app.look()).toBe('Salt playerGone 4');
  await app.playback.retry();
  await app.pass(100);
  expect(app.look()).toBe('Salt Playing 4');
});

it('jumps where the user has pointed last, and shows pictures on the way', async () => {
  const app = openPlayback([film('Salt')]);
  app.player.opensAfterMs = 500;
  await app.play(['Salt']);
  void app.playback.seek(30);
  expect(app.look()).toBe('Salt Buffering 30');
  await app.pass(600);
  expect(app.look()).toBe('Salt Playing 30');

  app.player.showsAfterMs = 100;
  for (const seconds of [40, 50, 60]) {
    void app.playback.seek(seconds);
    await app.pass(10);
    expect(app.look()).toBe(`Salt Playing ${seconds}`); // whatever the player still tells of the place before
  }
  await app.pass(400);
  expect(app.player.listOrders('seek')).toEqual(['seek 30 true', 'seek 40 true', 'seek 60 false', 'seek 60 true']);

  app.player.showsAfterMs = 5000;
  void app.playback.seek(70);
  await app.pass(600);
  void app.playback.seek(80);
  expect(app.look()).toBe('Salt Playing 80');
  await app.pass(100);
  expect(app.look()).toBe('Salt Buffering 80');
  expect(app.player.listOrders('seek').slice(4)).toEqual(['seek 70 true', 'seek 80 true']);
});

it('has the next song ready, whatever happens to the queue, and only that', async () => {
  const app = openPlayback(['One', 'Two', 'Three'].map(song), { seconds: 10 });
  await app.play(['One', 'Two', 'Three']);
  expect(app.look()).toBe('One Playing 0');
  app.playback.moveEntry(2, 1);
  await app.pass(10);
  expect([...app.streams].map(address => /audio\/(\w+)/.exec(address)?.[1])).toEqual(['One', 'Three']);
  await app.pass(10_000);
  expect(app.look()).toBe('Three Playing 0');

  app.playback.setRepeatMode('RepeatOne');
  await app.pass(10);
  expect(app.streams.size).toBe(1);
  app.playback.setRepeatMode('RepeatNone');
  await app.pass(20_000);
  expect(app.look()).toBe('Nothing Stopped 0');
  expect(app.player.listOrders('open')).toHaveLength(1);
});

it('shows the chosen tracks, also in the next film, which counts its own in another way', async () => {
  const app = openPlayback([
    film('Salt', {}, [sound(1, 'eng'), sound(2, 'fre'), text(3)]),
    film('Comet', {}, [sound(1, 'fre'), sound(2, 'eng'), text(3)]),
  ]);
  await app.play(['Salt', 'Comet']);
  await app.playback.selectStream('audio', 2);
  await app.playback.selectStream('subtitle', 3);
  expect(app.player.tracks).toEqual({ audio: 2, sub: 1 });
  await app.playback.next();
  await app.pass(100);
  const { currentAudioStreamIndex, currentSubtitleStreamIndex } = app.read();
  expect([currentAudioStreamIndex, currentSubtitleStreamIndex]).toEqual([1, 3]);
  expect(app.player.tracks).toEqual({ audio: 1, sub: 1 });
});

it('shows the picture that was picked of a film with two, also where the server converts it', async () => {
  const pictures = [0, 1].map(Index => ({ Type: 'Video', Index }));
  const app = openPlayback([film('Salt', {}, [...pictures, sound(2, 'eng')])]);
  await app.play(['Salt'], { videoStreamIndex: 1 });
  expect(app.player.tracks.video).toBe(2);
  app.player.unreadable = /stream/;
  await app.playback.retry();
  await app.pass(100);
  expect(app.readStream()?.address).toMatch(/converted.*&VideoStreamIndex=1$/);
});

it('goes on to the next episode with the sound and subtitles that were chosen before the first one', async () => {
  const episode = (id: string, tracks: object[]) => film(id, { Type: 'Episode', SeriesId: 'Tides' }, tracks);
  const episodes = [
    episode('Low', [sound(1, 'eng'), sound(2, 'fre'), text(3)]),
    episode('High', [sound(1, 'fre'), sound(2, 'eng'), text(3)]),
  ];
  const app = openPlayback(episodes);
  app.server.answers = { 'GET /Shows/{seriesId}/Episodes': () => ({ Items: episodes }) };
  await app.play(['Low'], { audioStreamIndex: 2, subtitleStreamIndex: 3 });
  await app.playback.next();
  await app.pass(100);
  expect(app.player.tracks).toEqual({ audio: 1, sub: 1 });
});

it('keeps the chosen language over an episode that lacks it, also in a season that was downloaded', async () => {
  const [english, french] = [{ ...sound(1, 'eng'), IsDefault: true }, sound(2, 'fre')];
  const episode = (id: string, ...sounds: object[]) => film(id, { Type: 'Episode' }, sounds);
  const app = openPlayback([
    episode('Low', english, french),
    episode('High', english),
    episode('Slack', english, french),
  ]);
  const chosen = { mediaSourceIndex: 0 }; // the record of each download says so
  const season = ['Low', 'High', 'Slack'].map(id => createItemEntry(app.server.find(id), { chosen }));
  void app.playback.playEntries(season);
  await app.pass(100);
  await app.playback.selectStream('audio', 2);
  for (const track of [1, 2]) {
    await app.playback.next();
    await app.pass(100);
    expect(app.player.tracks.audio).toBe(track);
  }
});

it('plays the next film without subtitles that the server refuses, and takes none for a wish that it has refused', async () => {
  const create = (id: string, more?: object) => film(id, {}, [sound(1, 'eng'), sound(2, 'fre'), text(3, more)]);
  const drawn = { DeliveryMethod: 'Encode', IsExternal: true };
  const app = openPlayback([create('Salt', drawn), create('Comet'), create('Tram', drawn)]);
  app.server.answers = {
    'POST /Items/{itemId}/PlaybackInfo': ({ body, pathValues }) =>
      pathValues!.itemId !== 'Comet' && (body as { SubtitleStreamIndex?: number }).SubtitleStreamIndex === 3
        ? { MediaSources: [] }
        : undefined,
  };
  await app.play(['Salt', 'Comet', 'Tram']);
  await app.playback.selectStream('subtitle', 3);
  await app.playback.next();
  await app.pass(100);
  expect(app.player.tracks.sub).toBe('no');

  await app.playback.selectStream('audio', 2);
  await app.playback.selectStream('subtitle', 3);
  await app.playback.next();
  await app.pass(100);
  expect(app.look()).toBe('Tram Playing 0');
  expect(app.player.tracks.audio).toBe(2);
  expect(app.read().currentSubtitleStreamIndex).toBeUndefined();
});

it('takes another stream for what the server has to mix in, one change after the other', async () => {
  const drawn = text(3, { DeliveryMethod: 'Encode' });
  const app = openPlayback([film('Salt', {}, [sound(1, 'eng'), sound(2, 'fre'), drawn])]);
  app.player.unreadable = /stream/;
  await app.play(['Salt']);
  await app.pass(4000);
  app.server.delayMs = 50;
  app.player.unreadable = /^$/;
  void app.playback.selectStream('audio', 2);
  void app.playback.selectStream('subtitle', 3);
  await app.pass(500);
  expect(app.look()).toBe('Salt Playing 4');
  expect(app.server.listReceived('/PlaybackInfo').at(-1)).toMatchObject({
    AudioStreamIndex: 2,
    SubtitleStreamIndex: 3,
  });
  expect(app.server.listReceived('/ActiveEncodings')).toHaveLength(1);
});

it('gets subtitles that lie beside the film once, and tells when there are none', async () => {
  const beside = (index: number) =>
    text(index, { DeliveryMethod: 'External', DeliveryUrl: `/${index}.srt`, IsExternal: true });
  const app = openPlayback([film('Salt', {}, [beside(0), beside(1), text(2)])]);
  app.player.unreadable = /1.srt/;
  await app.play(['Salt']);
  for (const [index, track] of [
    [0, 7],
    [2, 1],
    [0, 7],
    [1, 'no'],
  ] as const) {
    await app.playback.selectStream('subtitle', index);
    expect(app.player.tracks.sub).toBe(track);
  }
  expect(app.player.listOrders('addSubtitle')).toHaveLength(2);
  expect(app.told.splice(0)).toContain('noSubtitles');

  app.player.addSubtitle = async () => {
    await app.playback.close();
    throw new Error('Nobody waits for them any more');
  };
  await app.playback.selectStream('subtitle', 1);
  expect(app.told).not.toContain('noSubtitles');
});

it('plays a channel with its sound, and gives it back to the server, which would keep its tuner for it', async () => {
  const MediaStreams = [{ Type: 'Video', Index: -1 }, sound(-1, 'eng')]; // servers don't know their places
  const MediaSources = [{ Id: 'News', LiveStreamId: 'tuner', DefaultAudioStreamIndex: -1, MediaStreams }];
  const app = openPlayback([film('News', { Type: 'TvChannel', MediaSources })]);
  await app.play(['News']);
  expect(app.player.tracks.audio).toBe('auto');
  expect(app.server.listReceived('/LiveStreams/Close')).toEqual([]);
  expect(app.server.farewells.size).toBeGreaterThan(0);
  await app.playback.close();
  expect(app.server.listReceived('/LiveStreams/Close')).toMatchObject([{ liveStreamId: 'tuner' }]);
});

it('shows what is on the air when a channel comes by another stream, which has nothing of before', async () => {
  const MediaSources = [{ Id: 'News', LiveStreamId: 'tuner', MediaStreams: [] }];
  const app = openPlayback([film('News', { Type: 'TvChannel', MediaSources })]);
  await app.play(['News']);
  await app.pass(60_000);
  await app.playback.changeStreamQuality(4_000_000);
  await app.pass(100);
  expect(app.look()).toBe('News Playing 0');
});

it('plays what was chosen last, also while the server still looks for the one before', async () => {
  const app = openPlayback([film('Salt'), film('Comet'), film('Tram')]);
  await app.play(['Salt', 'Comet', 'Tram']);
  app.server.delayMs = 1000;
  void app.playback.playAt(2);
  await app.pass(500);
  void app.playback.playAt(0);
  expect(app.look()).toBe('Salt Buffering 0');
  await app.pass(3000);
  expect(app.look()).toMatch(/^Salt Playing/);
  expect(app.player.listOrders('open')).toHaveLength(2);
});

it('keeps the old stream where the server refuses another quality', async () => {
  const app = openPlayback([film('Salt')]);
  await app.play(['Salt']);
  app.server.isAway = true;
  await expect(app.playback.changeStreamQuality(420_000)).rejects.toThrow();
  await app.pass(5000);
  expect(app.look()).toBe('Salt Playing 5');
});

it('ticks what is heard where the server refuses another sound, and keeps what was chosen meanwhile', async () => {
  const drawn = text(4, { DeliveryMethod: 'Encode' });
  const app = openPlayback([film('Salt', {}, [sound(1, 'eng'), sound(2, 'fre'), text(3), drawn])]);
  app.player.unreadable = /stream/;
  await app.play(['Salt'], { audioStreamIndex: 1 });
  app.server.delayMs = 1000;
  app.server.isAway = true;
  const changing = app.playback.selectStream('audio', 2);
  await app.playback.selectStream('subtitle', 3);
  await app.pass(2000);
  await changing;
  app.server.delayMs = 0;
  expect(app.read()).toMatchObject({ currentAudioStreamIndex: 1, currentSubtitleStreamIndex: 3 });
  expect(app.told).toContain('noOtherStream');
  await app.playback.selectStream('subtitle', 4);
  expect(app.read()).toMatchObject({ currentSubtitleStreamIndex: 3 });
  expect(app.told).toContain('noSubtitles');
});

it('is before the beginning of a song until that is heard, as its first line is sung then', async () => {
  const app = openPlayback([song('Tide'), song('Ferry')], { seconds: 4 });
  await app.play(['Tide', 'Ferry']);
  app.player.showsAfterMs = 500;
  await app.pass(4000);
  expect(app.look()).toBe('Ferry Playing 0');
  expect(app.playback.readSeconds()).toBeLessThan(0);
  await app.pass(700);
  expect(app.playback.readSeconds()).toBeGreaterThan(0);
});
