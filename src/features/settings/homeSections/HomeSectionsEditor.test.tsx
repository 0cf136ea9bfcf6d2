/*
 * Drives the home sections editor in a real browser and checks what it stores. Before each test,
 * fresh preferences are loaded, only Overlays is rendered, and the editor is then opened into it.
 * The tests act through buttons, checkboxes and keys, and read the result back from the
 * preferences.
 */
import { Provider } from 'jotai';
import { beforeEach, expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { followPreferences } from '../../../core/clientSettings';
import { store } from '../../../core/host';
import { Preferences, preferencesAtom } from '../../../core/Preferences';
import { Overlays } from '../../../ui/controls/Overlays';
import { startFocus } from '../../../ui/focus';
import '../../../ui/theme/base.css';
import '../../../ui/theme/tokens.css';
import { readHomeSections } from '../../home';
import { openHomeSectionsEditor } from './openHomeSectionsEditor';

let preferences: Preferences;

startFocus();
beforeEach(async () => {
  preferences = await Preferences.load({ loadPreferences: async () => ({}), storePreference: async () => {} });
  store.set(preferencesAtom, preferences);
  followPreferences(store, preferences, { isTv: false, isXrHeadset: false });
  await render(
    <Provider store={store}>
      <Overlays />
    </Provider>,
  );
  openHomeSectionsEditor();
});

const rowOf = (name: string) => page.getByRole('listitem').filter({ hasText: name });
/**
 * Turns the stored order into short words: an enabled section gives its key, a hidden one the key
 * with "no " before it, such as "no genres".
 */
const listStored = () =>
  readHomeSections(preferences.read('homeSectionsOrder')).map(({ key, enabled }) => (enabled ? key : `no ${key}`));

it('moves a section as far as it goes by the same key, and never past the one that stays first', async () => {
  const up = rowOf('Next Up').getByRole('button', { name: 'Move up' });
  // Focused once and then used by key alone, so the later presses work only if the focus travels
  // with the moving row.
  (await up.findElement()).focus();
  await userEvent.keyboard('{Enter}');
  await expect.poll(listStored).toEqual(expect.arrayContaining(['upnext', 'resumeaudio', 'genres']));
  expect(listStored().indexOf('upnext')).toBe(3);
  // From index 3, two presses reach index 1. The other two must change nothing, because the
  // featured section keeps index 0.
  await userEvent.keyboard('{Enter}{Enter}{Enter}{Enter}');
  await expect.poll(() => listStored().slice(0, 3)).toEqual(['featuredItem', 'upnext', 'librarytiles']);
  await expect.element(up).toHaveFocus();
  await expect.element(rowOf('Featured').getByRole('button').first()).toBeDisabled();

  // Closes the editor, so that the next test doesn't begin with a dialog left open.
  await page.getByRole('button', { name: 'Close' }).click();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
});

it('hides what may be hidden, and brings the usual page back only after a question', async () => {
  const libraries = page.getByRole('checkbox', { name: 'Libraries' });
  // This section can't be hidden: the click must leave it checked, and it is stored without "no ".
  ((await libraries.findElement()) as HTMLElement).click();
  await expect.element(libraries).toBeChecked();
  await page.getByRole('checkbox', { name: 'Genres' }).click();
  await expect.poll(listStored).toContain('no genres');
  expect(listStored()).toContain('librarytiles');

  await page.getByRole('button', { name: 'Reset' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  // Looks for the question's text, not for a dialog, since the editor itself is still open behind
  // it.
  await expect.element(page.getByText('Are you sure')).not.toBeInTheDocument();
  await expect.element(page.getByRole('checkbox', { name: 'Genres' })).not.toBeChecked();
  await page.getByRole('button', { name: 'Reset' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  // Resetting removes the stored value and doesn't write the usual order in its place.
  expect(preferences.read('homeSectionsOrder')).toBeUndefined();
});
