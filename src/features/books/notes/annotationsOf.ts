import { host, store } from '../../../core/host';
import { LoadedValue } from '../../../core/LoadedValue';
import type { BookAnnotation, BookAnnotationType, NewBookAnnotation } from '../../../platform/BookAnnotations';
import { accountAtom } from '../../../session/accountAtom';
import { savedServerAtom } from '../../../session/savedServerAtom';
import { comparePlaces } from './comparePlaces';

type Annotations = LoadedValue<readonly BookAnnotation[]>;

/** What the user marks or writes, without what every row has. */
export type Marked = Omit<NewBookAnnotation, 'bookId' | 'serverId' | 'userId' | 'createdAt'>;

let latest: { bookId: string; userId: string; annotations: Annotations } | undefined;

/** The user's bookmarks and notes in the book, in its order. Pages and sheets share one list of them. */
export function annotationsOf(bookId: string): Annotations {
  const userId = readUserId();
  if (latest?.bookId !== bookId || latest.userId !== userId) {
    const load = async () => (await host.loadBookAnnotations(bookId, userId)).sort(comparePlaces);
    latest = { bookId, userId, annotations: new LoadedValue(load) };
  }
  return latest.annotations;
}

export async function addAnnotation(bookId: string, marked: Marked): Promise<void> {
  await host.addBookAnnotation({
    ...marked,
    bookId,
    serverId: store.get(savedServerAtom)?.reference ?? '',
    userId: readUserId(),
    createdAt: new Date().toISOString() as `${string}Z`,
  });
  await annotationsOf(bookId).renew();
}

export async function deleteAnnotation({ id, bookId }: BookAnnotation): Promise<void> {
  await host.deleteBookAnnotation(id);
  await annotationsOf(bookId).renew();
}

export async function clearAnnotations(bookId: string, type: BookAnnotationType): Promise<void> {
  await host.clearBookAnnotations(bookId, readUserId(), type);
  await annotationsOf(bookId).renew();
}

/** A book that was downloaded can be read while nobody is signed in. */
const readUserId = () => store.get(accountAtom)?.userId ?? '';
