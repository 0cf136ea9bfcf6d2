import { type FormEvent, type KeyboardEvent, useRef, useState } from 'react';
import { texts } from '../../l10n';
import { IconButton } from '../../ui/common/controls/IconButton';
import { focusArea, focusInDirection } from '../../ui/common/focus';
import { usePageStack } from '../../ui/common/PageStack';
import { locationOf } from '../pages';
import styles from './SearchField.module.css';

/** Takes what the user looks for to the search page. */
export function SearchField({ shownQuery }: { shownQuery: string }) {
  const pages = usePageStack();
  const field = useRef<HTMLInputElement>(null);
  const [query, setQuery] = useState(shownQuery);
  const search = (event: FormEvent) => {
    event.preventDefault();
    const wanted = query.trim();
    if (wanted !== shownQuery || !wanted) pages.push(locationOf('search', wanted ? { query: wanted } : {}));
  };
  const clear = () => {
    setQuery('');
    field.current?.focus();
  };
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
          value={query}
          onChange={event => setQuery(event.target.value)}
          onKeyDown={leaveAtEnds}
        />
        {query ? (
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
