import { useEffect, useEffectEvent, useId, useRef, useState } from 'react';
import { texts } from '../../../l10n';
import { Answers } from '../../../ui/controls/Answers';
import { SidePanel } from '../../../ui/controls/SidePanel';
import { TextField } from '../../../ui/controls/TextField';
import { isLongEnough } from '../isLongEnough';
import type { OpenReader } from '../reader/OpenReader';
import { FoundList } from './FoundList';
import { useSearch } from './useSearch';

interface SearchSheetProps {
  reader: OpenReader;
  /** Searched at once. */
  words?: string;
  onClose(): void;
}

/** Finds words anywhere in the book. */
export function SearchSheet({ reader, words: first = '', onClose }: SearchSheetProps) {
  const formId = useId();
  const field = useRef<HTMLInputElement>(null);
  const [words, setWords] = useState(first);
  const [isTooShort, setTooShort] = useState(false);
  const { search, start, findMore, clear } = useSearch(reader);

  const run = async () => {
    const isEnough = isLongEnough(words);
    setTooShort(!isEnough);
    if (!isEnough) return field.current!.focus();
    await start(words);
  };
  const runFirst = useEffectEvent(run);
  useEffect(() => {
    if (first) void runFirst();
  }, [first]);

  return (
    <SidePanel
      title={texts.search}
      onClose={onClose}
      footer={close => (
        <Answers onCancel={close} type="submit" form={formId} onClick={run}>
          {texts.search}
        </Answers>
      )}
    >
      {close => (
        <>
          <form id={formId} noValidate onSubmit={event => event.preventDefault()}>
            <TextField
              ref={field}
              icon="search"
              autoComplete="off"
              label={texts.searchInBook}
              placeholder={texts.searchInBook}
              value={words}
              error={isTooShort ? texts.searchTooShort : undefined}
              onChange={({ target }) => {
                setWords(target.value);
                setTooShort(false);
                if (!target.value) clear();
              }}
            />
          </form>
          {search && (
            <FoundList
              {...search}
              reader={reader}
              onMore={findMore}
              onOpen={({ page, location }) => {
                reader.goTo({ page, location, isFound: true });
                close();
              }}
            />
          )}
        </>
      )}
    </SidePanel>
  );
}
