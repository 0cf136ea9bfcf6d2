import { expect, it } from 'vitest';
import { MediaSourceInfo } from '../../api/jellyfin/models';
import { buildStreamUrl } from './buildStreamUrl';

const SERVER = 'https://films.example/base';
const OWN = `${SERVER}/videos/a%2F1/stream.mkv?Static=true&mediaSourceId=a%2F1&deviceId=tv+%26+me&ApiKey`;
const CONVERTED = { supportsTranscoding: true, transcodingUrl: '/videos/1/master.m3u8?ApiKey=1' };

it.each<[what: string, source: Partial<MediaSourceInfo>, expected: ReturnType<typeof buildStreamUrl>]>([
  [
    'a file as it is',
    { supportsDirectPlay: true, supportsDirectStream: true, eTag: '', ...CONVERTED },
    { url: OWN, mimeType: 'video/x-matroska', playMethod: 'directPlay' },
  ],
  [
    'a channel, whose stream the server knows only with it',
    { supportsDirectStream: true, eTag: 'e 1', liveStreamId: 'l' },
    {
      url: `${OWN.replace('videos/a%2F1', 'videos/News')}&Tag=e+1&LiveStreamId=l`,
      mimeType: 'video/x-matroska',
      playMethod: 'directStream',
    },
  ],
  [
    'what the server converts, also if only the container changes',
    { supportsDirectStream: true, transcodingSubProtocol: 'hls', ...CONVERTED },
    { url: SERVER + CONVERTED.transcodingUrl, mimeType: 'application/x-mpegURL' },
  ],
  [
    'what comes converted as one file',
    { transcodingSubProtocol: 'http', transcodingContainer: 'MOV', ...CONVERTED },
    { url: SERVER + CONVERTED.transcodingUrl, mimeType: 'video/quicktime' },
  ],
  [
    'what a server wants to have fetched from another one',
    { supportsTranscoding: true, transcodingUrl: '@other.example/x', transcodingContainer: 'ts' },
    { url: `${SERVER}/@other.example/x`, mimeType: 'video/ts' },
  ],
  ['nothing that the server has no address for', { supportsTranscoding: true }, undefined],
])('finds the stream of %s', (_, source, expected) => {
  const whole = MediaSourceInfo.build({ id: 'a/1', container: 'MKV', ...source });
  expect(buildStreamUrl(SERVER, whole, 'video', 'tv & me', 'News')).toEqual(expected);
});
