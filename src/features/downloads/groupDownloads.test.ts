import { expect, it } from 'vitest';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { groupDownloads } from './groupDownloads';

const film = (name: string): BaseItemDto => ({ id: name, name, type: 'movie' });
const episode = (name: string, parentIndexNumber?: number, indexNumber?: number): BaseItemDto => ({
  ...{ id: name, name, type: 'episode', seriesId: 'relay', seriesName: 'Relay', parentIndexNumber, indexNumber },
});
const song = (name: string, albumId: string): BaseItemDto => ({
  id: name,
  name,
  type: 'audio',
  albumId,
  album: albumId,
});
const group = (items: BaseItemDto[], parentItem?: BaseItemDto) =>
  groupDownloads(items.map(item => ({ item, parentItem: item.type === 'episode' ? parentItem : undefined }))).map(
    ({ head, members }) => [head.name, members.map(({ item }) => item.name).join(' ')],
  );

it('shows a series once, with its episodes in their order, also where nobody knows its own record', () => {
  const items = [film('Salt'), episode('Bonus'), episode('S2E1', 2, 1), episode('S1E10', 1, 10), episode('S1E2', 1, 2)];
  const episodes = 'S1E2 S1E10 S2E1 Bonus';
  expect(group([...items, film('Moth')])).toEqual([
    ['Moth', 'Moth'],
    ['Relay', episodes],
    ['Salt', 'Salt'],
  ]);
  expect(group(items, { id: 'relay', name: 'The Long Relay', type: 'series' })[1]).toEqual([
    'The Long Relay',
    episodes,
  ]);
});

it('shows an album once, and a single song by itself', () => {
  expect(group([song('Gulls', 'Ferry'), song('Lamps', 'Ferry'), song('Alone', 'Harbour')])).toEqual([
    ['Alone', 'Alone'],
    ['Ferry', 'Gulls Lamps'],
  ]);
});
