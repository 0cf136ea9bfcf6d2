import { expect, it, onTestFinished, vi } from 'vitest';
import { showLocale } from '../../l10n';
import type { MenuAction } from '../../ui/controls/MenuAction';
import type { PageStack } from '../../ui/PageStack';
import { listItemActions, playedAction } from './listItemActions';

it('calls a film seen, a song heard and a book read', async () => {
  vi.stubGlobal('document', { documentElement: {} }); // which bears the language too
  onTestFinished(() => showLocale('en'));
  await showLocale('de');
  const kinds = ['series', 'musicAlbum', 'book'] as const;
  const texts = kinds.map(type => playedAction({ type }, { played: false }).text());
  expect(texts).toEqual(['Als gesehen markieren', 'Als gehört markieren', 'Als gelesen markieren']);
});

it('leads to the pages that an item belongs to, but for the one that is open', () => {
  const song = { id: 'song', type: 'audio', albumId: 'album', artistItems: [{ id: 'artist' }] } as const;
  const pages = { isAt: (place: string) => place.includes('album') } as PageStack;
  const actions = listItemActions(song, { userData: {}, pages }).filter(entry => entry !== 'line');
  const places = actions.filter(({ text }) => text().startsWith('Go to'));
  expect(places.map(({ text, isAvailable }) => [text(), isAvailable?.()])).toEqual([
    ['Go to album', false],
    ['Go to artist', true],
  ]);
});

it.each([
  ['a sampler’s song', 'audio', 'Go to artist', 'singer'],
  ['the sampler itself', 'musicAlbum', 'Go to artist', 'various'],
  ['a photo', 'photo', 'Go to album', 'library/album'],
] as const)('leads from %s to where it belongs', (_, type, action, place) => {
  const people = { albumArtists: [{ id: 'various' }], artistItems: [{ id: 'singer' }] };
  const item = { id: 'it', type, albumId: 'album', ...people };
  const navigateToRoute = vi.fn();
  const pages = { navigateToRoute, isAt: () => false } as unknown as PageStack;
  const actions = listItemActions(item, { userData: {}, pages }).filter(entry => entry !== 'line');
  void (actions.find(({ text }) => text() === action) as MenuAction).run();
  expect(navigateToRoute).toHaveBeenCalledWith(expect.stringContaining(place));
});
