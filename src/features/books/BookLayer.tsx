import { useAtomValue } from 'jotai';
import { Suspense } from 'react';
import { later } from '../../pages';
import { playback } from '../../playback/playback';

const BookScreen = later(() => import('./BookScreen').then(it => it.BookScreen));

/** Over all pages, while a book is open. */
export function BookLayer() {
  const opened = useAtomValue(playback.bookAtom);
  return <Suspense>{opened && <BookScreen key={opened.entry.key} opened={opened} />}</Suspense>;
}
