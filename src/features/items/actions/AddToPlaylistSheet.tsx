import { useId, useRef, useState } from 'react';
import { ask } from '../../../api/ask';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { describeFailure } from '../../../core/describeFailure';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import type { Account } from '../../../session/Account';
import { tellNews } from '../../../session/events';
import { Answers } from '../../../ui/controls/Answers';
import { Notice } from '../../../ui/controls/Notice';
import { Select } from '../../../ui/controls/Select';
import { Sheet } from '../../../ui/controls/Sheet';
import { showMessage } from '../../../ui/controls/showMessage';
import { TextField } from '../../../ui/controls/TextField';
import styles from './dialogs.module.css';

const NEW_PLAYLIST = '';
const SHOW_FAILURE_MS = 10_000;

interface AddToPlaylistSheetProps {
  item: BaseItemDto;
  account: Account;
  onClose(): void;
}

export function AddToPlaylistSheet({ item, account, onClose }: AddToPlaylistSheetProps) {
  const { server, userId } = account;
  const [playlists] = useState(() => new LoadedValue(signal => askPlaylists(account, signal)));
  const { value = [], status } = useLoaded(playlists);
  const formId = useId();
  const nameField = useRef<HTMLInputElement>(null);
  const [playlistId, setPlaylistId] = useState(NEW_PLAYLIST);
  const [name, setName] = useState('');
  const [wrong, setWrong] = useState<string>();
  const [failure, setFailure] = useState<string>();

  const add = async (close: () => void) => {
    const title = name.trim();
    const mistake = playlistId ? undefined : findMistake(title);
    setWrong(mistake);
    setFailure(undefined);
    if (mistake) return nameField.current!.focus();
    const ids = [item.id ?? ''];
    try {
      if (playlistId) await ask(server, operations.addToPlaylist, { playlistId, ids, userId });
      else await ask(server, operations.createPlaylist, { body: { name: title, ids, userId } });
      tellNews({ itemsUpdated: [playlistId] });
      close();
      const playlist = value.find(each => each.value === playlistId)?.text ?? title;
      showMessage(texts.addedToPlaylist(playlist), { kind: 'success' });
    } catch (error) {
      setFailure(describeFailure(error, playlistId ? texts.couldNotAddToPlaylist : texts.couldNotCreatePlaylist));
    }
  };
  return (
    <Sheet
      title={texts.addToPlaylistTitle}
      onClose={onClose}
      footer={close => (
        <Answers onCancel={close} type="submit" form={formId} onClick={() => add(close)}>
          {texts.addToPlaylist}
        </Answers>
      )}
    >
      {/* Enter in the field presses the button. */}
      <form id={formId} className={styles.form} noValidate onSubmit={event => event.preventDefault()}>
        {failure && (
          <Notice kind="error" durationMs={SHOW_FAILURE_MS} isDismissible onDismissed={() => setFailure(undefined)}>
            {failure}
          </Notice>
        )}
        <p className={styles.explanation}>{texts.playlistExplanation}</p>
        {status === 'failed' && (
          <Notice kind="warning" onRetry={playlists.reload}>
            {texts.couldNotLoadItemsTryAgain}
          </Notice>
        )}
        <Select
          label={texts.playlist}
          placeholder={texts.selectPlaylist}
          value={playlistId}
          onChange={id => {
            setPlaylistId(id);
            setWrong(undefined);
          }}
          options={[{ value: NEW_PLAYLIST, text: texts.createPlaylistChoice }, ...value]}
        />
        <TextField
          ref={nameField}
          label={texts.nameLabel}
          placeholder={texts.newPlaylistName}
          value={name}
          error={wrong}
          onChange={event => {
            setName(event.target.value);
            setWrong(undefined);
          }}
        />
      </form>
    </Sheet>
  );
}

function findMistake(name: string): string | undefined {
  if (!name) return texts.playlistNeeded;
  if (name.length < 2) return texts.nameTooShort;
  return name.length > 200 ? texts.playlistNameTooLong : undefined;
}

async function askPlaylists({ server, userId }: Account, signal: AbortSignal) {
  const answer = await ask(
    server,
    operations.getItems,
    {
      userId,
      includeItemTypes: ['playlist'],
      fields: ['canDownload', 'canDelete'],
      sortBy: ['sortName'],
      recursive: true,
      enableTotalRecordCount: false,
    },
    signal,
  );
  return (answer?.items ?? []).map(({ id = '', name = '' }) => ({ value: id, text: name }));
}
