import { createStore } from 'jotai';
import { expect, it } from 'vitest';
import { pageBackdropAtom } from '../ui/pageBackdropAtom';
import { createPageStack, pageEntriesAtom } from './createPageStack';
import type { Session } from './guards';
import { locationOf } from './locationOf';
import { readLocation } from './readLocation';

const SIGNED_IN: Session = {
  hasServers: true,
  hasCurrentServer: true,
  isSignedIn: true,
  mustSignInForDownloads: false,
};

it.each([
  [
    locationOf('item', { itemId: 'a b/c', pushToStack: false, autoplay: true }),
    '/item/a%20b%2Fc?push-to-stack=false&autoplay=true',
  ],
  [locationOf('home', { transparent: true, pushToStack: true }), '/?transparent=true'],
  [locationOf('season', { parentId: '9', seasonNumber: 2, seasonId: '77' }), '/series/9/season/2?season-id=77'],
  [locationOf('genre', { itemId: '5', types: ['movie', 'series'] }), '/genres/5?types=movie&types=series'],
  [locationOf('search', { query: 'ö & ü' }), '/search?q=%C3%B6+%26+%C3%BC'],
  [locationOf('discoverCategory', { mediaType: 'show', category: 'popular' }), '/discover/show/popular'],
])('writes and reads %s', (location, expected) => {
  expect(location).toBe(expected);
  const { name, values } = readLocation(location);
  expect(locationOf(name, values as never)).toBe(location);
});

it.each([
  ['nobody has a server yet', { hasServers: false }, '/item/1', '/server/add'],
  ['no server is chosen', { hasCurrentServer: false }, '/', '/server/select'],
  ['nobody is signed in', { isSignedIn: false }, '/', '/server/login'],
  ['a link that fails must wait for the sign-in', { isSignedIn: false }, '/nowhere', '/server/login'],
  ['the app has not been introduced', { isNewcomer: true }, '/search?q=x', '/onboarding'],
  ['a link waits for the start', {}, '/splashscreen', '/'],
  ['an item is missing', {}, '/item/', '/?transparent=true'],
  ['downloads are free to see', { isSignedIn: false }, '/downloads', '/downloads'],
  ['downloads are not', { isSignedIn: false, mustSignInForDownloads: true }, '/downloads', '/server/login'],
  ['the server’s devices are for administrators', {}, '/settings/devices', '/settings'],
  ['an administrator opens them', { isAdministrator: true }, '/settings/devices', '/settings/devices'],
  ['no download is chosen', {}, '/downloads/details', '/downloads'],
])('leads elsewhere when %s', (_, session, wanted, expected) => {
  const { pages, locations } = openStack({ ...SIGNED_IN, ...session });
  pages.go(wanted);
  expect(locations().at(-1)).toBe(expected);
});

it('keeps what is open, and always has the home page below', () => {
  const { pages, locations, ids } = openStack();
  pages.go('/library/films');
  const [home, library] = ids();
  pages.push('/item/1');
  pages.push('/item/1?transparent=true'); // the page is there already
  expect(locations()).toEqual(['/', '/library/films', '/item/1?transparent=true']);
  expect(pages.back()).toBe(true);
  expect(ids()).toEqual([home, library]);
  pages.go('/?transparent=true');
  expect(ids()).toEqual([home]);
  expect(pages.back()).toBe(false);
});

it('opens a film anew that is to play, and never again by itself', () => {
  const { pages, locations, ids } = openStack();
  pages.go('/item/1');
  for (let times = 0; times < 2; times++) {
    const [, before] = ids();
    pages.push('/item/1?autoplay=true');
    expect(ids()).toHaveLength(2);
    expect(ids()[1]).not.toBe(before);
  }
  expect(locations()).toEqual(['/', '/item/1']);
});

it('follows links: home replaces all pages, others open on top, and some take the picture away', () => {
  const { pages, locations, store } = openStack();
  pages.go('/');
  store.set(pageBackdropAtom, 'LEHV6nWB2yk8');
  pages.navigateToRoute('/item/1?transparent=false');
  expect(store.get(pageBackdropAtom)).toBe('LEHV6nWB2yk8');
  pages.navigateToRoute('/library/2');
  expect(store.get(pageBackdropAtom)).toBeUndefined();
  expect(locations()).toEqual(['/', '/item/1?transparent=false', '/library/2?transparent=true']);
  expect(['/', '/item/1', '/library/2'].filter(pages.isAt)).toEqual(['/library/2']);
  pages.navigateToRoute('/');
  expect(locations()).toEqual(['/?transparent=true']);
});

it.each([
  [true, '/'],
  [false, '/server/select'],
])('leads back from a page for servers that stands alone only who is signed in: %s', (isSignedIn, expected) => {
  const { pages, locations } = openStack({ ...SIGNED_IN, isSignedIn });
  pages.go('/server/select');
  expect(pages.back()).toBe(isSignedIn);
  expect(locations()).toEqual([expected]);
  expect(pages.back()).toBe(false);
});

it('takes the pages along of a session that has ended', () => {
  const session = { ...SIGNED_IN };
  const { pages, locations } = openStack(session);
  pages.go('/library/1');
  pages.push('/item/1');
  session.isSignedIn = false;
  pages.push('/item/2');
  expect(locations()).toEqual(['/server/login']);
});

function openStack(session = SIGNED_IN) {
  const store = createStore();
  const pages = createPageStack(store, () => session);
  const entries = () => store.get(pageEntriesAtom);
  return { store, pages, locations: () => entries().map(it => it.location), ids: () => entries().map(it => it.id) };
}
