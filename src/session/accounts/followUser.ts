import type { Atom, createStore } from 'jotai';
import { ask } from '../../api/ask';
import type { ApiClient } from '../../api/http/createApiClient';
import { isRefused } from '../../api/http/isRefused';
import { statusOf } from '../../api/http/statusOf';
import type { OutboundWebSocketMessage, UserDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { readThemeMode } from '../../common/themeMode';
import { appLogger } from '../../core/appLogger';
import type { Preferences } from '../../core/Preferences';
import { pickLocale, showLocale, texts } from '../../l10n';
import { isKeptOutAtom } from '../../ui/cards/isServerAwayAtom';
import type { Account } from '../Account';
import { currentUserAtom, refusalsAtom, returnsAtom, wasLanguageChosenAtom } from '../session';
import { readPolicy } from './cachedRecords';
import { createSettingsShare, type SettingsShare } from './createSettingsShare';

/** A child's hours may begin while the window is open. */
const KNOCK_AGAIN_MS = 60_000;
/** The name of whose language and theme this device has. At each server they have another id. */
const OWNER = 'settingsOwner';

interface Surroundings {
  store: ReturnType<typeof createStore>;
  preferences: Preferences;
  accountAtom: Atom<Account | undefined>;
  isSharedDeviceAtom: Atom<boolean>;
  renewUser(user: UserDto): Promise<void>;
  onServerMessage(hear: (message: OutboundWebSocketMessage) => void): void;
  /** Some titles may have come or gone with them. */
  onNewRights(): void;
}

/** Asks the server for what it knows of the signed-in user, and anew for the next one. Nobody waits for it. */
export function followUser(surroundings: Surroundings): void {
  const { store, preferences, accountAtom, isSharedDeviceAtom, renewUser, onServerMessage, onNewRights } = surroundings;
  let user = new AbortController();
  /** Another user has another one. */
  let server: ApiClient | undefined;
  let share: SettingsShare | undefined;
  let isAsking = false;
  let knock: ReturnType<typeof setTimeout>;
  preferences.onChange(isFromElsewhere => isFromElsewhere || sendChanges());
  store.sub(wasLanguageChosenAtom, sendChanges); // who was here has gone back, and it is theirs
  store.sub(returnsAtom, () => {
    share?.sendRest().catch(logFailure);
    askForRights();
  });
  store.sub(refusalsAtom, () => isAsking || store.get(isKeptOutAtom) || askForRights());
  window.addEventListener('focus', askForRights); // who comes back may have changed them in another app
  onServerMessage(message => {
    if (message.is === 'UserUpdated' && message.value.data) renew(message.value.data).catch(logFailure);
  });
  store.sub(accountAtom, meetUser);
  meetUser();

  function meetUser(): void {
    const account = store.get(accountAtom);
    server = account?.server;
    user.abort();
    user = new AbortController();
    share = undefined;
    store.set(isKeptOutAtom, false);
    if (!account) return;

    share = createSettingsShare(account.server, account.userId, preferences);
    if (store.get(wasLanguageChosenAtom)) share.sendChanges(['locale']).catch(logFailure);
    const { take } = share;
    share
      .fetch(user.signal)
      .then(whileHere(news => takeOver(news, take)))
      .catch(whileHere(noteFailure));
  }

  /** Not while somebody else may be about to sign in, whose choice it is. */
  function sendChanges(): void {
    if (!store.get(wasLanguageChosenAtom)) share?.sendChanges().catch(logFailure);
  }

  /** And for what the user wants. Servers don't tell of each change. */
  function askForRights(): void {
    clearTimeout(knock);
    if (!server) return;
    isAsking = true;
    ask(server, operations.getCurrentUser, {}, user.signal)
      .then(whileHere(answer => answer && letIn(answer)))
      .catch(whileHere(noteFailure))
      .finally(() => {
        isAsking = false;
      });
  }

  async function letIn(user: UserDto): Promise<void> {
    const wasKeptOut = store.get(isKeptOutAtom);
    store.set(isKeptOutAtom, false);
    await renew(user);
    if (wasKeptOut) onNewRights();
  }

  function noteFailure(error: unknown): void {
    if (server && isRefused(server, error) && statusOf(error) === 403) {
      store.set(isKeptOutAtom, true);
      clearTimeout(knock);
      knock = setTimeout(askForRights, KNOCK_AGAIN_MS);
    }
    logFailure(error);
  }

  async function renew(user: UserDto): Promise<void> {
    const readRights = () => JSON.stringify(readPolicy(preferences, user.id ?? ''));
    const earlier = readRights();
    await renewUser(user);
    if (user.id === store.get(accountAtom)?.userId && readRights() !== earlier) onNewRights();
  }

  /** An answer for a user who has gone is dropped. */
  function whileHere<Answer>(use: (answer: Answer) => unknown): (answer: Answer) => unknown {
    const { signal } = user;
    return answer => signal.aborted || use(answer);
  }

  /**
   * The language follows the user from device to device, and a theme that was chosen here stays. Only where another person
   * was here before, both are those of the new one.
   */
  async function takeOver(news: Partial<Record<string, string>>, take: SettingsShare['take']): Promise<void> {
    const [owner, name] = [preferences.read(OWNER), store.get(currentUserAtom)?.name];
    const isAnother = owner !== undefined && owner !== name && store.get(isSharedDeviceAtom);
    const theme = news.themeMode || news.themeFromSettings;
    if (isAnother ? 'themeMode' in news : theme && !preferences.read('theme'))
      await take('themeMode', theme && readThemeMode(theme));
    const locale = news.locale || (isAnother && 'locale' in news && navigator.language);
    if (locale && pickLocale(locale) !== texts.localeName) {
      await showLocale(pickLocale(locale));
      await take('locale', locale);
    }
    if (owner !== name) await preferences.store(OWNER, name);
  }
}

function logFailure(error: unknown): void {
  appLogger.warning('The server told nothing of the user', error);
}
