import { expect, it } from 'vitest';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { canBeMarkedPlayed } from './canBeMarkedPlayed';

const CASES: [BaseItemDto, boolean][] = [
  [{ type: 'season', isFolder: true }, true],
  [{ type: 'boxSet', isFolder: true }, true],
  [{ type: 'playlist', mediaType: 'video', isFolder: true }, true],
  [{ type: 'playlist', mediaType: 'audio', isFolder: true }, false],
  [{ type: 'photoAlbum', isFolder: true }, false],
  [{ type: 'musicAlbum', isFolder: true }, false],
];

it.each(CASES)('offers to mark only what servers tell the mark of: %o', (item, can) => {
  expect(canBeMarkedPlayed(item)).toBe(can);
});

it('offers to mark an album whose songs are known', () => {
  expect(canBeMarkedPlayed({ type: 'musicAlbum', isFolder: true }, [{ type: 'audio' }])).toBe(true);
});
