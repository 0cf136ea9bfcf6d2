import { useAtom, useAtomValue } from 'jotai';
import { type FormEvent, useState } from 'react';
import { clientInfoAtom } from '../../core/ClientInfo';
import { texts } from '../../l10n';
import { TextField } from '../../ui/controls/TextField';
import { leadToResults } from './leadToResults';
import { typedTextAtom } from './typedTextAtom';

/** The page's own field, where no search bar floats over it. With a remote control only a finished text is looked for. */
export function SearchForm({ className }: { className?: string }) {
  const [typed, setTyped] = useAtom(typedTextAtom);
  const [unfinished, setUnfinished] = useState<string>();
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const text = unfinished ?? typed.text;

  const change = (next: string) => (isTv ? setUnfinished(next) : setTyped({ text: next }));
  const search = (event: FormEvent) => {
    event.preventDefault();
    setUnfinished(undefined);
    setTyped({ text, isFinished: true });
    leadToResults();
  };
  return (
    <search className={className}>
      <form onSubmit={search}>
        <TextField
          label={texts.searchEverywhere}
          inputMode="search"
          enterKeyHint="search"
          autoComplete="off"
          value={text}
          onChange={event => change(event.target.value)}
        />
      </form>
    </search>
  );
}
