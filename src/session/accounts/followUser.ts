import type { Atom, createStore } from 'jotai';
import { readThemeMode } from '../../common/themeMode';
import { appLogger } from '../../core/appLogger';
import { clientSettingsAtom } from '../../core/clientSettings';
import type { Preferences } from '../../core/Preferences';
import { pickLocale, showLocale, texts } from '../../l10n';
import type { Account } from '../Account';
import { returnsAtom } from '../session';
import { createSettingsShare, type SettingsShare } from './createSettingsShare';

interface Surroundings {
  store: ReturnType<typeof createStore>;
  preferences: Preferences;
  accountAtom: Atom<Account | undefined>;
}

/** Asks the server for what it knows of the signed-in user, and anew for the next one. Nobody waits for it. */
export function followUser({ store, preferences, accountAtom }: Surroundings): void {
  let user = new AbortController();
  let share: SettingsShare | undefined;
  preferences.onChange(isFromElsewhere => isFromElsewhere || share?.sendChanges().catch(logFailure));
  store.sub(returnsAtom, () => void share?.sendRest().catch(logFailure));
  store.sub(accountAtom, meetUser);
  meetUser();

  function meetUser(): void {
    user.abort();
    user = new AbortController();
    share = undefined;
    const account = store.get(accountAtom);
    if (!account) return;

    share = createSettingsShare(account.server, account.userId, preferences);
    share.fetch(user.signal).then(whileHere(takeOver)).catch(whileHere(logFailure));
  }

  /** An answer for a user who has gone is dropped. */
  function whileHere<Answer>(use: (answer: Answer) => unknown): (answer: Answer) => unknown {
    const { signal } = user;
    return answer => signal.aborted || use(answer);
  }

  /** The language follows the user from device to device. A theme that was chosen here stays. */
  async function takeOver({ locale, themeMode, themeFromSettings }: Partial<Record<string, string>>): Promise<void> {
    const theme = themeMode || themeFromSettings;
    if (theme && !preferences.read('theme')) store.set(clientSettingsAtom, { themeMode: readThemeMode(theme) });
    if (!locale || pickLocale(locale) === texts.localeName) return;
    await showLocale(pickLocale(locale));
    await preferences.store('locale', locale);
  }
}

function logFailure(error: unknown): void {
  appLogger.warning('The server told nothing of the user', error);
}
