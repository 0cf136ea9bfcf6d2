import { expect, it } from 'vitest';
import { type BaseItemDto, MediaSourceInfo } from '../../api/jellyfin/models';
import { type PlaybackState, STOPPED } from '../PlaybackState';
import { createItemEntry, createMediaEntry } from '../queue/QueueEntry';
import { type SharedEntry, writeQueueEntry } from '../queue/queueEntryJson';
import { readPlaybackState, writePlaybackState } from './playbackStateJson';

const EPISODE: BaseItemDto = {
  ...{ id: 'e1', name: 'Pilot', type: 'episode', mediaType: 'video' },
  ...{ seriesName: 'Show', parentIndexNumber: 1, indexNumber: 2 },
};
const trailer = createMediaEntry({ id: 't', title: 'Trailer', durationSeconds: 61.5, isVideo: true, url: 'file:///t' });
const episode: SharedEntry = {
  ...createItemEntry(EPISODE, { chosen: { mediaSourceIndex: 1, audioStreamIndex: 2, subtitleStreamIndex: -1 } }),
  url: 'https://films.example/stream',
  playbackInfo: { playSessionId: 'p', mediaSources: [MediaSourceInfo.build({ id: 'm', runTimeTicks: 600_000_000 })] },
  intro: { introStart: 1.5 },
  isFurtherPart: true,
};
const download: SharedEntry = { ...episode, downloadedBy: { id: 'a', name: 'anna' }, parentItem: { id: 's1' } };
const PLAYING: PlaybackState = {
  ...STOPPED,
  queue: [trailer, episode, download],
  currentItemIndex: 1,
  status: 'Paused',
  currentAudioStreamIndex: 2,
  subtitleDelayMs: -1.5,
  subtitleOffset: { dx: 0.5, dy: 0 },
  initiator: { id: 's1' },
};
/** As it arrives on the other side. */
const send = (shared: Parameters<typeof writePlaybackState>[0]) =>
  JSON.parse(JSON.stringify(writePlaybackState(shared)));

it('tells another window all of what plays', () => {
  const { state, ...position } = readPlaybackState(
    send({ state: PLAYING, positionMs: 1500.7, previousPositionMs: 500 }),
  );
  expect(position).toEqual({ positionMs: 1500, previousPositionMs: 500 });
  const own = { key: expect.any(String) };
  expect(state).toEqual({
    ...PLAYING,
    subtitleDelayMs: -1,
    queue: [
      { ...trailer, ...own, subtitles: [] },
      { ...episode, ...own, durationSeconds: 60 }, // which only the server's answer tells
      { ...download, ...own, durationSeconds: 60 },
    ],
  });
});

it('writes what is missing as null, but for entries in the queue', () => {
  const json = send({ state: { ...STOPPED, queue: [trailer] }, positionMs: 0 });
  expect(json).toMatchObject({
    ...{ currentItemIndex: null, initiator: null, subtitleDelay: 0, status: 'Stopped' },
    currentTimeNotifier: { value: 0, oldValue: null },
  });
  expect(json.queue).toEqual([
    {
      ...{ runtimeType: 'MediaPlaybackItem', url: 'file:///t', id: 't', title: 'Trailer', displayTitle: 'Trailer' },
      ...{ duration: 61_500, isVideo: true, isAudio: false, reportProgress: false, subtitles: [] },
    },
  ]);
  expect(writeQueueEntry(trailer)).toMatchObject({ artUri: null, startTime: null });
  expect(writeQueueEntry(episode)).toMatchObject({ title: 'Show - S1E2 - Pilot', type: 'episode', mediaType: 'video' });
});

it('takes what is usual for what is missing, and nothing that it does not know', () => {
  const least = { currentTimeNotifier: { value: 7 } };
  const { state, positionMs } = readPlaybackState({ ...least, currentItemIndex: 2.9, repeatMode: null });
  expect(positionMs).toBe(7);
  expect(state).toEqual({ ...STOPPED, currentItemIndex: 2, playbackInitMode: 'Item' });

  const media = { ...writeQueueEntry(trailer) };
  const wrong: object[] = [
    {},
    { currentTimeNotifier: { value: 'soon' } },
    { ...least, status: 'playing' },
    { ...least, queue: [{ ...media, runtimeType: 'Book' }] },
    { ...least, queue: [{ ...media, title: null }] },
    { ...least, queue: [{ ...media, subtitles: [{ label: 'English', srcIndex: 1, type: 'Pigeon' }] }] },
  ];
  for (const json of wrong) expect(() => readPlaybackState(structuredClone(json))).toThrow();
});
