import { expect, test } from 'vitest';
import { BaseItemDto } from '../../../api/jellyfin/models';
import { streamsOfType } from '../../../api/jellyfin/streams';
import { chooseStreams } from './chooseStreams';

const itemWith = (...MediaSources: object[]) => BaseItemDto.read({ MediaSources });
const streams = () => [
  { Type: 'Subtitle', Index: 5, IsExternal: true, IsForced: true },
  { Type: 'Subtitle', Index: 3, IsDefault: true },
  { Type: 'Audio', Index: 1 },
  { Type: 'Subtitle', Index: 2 },
  { Type: 'Subtitle', Index: 7, IsForced: true },
];
const item = itemWith(
  { Id: 'empty' },
  { Id: 'whole', MediaStreams: streams(), DefaultAudioStreamIndex: 1, DefaultSubtitleStreamIndex: -1 },
  { Id: 'other', MediaStreams: streams(), DefaultAudioStreamIndex: 4 },
);

test.each([
  ['the first version that has tracks', item, {}, 1, 1, -1],
  ['what the user has picked', item, { sourceId: 'other', subtitle: 7 }, 2, 4, 7],
  ['no tracks of a version that the item no longer has', item, { sourceId: 'gone', audio: 3, subtitle: 7 }, 1, 1, -1],
  ['no version at all', itemWith({ Id: 'empty' }), {}, undefined, undefined, undefined],
  ['no files', {}, {}, undefined, undefined, undefined],
])('plays %s', (_, of, choice, source, audio, subtitle) => {
  const { mediaSourceIndex, audioStreamIndex, subtitleStreamIndex } = chooseStreams(of, choice).streams;
  expect([mediaSourceIndex, audioStreamIndex, subtitleStreamIndex]).toEqual([source, audio, subtitle]);
});

test('lists forced tracks first and those beside the file last', () => {
  const tracks = streamsOfType(item.mediaSources?.[1]?.mediaStreams, 'subtitle');
  expect(tracks.map(({ index }) => index)).toEqual([7, 3, 2, 5]);
});
