import { expect, it, vi } from 'vitest';
import { findItemImage } from '../../api/jellyfin/images';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { createItemEntry } from '../../playback/queue/QueueEntry';
import { stillOfEntry } from './stillOfEntry';

vi.mock('../items', () => ({
  pictureOf: (item: BaseItemDto, kind: 'primary' | 'thumb') => findItemImage('http://server', item, kind),
}));

const ofSeries: BaseItemDto = { parentBackdropItemId: 's', parentBackdropImageTags: ['1'], seriesId: 's' };

it.each<[string, BaseItemDto, string]>([
  ['an episode', { ...ofSeries, type: 'episode', imageTags: { Primary: '1' } }, '/Items/e/Images/primary'],
  ['an episode without a picture', { ...ofSeries, type: 'episode', imageTags: {} }, '/Items/s/Images/backdrop'],
  ['a film', { type: 'movie', imageTags: { Primary: '1' }, backdropImageTags: ['1'] }, '/Items/e/Images/backdrop'],
])('shows %s by the picture that tells it from others and fits', (_, item, path) => {
  expect(stillOfEntry(createItemEntry({ id: 'e', ...item }))?.url).toContain(path);
});
