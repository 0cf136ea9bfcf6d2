import { expect, it } from 'vitest';
import { BaseItemDto } from '../../../api/jellyfin/models';
import { createItemEntry, createMediaEntry } from '../../queue/QueueEntry';
import { describeMedia } from './describeMedia';

const SERVER = 'http://localhost:8096';
const STREAM = { address: `${SERVER}/stream`, protocol: 'http', isTranscoded: false };
const PREMIERE = '2021-03-04T00:00:00.0000000Z';

it.each([
  [
    'a film',
    {
      ...{ Type: 'Movie', MediaType: 'Video', Name: 'Salt', PremiereDate: PREMIERE },
      ...{ Taglines: ['Dry.', 'Wet.'], Studios: [{ Name: 'Harbour' }, { Name: 'Quay' }] },
    },
    {
      metadataType: 1,
      title: 'Salt',
      subtitle: 'Dry.',
      studio: 'Harbour',
      releaseDate: expect.stringMatching(/^2021/),
    },
  ],
  [
    'an episode',
    {
      ...{ Type: 'Episode', MediaType: 'Video', Name: 'Fog', SeriesName: 'Tides' },
      ...{ ParentIndexNumber: 2, IndexNumber: 5, PremiereDate: PREMIERE },
    },
    {
      ...{ metadataType: 2, subtitle: 'Fog', seriesTitle: 'Tides', season: 2, episode: 5 },
      originalAirDate: expect.stringMatching(/^2021/),
    },
  ],
  [
    'a song',
    {
      ...{ Type: 'Audio', MediaType: 'Audio', Name: 'Rope', Album: 'Knots', AlbumArtist: 'Various' },
      ...{ Artists: ['Ada'], ParentIndexNumber: 1, IndexNumber: 7 },
    },
    {
      ...{ metadataType: 3, title: 'Rope', albumName: 'Knots', albumArtist: 'Various', artist: 'Ada' },
      ...{ discNumber: 1, trackNumber: 7 },
    },
  ],
  ['a recording', { Type: 'Video', MediaType: 'Video', Name: 'Party' }, { metadataType: 0, title: 'Party' }],
])('tells the receiver what belongs to %s, with a picture that it can reach', (_, json, metadata) => {
  const item = BaseItemDto.read({ Id: 'one', ImageTags: { Primary: 'new' }, ...json });
  const entry = createItemEntry(item, { address: SERVER });
  const told = describeMedia(entry, STREAM, address => address.replace('localhost', '192.168.1.2'));
  expect(told).toMatchObject({ contentId: 'http://192.168.1.2:8096/stream', streamType: 'BUFFERED' });
  const images = [{ url: expect.stringMatching(/^http:\/\/192\.168\.1\.2:8096\/Items\/one\//) }];
  expect(JSON.parse(JSON.stringify(told.metadata))).toEqual({ ...metadata, images });
});

it('tells what is known of a trailer from elsewhere', () => {
  const url = 'https://films.example/salt.mp4';
  const trailer = createMediaEntry({ id: 'salt', title: 'Salt', durationSeconds: 0, isVideo: true, url });
  const told = describeMedia(trailer, { ...STREAM, address: url }, address => address);
  expect(told).toMatchObject({ contentId: url, contentType: '*/*', metadata: { title: 'Salt', images: [] } });
  expect(told.duration).toBeUndefined();
});
