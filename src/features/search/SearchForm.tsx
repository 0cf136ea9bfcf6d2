import { useAtom, useAtomValue } from 'jotai';
import type { FormEvent } from 'react';
import { clientInfoAtom } from '../../core/ClientInfo';
import { texts } from '../../l10n';
import { TextField } from '../../ui/controls/TextField';
import { SEARCH_FIELD } from './focusSearchField';
import { leadToResults } from './leadToResults';
import { typedTextAtom } from './typedTextAtom';

/** The page's own field, where no search bar floats over it. With a remote control only a finished text is looked for. */
export function SearchForm({ className }: { className?: string }) {
  const [{ text, waitsForEnter: isUnfinished }, setTyped] = useAtom(typedTextAtom);
  const waitsForEnter = useAtomValue(clientInfoAtom)?.isTv;

  const finish = () => setTyped({ text, isFinished: true });
  const search = (event: FormEvent) => {
    event.preventDefault();
    finish();
    leadToResults();
  };
  return (
    <search className={className}>
      <form onSubmit={search}>
        <TextField
          data-key={SEARCH_FIELD}
          icon="search"
          label={texts.searchEverywhere}
          placeholder={texts.searchEverywhere}
          inputMode="search"
          enterKeyHint="search"
          autoComplete="off"
          value={text}
          onBlur={isUnfinished ? finish : undefined} // by an arrow key, for one
          onChange={event => setTyped({ text: event.target.value, waitsForEnter })}
        />
      </form>
    </search>
  );
}
