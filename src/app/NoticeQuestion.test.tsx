import { createStore, Provider } from 'jotai';
import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { clientSettingsAtom, followPreferences } from '../core/clientSettings';
import { isOfferingNoticesAtom } from '../core/notices';
import { Preferences, preferencesAtom } from '../core/Preferences';
import { STOPPED } from '../playback/PlaybackState';
import { playback } from '../playback/playback';
import { FocusArea } from '../ui/focus/FocusArea';
import { startFocus } from '../ui/focus/startFocus';
import { HostNotices } from './HostNotices';

it('waits for the end of what plays, is in reach of the arrow keys, and counts silence as a no', async () => {
  startFocus();
  const store = createStore();
  const preferences = await Preferences.load({ loadPreferences: async () => ({}), storePreference: async () => {} });
  store.set(preferencesAtom, preferences);
  followPreferences(store, preferences, { isTv: false, isXrHeadset: false });
  store.set(playback.stateAtom, { ...STOPPED, status: 'Playing' });
  store.set(isOfferingNoticesAtom, true);
  await render(
    <Provider store={store}>
      <FocusArea name="page" down="miniPlayer notices">
        <button type="button">Low Tide</button>
      </FocusArea>
      <HostNotices />
    </Provider>,
  );
  const readChoice = () => store.get(clientSettingsAtom).systemNotices;
  await userEvent.keyboard('{ArrowDown}{ArrowDown}');
  await expect.element(page.getByRole('button', { name: 'Low Tide' })).toHaveFocus();
  expect(readChoice()).toBe(undefined);

  store.set(playback.stateAtom, STOPPED);
  await expect.poll(readChoice).toBe(false);
  await userEvent.keyboard('{ArrowDown}{ArrowRight}{Enter}');
  await expect.poll(readChoice).toBe(true);
  await expect.element(page.getByRole('button', { name: 'Yes' })).not.toBeInTheDocument();
});
