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
    ['Language: ENG', 'Default: Yes', 'Channels: 6 channels', 'Bitrate: 128 kbps'],
  ],
  [
    'a film from a disc',
    {
      type: 'video',
      codec: 'mpeg2video',
      displayTitle: '576p MPEG2VIDEO',
      bitRate: 3_517_440,
      videoRangeType: 'hDR10',
      level: -99,
    },
    ['Title: 576p MPEG-2', 'Codec: MPEG-2', 'Bitrate: 3.5 Mbps', 'Range Type: HDR10'],
  ],
  ['Dolby Vision without a title', { type: 'video', dvProfile: 8 }, []],
  [
    'Dolby Vision',
    { type: 'video', videoDoViTitle: 'DV 8.1', dvProfile: 8 },
    ['DV Title: DV 8.1', 'Dolby Vision Profile: 8'],
  ],
] as const)('describes %s', (_, stream, rows) => {
  const shown = streamInfoRows(MediaStream.build(stream)).map(([label, value]) => `${label}: ${value}`);
  expect(shown).toEqual(rows);
});
