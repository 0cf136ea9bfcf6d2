import { expect, it } from 'vitest';
import type { BaseItemDto, BaseItemPerson } from '../models';
import { findItemImage } from './findItemImage';

const all = {
  id: 'it',
  imageTags: { Primary: 'p', Thumb: 't', Banner: 'b', Logo: 'l' },
  backdropImageTags: ['d1', 'd2'],
};
const parents = {
  id: 'it',
  imageTags: {},
  backdropImageTags: [],
  seriesId: 'series',
  seriesPrimaryImageTag: 'sp',
  seriesThumbImageTag: 'st',
  parentLogoItemId: 'pl',
  parentLogoImageTag: 'l',
  parentBackdropItemId: 'pb',
  parentBackdropImageTags: ['d'],
  parentThumbItemId: 'pt',
  parentThumbImageTag: 't',
} as const;
const { seriesPrimaryImageTag: _, ...withoutSeriesPoster } = parents;
const { seriesThumbImageTag: __, ...withoutSeriesThumb } = parents;

it.each<[string, BaseItemDto | BaseItemPerson, Parameters<typeof findItemImage>[2], string | undefined]>([
  ['its own of each kind', all, 'primary', 'it/primary p'],
  ['', all, 'thumb', 'it/thumb t'],
  ['', all, 'banner', 'it/banner b'],
  ['', all, 'logo', 'it/logo l'],
  ['', all, 'backdrop', 'it/backdrop d1'],
  ["its parents'", parents, 'logo', 'pl/logo l'],
  ['', parents, 'backdrop', 'pb/backdrop d'],
  ['', parents, 'thumb', 'series/thumb st'],
  ['', withoutSeriesThumb, 'thumb', 'pt/thumb t'],
  ['', parents, 'primary', 'series/primary sp'],
  ['', withoutSeriesPoster, 'primary', 'series/thumb st'],
  ['the backdrop for a missing thumb', { ...all, imageTags: { Primary: 'p' } }, 'thumb', 'it/backdrop d1'],
  [
    'no empty poster of an episode',
    { ...parents, type: 'episode', childCount: 0, imageTags: { Primary: 'p' } },
    'primary',
    'series/primary sp',
  ],
  [
    "a song's album",
    { id: 'it', imageTags: {}, albumId: 'album', albumPrimaryImageTag: 'a' },
    'primary',
    'album/primary a',
  ],
  ['the poster for a missing banner', { id: 'it', imageTags: { Primary: 'p' } }, 'banner', 'it/primary p'],
  ['nothing in place of a logo', { id: 'it', imageTags: { Primary: 'p' } }, 'logo', undefined],
  ['nothing where the server has none', { id: 'it', imageTags: {}, backdropImageTags: [] }, 'primary', undefined],
  ['a person', { id: 'it', primaryImageTag: 'p', type: 'actor' }, 'primary', 'it/primary p'],
  ['nothing of a person without a picture', { id: 'it', type: 'actor' }, 'primary', undefined],
  ['what is known by its id only', { id: 'a/b' }, 'primary', 'a%2Fb/primary '],
  ['nothing without an id', { name: 'Nobody' }, 'primary', undefined],
])('chooses %s', (_, item, wanted, expected) => {
  const url = findItemImage('http://server/base/', item, wanted)?.url;
  const [, image, tag] = /^http:\/\/server\/base\/Items\/(.*?)\/Images\/(\w+)/.exec(url ?? '') ?? [];
  const query = url && new URL(url).searchParams;
  expect(url && `${image}/${tag} ${(query as URLSearchParams).get('tag') ?? ''}`).toBe(expected);
});

it('blurs the picture that it has chosen, and never a logo', () => {
  const imageBlurHashes = { primary: { p: 'own', sp: 'series' }, logo: { l: 'logo' } };
  expect(findItemImage('http://a', { ...all, imageBlurHashes }, 'primary')?.blurHash).toBe('own');
  expect(findItemImage('http://a', { ...parents, imageBlurHashes }, 'primary')?.blurHash).toBe('series');
  expect(findItemImage('http://a', { ...all, imageBlurHashes }, 'logo')?.blurHash).toBeUndefined();
});
