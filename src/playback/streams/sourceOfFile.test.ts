import { expect, it } from 'vitest';
import { BaseItemDto } from '../../api/jellyfin/models';
import { planTracks } from './planTracks';
import { sourceOfFile } from './sourceOfFile';

const text = { Type: 'Subtitle', IsTextSubtitleStream: true };
const streams = [
  { ...text, Index: 0, Codec: 'subrip', IsExternal: true },
  { Type: 'Video', Index: 1 },
  { ...text, Index: 2, Codec: 'ass', DeliveryMethod: 'External', DeliveryUrl: '/from/the/server' },
  { Type: 'Subtitle', Index: 3, Codec: 'pgssub' },
];

it('finds the subtitles of a download in its file, and those beside it on the server', () => {
  const MediaSources = [{ Id: 'other version' }, { Id: 'film', MediaStreams: streams }];
  const source = sourceOfFile(BaseItemDto.read({ Id: 'film', MediaSources }));
  const plan = (currentSubtitleStreamIndex: number) => {
    const stream = { address: 'file:///film', protocol: 'file', isTranscoded: false, source };
    return planTracks(stream, { currentSubtitleStreamIndex });
  };
  expect(plan(0).subtitleFile?.deliveryUrl).toBe('/Videos/film/film/Subtitles/0/0/Stream.srt');
  expect([plan(2), plan(3)]).toMatchObject([{ subtitle: 1 }, { subtitle: 2 }]);
});
