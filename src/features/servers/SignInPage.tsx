import { useAtomValue } from 'jotai';
import { type KeyboardEvent, useRef } from 'react';
import { ask } from '../../api/ask';
import type { ApiClient } from '../../api/http/createApiClient';
import { operations } from '../../api/jellyfin/operations';
import { appLogger } from '../../core/appLogger';
import { type Preferences, preferencesAtom } from '../../core/Preferences';
import { texts } from '../../l10n';
import { locationOf } from '../../pages';
import type { SavedUser } from '../../platform/Accounts';
import { mediaServerAtom, savedUsersAtom, selectUser, storeSignIn } from '../../session/accounts';
import { savedServerAtom } from '../../session/savedServerAtom';
import { currentUserAtom, endedUserAtom } from '../../session/session';
import { Button } from '../../ui/controls/Button';
import { Checkbox } from '../../ui/controls/Checkbox';
import { TextField } from '../../ui/controls/TextField';
import { usePageStack } from '../../ui/PageStack';
import { type FormTrouble, useForm } from '../../ui/useForm';
import { Chip } from './Chip';
import { describeSignInFailure } from './describeSignInFailure';
import styles from './forms.module.css';
import { ServerPage } from './ServerPage';
import { useAnswer } from './useAnswer';

/** The name of the last user who wanted to be remembered, as it was typed. */
const REMEMBERED_NAME = 'rememberedUserKey';

export function SignInPage() {
  const pages = usePageStack();
  const server = useAtomValue(mediaServerAtom);
  const { serverName = '', version = '0.0.0' } = useAtomValue(savedServerAtom) ?? {};
  const users = useAtomValue(savedUsersAtom);
  const currentUser = useAtomValue(currentUserAtom);
  const endedName = useAtomValue(endedUserAtom);
  const preferences = useAtomValue(preferencesAtom);
  const lastName = preferences.read(REMEMBERED_NAME);
  const isRememberedHere = users.some(({ name }) => name === lastName); // that one is at hand
  const firstName = endedName ?? (isRememberedHere ? undefined : lastName);
  const hasQuickConnect = useAnswer(operations.isQuickConnectEnabled) ?? false;
  const disclaimer = useAnswer(operations.getBranding)?.loginDisclaimer;
  const nameField = useRef<HTMLInputElement>(null);
  const passwordField = useRef<HTMLInputElement>(null);

  const { form, isBusy, errorAt } = useForm(async (values, signal) => {
    const trouble = await signIn(server!, values, signal);
    if (trouble || signal.aborted) return trouble;
    await rememberName(preferences, values);
    pages.go('/');
  });
  /** A child shall not become the administrator by a press. */
  const goOnAs = async ({ id, name = '', hasPassword }: SavedUser) => {
    if (hasPassword === false || id === currentUser?.id) {
      await selectUser(id);
      return pages.go('/');
    }
    nameField.current!.value = name;
    form.onInput();
    passwordField.current!.focus();
  };
  return (
    <ServerPage title={texts.login} height={530} about={`${serverName} - v${version}`}>
      {endedName !== undefined && <p className={styles.ended}>{texts.signInEnded}</p>}
      <form className={styles.form} {...form}>
        {users.length > 0 && (
          <div className={styles.users}>
            {users.map(user => (
              <Chip key={user.id} icon="person" onClick={() => goOnAs(user)}>
                {user.name}
              </Chip>
            ))}
          </div>
        )}
        <TextField
          ref={nameField}
          name="username"
          label={texts.username}
          error={errorAt('username')}
          defaultValue={String(firstName ?? '')}
          autoComplete="username"
          autoCapitalize="none"
          spellCheck={false}
          enterKeyHint="next"
          onKeyDown={goOnToPassword}
        />
        <TextField
          ref={passwordField}
          name="password"
          type="password"
          label={texts.password}
          error={errorAt('password')}
          data-first={firstName ? '' : undefined}
          autoComplete="current-password"
          enterKeyHint="go"
        />
        <Checkbox name="rememberMe" label={texts.rememberMe} defaultChecked className={styles.remember} />
        <Button type="submit" kind="filled" isWide isBusy={isBusy}>
          {texts.login}
        </Button>
        <div className={styles.others}>
          <Button kind="text" disabled={!hasQuickConnect} onClick={() => pages.push(locationOf('quickConnect'))}>
            {texts.loginWithQuickConnect}
          </Button>
          <Button kind="text" onClick={() => pages.push(locationOf('serverSelect'))}>
            {texts.changeServer}
          </Button>
        </div>
      </form>
      {disclaimer && <p className={styles.disclaimer}>{disclaimer}</p>}
    </ServerPage>
  );
}

/** A form without its password would count as a failed attempt. */
function goOnToPassword(event: KeyboardEvent<HTMLInputElement>): void {
  const password = event.currentTarget.form!.elements.namedItem('password') as HTMLInputElement;
  if (event.key !== 'Enter' || event.defaultPrevented || event.nativeEvent.isComposing || password.value) return;
  event.preventDefault();
  password.focus();
}

async function signIn(server: ApiClient, values: FormData, signal: AbortSignal): Promise<FormTrouble | undefined> {
  const username = String(values.get('username')).trim();
  if (!username) return { field: 'username', text: () => texts.thisFieldIsRequired };
  try {
    const body = { username, pw: String(values.get('password')) };
    const answer = ask(server, operations.authenticateUserByName, { body });
    await storeSignIn(answer, { signal, hasPassword: body.pw !== '' });
  } catch (error) {
    if (signal.aborted) return undefined;
    appLogger.warning('Nobody was signed in', error);
    return { field: 'password', text: () => describeSignInFailure(error, server.address) };
  }
}

async function rememberName(preferences: Preferences, values: FormData): Promise<void> {
  const isWanted = values.has('rememberMe');
  await Promise.all([
    preferences.store('rememberMeKey', isWanted),
    preferences.store(REMEMBERED_NAME, isWanted ? String(values.get('username')) : undefined),
  ]).catch(() => {}); // the host tells of a full disk
}
