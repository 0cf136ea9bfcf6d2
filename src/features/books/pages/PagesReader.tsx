import { useState } from 'react';
import { texts } from '../../../l10n';
import { IconButton } from '../../../ui/controls/IconButton';
import { PlayerFrame } from '../../../ui/player/PlayerFrame';
import { addressOfFile, type ReaderProps } from '../ReaderProps';
import styles from './PagesReader.module.css';

/** One picture for each page. */
export function PagesReader({ book, place, turnTo, close }: ReaderProps) {
  const count = book.files.length;
  const [page, setPage] = useState(Math.max(1, Math.round(place.progress * count)));
  const turn = (next: number) => {
    setPage(next);
    turnTo({ progress: next / count });
  };
  return (
    <>
      <img className={styles.page} src={addressOfFile(book, book.files[page - 1]!.name)} alt={`${page}`} />
      <PlayerFrame ground="bars" title={book.title} leave="close" onLeave={close}>
        <IconButton icon="arrow_back" label={texts.previous} disabled={page === 1} onClick={() => turn(page - 1)} />
        <IconButton
          icon="arrow_forward"
          label={texts.following}
          disabled={page === count}
          onClick={() => turn(page + 1)}
        />
      </PlayerFrame>
    </>
  );
}
