import { createStore, Provider } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { Preferences, preferencesAtom } from '../core/Preferences';
import { LOCALES, Localized, localeLanguageName, showLocale, texts } from '../l10n';
import { useLocale } from './useLocale';

it('speaks the chosen language at once, and at the next start', async () => {
  onTestFinished(() => showLocale('en'));
  const storePreference = vi.fn(async () => {});
  const store = createStore();
  store.set(preferencesAtom, await Preferences.load({ loadPreferences: async () => ({}), storePreference }));
  const screen = await render(
    <Provider store={store}>
      <Localized>
        <Languages />
      </Localized>
    </Provider>,
  );

  await screen.getByRole('radio', { name: 'русский' }).click();
  await expect.element(screen.getByRole('group', { name: 'Язык' })).toBeVisible();
  await expect.element(screen.getByRole('radio', { name: 'русский' })).toBeChecked();
  await expect.poll(() => storePreference).toHaveBeenCalledWith('locale', 'ru');
});

function Languages() {
  const [locale, setLocale] = useLocale();
  return (
    <fieldset aria-label={texts.language}>
      {LOCALES.map(it => (
        <label key={it}>
          <input type="radio" checked={it === locale} onChange={() => setLocale(it)} />
          {localeLanguageName(it)}
        </label>
      ))}
    </fieldset>
  );
}
