import { useAtom, useAtomValue } from 'jotai';
import { type FormEvent, type KeyboardEvent, useRef } from 'react';
import { leadToResults } from '../../features/search/leadToResults';
import { typedTextAtom } from '../../features/search/typedTextAtom';
import { texts } from '../../l10n';
import { locationOf } from '../../pages';
import { IconButton } from '../../ui/controls/IconButton';
import { useEngagement } from '../../ui/controls/useEngagement';
import { focusArea, focusInDirection } from '../../ui/focus';
import { usePageStack } from '../../ui/PageStack';
import { pageTitleAtom } from '../../ui/usePageTitle';
import styles from './SearchField.module.css';

interface SearchFieldProps {
  /** Whether the search page is the one that is shown. */
  isPageShown: boolean;
}

/** What is typed here is looked for on the search page, which opens with the first letter. */
export function SearchField({ isPageShown }: SearchFieldProps) {
  const pages = usePageStack();
  const field = useRef<HTMLInputElement>(null);
  const [{ text }, setTyped] = useAtom(typedTextAtom);
  const title = useAtomValue(pageTitleAtom);
  const openPage = () => {
    if (!isPageShown) pages.push(locationOf('search'));
  };
  const change = (next: string) => {
    setTyped({ text: next });
    openPage();
  };
  const search = (event: FormEvent) => {
    event.preventDefault();
    openPage();
    if (!text.trim()) return field.current?.focus();
    setTyped({ text, isFinished: true });
    leadToResults();
  };
  const clear = () => {
    setTyped({ text: '' });
    field.current?.focus();
  };
  const engagement = useEngagement({ inputMode: 'search', onKeyDown: leaveAtEnds });
  return (
    <search className={styles.place}>
      <form className={styles.search} onSubmit={search}>
        <input
          ref={field}
          type="text"
          inputMode="search"
          enterKeyHint="search"
          autoComplete="off"
          className={styles.field}
          aria-label={texts.searchEverywhere}
          placeholder={texts.searchEverywhere}
          value={text}
          data-writes-to-page={isPageShown || undefined}
          onChange={event => change(event.target.value)}
          onKeyDown={leaveAtEnds}
          {...engagement}
        />
        {!text && (
          <span className={styles.title} aria-hidden>
            {title}
          </span>
        )}
        {text ? (
          <IconButton icon="close" label={texts.clear} onClick={clear} />
        ) : (
          <IconButton icon="search" label={texts.search} type="submit" />
        )}
      </form>
    </search>
  );
}

/** The arrow keys move in the text, and past its ends to what stands beside it. */
function leaveAtEnds(event: KeyboardEvent<HTMLInputElement>): void {
  const { selectionStart, selectionEnd, value } = event.currentTarget;
  if (selectionStart !== selectionEnd) return;
  const hasLeft =
    (event.key === 'ArrowRight' && selectionEnd === value.length && focusInDirection('right')) ||
    (event.key === 'ArrowLeft' && selectionStart === 0 && (focusInDirection('left') || focusArea('drawer')));
  if (hasLeft) event.preventDefault();
}
