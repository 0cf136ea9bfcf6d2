import { expect, it } from 'vitest';
import { MediaStream } from '../../../api/jellyfin/models';
import { streamInfoRows } from './streamInfoRows';

it.each([
  [
    'a film',
    { type: 'video', isAVC: false, level: 41, width: 1920, height: 800, realFrameRate: 23.976, isDefault: true },
    ['AVC: No', 'Level: 41.0', 'Resolution: 1920x800', 'Frame Rate: 23.976 fps'],
  ],
  [
    'its sound',
    { type: 'audio', language: 'eng', channels: 6, bitRate: 128_000, isDefault: true, isInterlaced: false, level: 0 },
    ['Language: ENG', 'Default: Yes', 'Channels: 6 channels', 'Bitrate: 128.0 kbps'],
  ],
  ['Dolby Vision without a title', { type: 'video', dvProfile: 8 }, []],
  [
    'Dolby Vision',
    { type: 'video', videoDoViTitle: 'DV 8.1', dvProfile: 8 },
    ['DV Title: DV 8.1', 'Dolby Vision Profile: 8'],
  ],
] as const)('describes %s', (_, stream, rows) => {
  const shown = streamInfoRows(MediaStream.build(stream)).map(([label, value]) => `${label}: ${value}`);
  expect(shown.filter(row => !/^Range/.test(row))).toEqual(rows);
});
