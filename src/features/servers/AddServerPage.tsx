import { useAtomValue } from 'jotai';
import { useRef } from 'react';
import { appLogger } from '../../core/appLogger';
import { describeFailure } from '../../core/describeFailure';
import { texts } from '../../l10n';
import { locationOf } from '../../pages';
import { addServer, savedServersAtom } from '../../session/accounts';
import { ConnectTrouble, connectTo } from '../../session/connect';
import { buildCandidateAddresses } from '../../session/connect/buildCandidateAddresses';
import { Button } from '../../ui/controls/Button';
import { TextField } from '../../ui/controls/TextField';
import { usePageStack } from '../../ui/PageStack';
import { type FormTrouble, useForm } from '../../ui/useForm';
import { MissingParts } from '../machineParts';
import { Chip } from './Chip';
import styles from './forms.module.css';
import { ServerPage } from './ServerPage';
import { useServerSearch } from './useServerSearch';

/** The first page of a new user. */
export function AddServerPage() {
  const pages = usePageStack();
  const isFirst = useAtomValue(savedServersAtom).length === 0;
  const { servers, isSearching } = useServerSearch();
  const field = useRef<HTMLInputElement>(null);
  const addButton = useRef<HTMLButtonElement>(null);

  const { form, isBusy, errorAt } = useForm(async (values, signal) => {
    const trouble = await add(String(values.get('server')), signal);
    // The first one is there to sign in at. Of several, the user chooses.
    if (!trouble && !signal.aborted) pages.go(isFirst ? '/' : locationOf('serverSelect'));
    return trouble;
  });
  const choose = (address: string) => {
    field.current!.value = address;
    form.onInput();
    addButton.current!.focus();
  };
  return (
    <ServerPage
      title={texts.addServerLabel}
      height={310}
      about={isFirst ? texts.yourMediaFromYourOwnServer : undefined}
    >
      <form className={styles.form} {...form}>
        <TextField
          ref={field}
          name="server"
          inputMode="url" // as a type, a browser calls an address wrong that is completed here
          label={texts.jellyfinServerAddress}
          error={errorAt('server')}
          placeholder="http://"
          enterKeyHint="done"
          autoCapitalize="none"
          spellCheck={false}
          autoComplete="url"
        />
        {(isSearching || servers.length > 0) && (
          <div className={styles.chips} role="status">
            {servers.length === 0 && texts.lookingForServers}
            {servers.map(({ id, name, address }) => (
              <Chip key={id} icon="dns" title={address} onClick={() => choose(address)}>
                {name}
              </Chip>
            ))}
          </div>
        )}
        <Button ref={addButton} type="submit" kind="filled" isWide isBusy={isBusy}>
          {texts.addServerLabel}
        </Button>
        {!isFirst && (
          <div className={styles.others}>
            <Button kind="text" onClick={() => pages.push(locationOf('serverSelect'))}>
              {texts.changeServer}
            </Button>
          </div>
        )}
      </form>
      <div className={styles.notes}>
        <MissingParts />
      </div>
    </ServerPage>
  );
}

/** Tells what is wrong with the address. Only a server that can be used is saved. */
async function add(address: string, signal: AbortSignal): Promise<FormTrouble | undefined> {
  const field = 'server';
  if (!address.trim()) return { field, text: () => texts.thisFieldIsRequired };
  if (buildCandidateAddresses(address).length === 0) return { field, text: () => texts.invalidServerAddress };
  try {
    const server = await connectTo(address, signal);
    await addServer(server);
  } catch (error) {
    if (signal.aborted) return undefined;
    appLogger.warning('No server was added', error);
    return { field, text: () => (error instanceof ConnectTrouble ? error.text : describeFailure(error)) };
  }
}
