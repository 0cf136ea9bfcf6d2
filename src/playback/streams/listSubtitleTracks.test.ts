import { expect, it } from 'vitest';
import { MediaSourceInfo, MediaStream } from '../../api/jellyfin/models';
import { listSubtitleTracks } from './listSubtitleTracks';

const subtitle = (index: number, more: Partial<MediaStream> = {}) =>
  MediaStream.build({ type: 'subtitle', index, ...more });
const beside = (deliveryUrl?: string) => ({ isExternal: true, deliveryMethod: 'external_', deliveryUrl }) as const;

it('lists the subtitles for other players: forced ones first, files last, each with its address', () => {
  const source = MediaSourceInfo.build({
    mediaStreams: [
      subtitle(5, { ...beside('/5.srt'), title: 'Five' }),
      subtitle(3, beside('https://elsewhere.example/3.srt')),
      subtitle(6, beside()),
      subtitle(1, { type: 'audio' }),
      subtitle(4, { isDefault: true, deliveryMethod: 'embed' }),
      subtitle(7, { isForced: true, displayTitle: 'Seven', title: 'Signs' }),
    ],
  });
  const tracks = listSubtitleTracks('https://films.example/base', source);
  expect(tracks.map(({ srcIndex, label, type, src }) => [srcIndex, label, type, src])).toEqual([
    [7, 'Seven', 'drop', undefined],
    [4, 'Undefined', 'embed', undefined],
    [3, 'Undefined', 'external_', 'https://elsewhere.example/3.srt'],
    [5, 'Five', 'external_', 'https://films.example/base/5.srt'],
    [6, 'Undefined', 'external_', undefined],
  ]);
});
