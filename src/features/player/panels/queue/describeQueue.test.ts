import { expect, it } from 'vitest';
import type { BaseItemDto } from '../../../../api/jellyfin/models';
import { type PlaybackState, STOPPED } from '../../../../playback/PlaybackState';
import { createItemEntry } from '../../../../playback/queue/QueueEntry';
import { describeEntry } from './describeEntry';
import { countEntries, describeSource, measureRest } from './describeQueue';

const NIGHT_FERRY = { id: 'ferry', name: 'Night Ferry', type: 'musicAlbum' } as const;
const song = (albumId: string): BaseItemDto => ({
  type: 'audio',
  mediaType: 'audio',
  albumId,
  name: 'Two Buoys',
  artists: ['Ada Quill', 'Ilse Brandt'],
  runTimeTicks: 2_000_000_000,
});
const episode = (seriesId: string): BaseItemDto => ({
  ...{ type: 'episode', mediaType: 'video', seriesId, seriesName: 'North', name: 'Polar Noon' },
  ...{ indexNumber: 4, parentIndexNumber: 2, runTimeTicks: 49 * 600_000_000 },
});
const queueOf = (items: BaseItemDto[], more: Partial<PlaybackState> = {}): PlaybackState => ({
  ...STOPPED,
  queue: items.map(item => createItemEntry(item)),
  currentItemIndex: 1,
  ...more,
});

it.each([
  ['Item', 'ferry', 'Playing from Night Ferry'],
  ['ShuffleItem', 'ferry', 'Playing Night Ferry in shuffle'],
  ['Item', 'another', 'Playing from queue'],
  ['Shuffle', 'ferry', 'Shuffle playback'],
  ['Unknown', 'ferry', 'Playing from queue'],
] as const)('says where the queue is from ("%s", a song of "%s")', (playbackInitMode, albumId, words) => {
  const initiator = playbackInitMode === 'Unknown' ? undefined : NIGHT_FERRY;
  expect(describeSource(queueOf([song('ferry'), song(albumId)], { playbackInitMode, initiator }))).toBe(words);
});

it('counts only what is still to come', () => {
  const songs = queueOf([song('a'), song('a'), song('a'), song('a')]);
  expect([measureRest(songs), countEntries(songs)]).toEqual([400, '4 tracks']);
  expect(countEntries(queueOf([song('a'), episode('b')]))).toBe('2 items');
});

it('names the series of an episode only beside others', () => {
  const [first, second, third] = queueOf([episode('north'), episode('north'), song('ferry')]).queue;
  expect(describeEntry(first!, second)).toEqual({ title: 'Polar Noon', subtitle: 'S2 E4 - 49 minutes' });
  expect(describeEntry(first!, third).subtitle).toBe('S2 E4 - North');
  expect(describeEntry(third!)).toEqual({ title: 'Two Buoys', subtitle: 'Ada Quill, Ilse Brandt', length: '3:20' });
});
