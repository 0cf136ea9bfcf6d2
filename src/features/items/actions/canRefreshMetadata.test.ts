import { expect, it } from 'vitest';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { canRefreshMetadata } from './canRefreshMetadata';

it.each<[BaseItemDto, boolean]>([
  [{ type: 'movie' }, true],
  [{ type: 'recording', status: 'Completed' }, true],
  [{ type: 'recording', status: 'InProgress' }, false],
  [{ type: 'tvChannel' }, false],
  [{ type: 'collectionFolder', collectionType: 'livetv' }, false],
])('lets administrators refresh %j: %s', (item, isPossible) => {
  expect(canRefreshMetadata(item, { isAdministrator: true })).toBe(isPossible);
  expect(canRefreshMetadata(item, { isAdministrator: false })).toBe(false);
});
