import { expect, it } from 'vitest';
import { MediaSourceInfo, type MediaStream } from '../../api/jellyfin/models';
import { chooseStreams, isMixedIn } from './planTracks';

it.each<[what: string, track: Partial<MediaStream>, inFile: boolean, inConverted: boolean]>([
  ['a sound of the file', { type: 'audio' }, false, true],
  ['a sound beside it', { type: 'audio', isExternal: true }, true, true],
  ['drawn subtitles', { type: 'subtitle', deliveryMethod: 'encode' }, false, true],
  ['drawn subtitles beside it', { type: 'subtitle', deliveryMethod: 'encode', isExternal: true }, true, true],
  ['text beside it', { type: 'subtitle', deliveryMethod: 'external_', isExternal: true }, false, false],
])('knows whether %s needs another stream', (_, track, ...expected) => {
  const source = MediaSourceInfo.build({ mediaStreams: [{ index: 1, ...track } as MediaStream] });
  expect(
    [false, true].map(isTranscoded => isMixedIn({ address: '', protocol: 'http', isTranscoded, source }, 1)),
  ).toEqual(expected);
});

it('shows no subtitles to whoever has switched them off on the server, also where the file wants some', () => {
  const marked = (type: 'audio' | 'subtitle', index: number) => ({ type, index, isDefault: true }) as MediaStream;
  const source = MediaSourceInfo.build({ mediaStreams: [marked('audio', 1), marked('subtitle', 2)] });
  expect(chooseStreams(source)).toMatchObject({ currentAudioStreamIndex: 1, currentSubtitleStreamIndex: undefined });
});
