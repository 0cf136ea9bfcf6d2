import { expect, it } from 'vitest';
import { MediaSourceInfo, type MediaStream } from '../../api/jellyfin/models';
import { findAlike } from './findAlike';

const sound = (index: number, title: string, marks = '') =>
  ({ type: 'audio', index, language: 'eng', title, displayTitle: `${title} - Dolby Digital${marks}` }) as MediaStream;
const text = (index: number, title?: string, isHearingImpaired?: boolean) =>
  ({
    type: 'subtitle',
    index,
    language: 'spa',
    title,
    displayTitle: `${title} - SRT`,
    isHearingImpaired,
  }) as MediaStream;

it.each<[what: string, wanted: MediaStream, others: MediaStream[], index: number]>([
  [
    'the film, not the commentary before it, where another sound is the usual one',
    sound(1, 'English', ' - Default'),
    [sound(2, 'Commentary'), sound(4, 'English')],
    4,
  ],
  [
    'subtitles for the hard of hearing under another name',
    text(8, undefined, true),
    [text(4, 'Todo'), text(5, 'CC', true)],
    5,
  ],
])('finds %s', (_, wanted, mediaStreams, index) => {
  expect(findAlike(MediaSourceInfo.build({ mediaStreams }), wanted)?.index).toBe(index);
});
