import { useAtomValue } from 'jotai';
import { Suspense } from 'react';
import { later } from '../../pages';
import { playback } from '../../playback/playback';

const BookScreen = later(() => import('./BookScreen').then(it => it.BookScreen));

/** Over all pages, while a book is open. */
export function BookLayer() {
  const book = useAtomValue(playback.bookAtom);
  return <Suspense>{book && <BookScreen key={book.entry.key} {...book} />}</Suspense>;
}
