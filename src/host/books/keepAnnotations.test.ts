import { expect, it, onTestFinished } from 'vitest';
import type { NewBookAnnotation } from '../../platform/BookAnnotations';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { openDatabase } from '../../storage/openDatabase';
import { openSecrets } from '../../storage/openSecrets';
import { keepAnnotations } from './keepAnnotations';

it('clears the notes of one user in one book, and nothing else', async () => {
  const folder = makeTestFolder();
  const database = openDatabase(
    folder,
    openSecrets(folder, async () => undefined),
  );
  onTestFinished(() => database.close());
  const { addBookAnnotation, clearBookAnnotations, loadBookAnnotations } = keepAnnotations(database);
  const note: NewBookAnnotation = {
    type: 'note',
    bookId: 'novel',
    userId: 'anna',
    serverId: 'home',
    pageNumber: 2,
    datasourceReference: 'epubcfi(/4!/4/2,/1:4,/1:7)',
    title: 'One',
    content: 'Why?',
    createdAt: '2026-01-01T00:00:00.000Z',
  };
  const others: NewBookAnnotation[] = [
    { ...note, type: 'bookmark' },
    { ...note, bookId: 'guide' },
    { ...note, userId: 'ben' },
  ];
  for (const annotation of [note, note, ...others]) await addBookAnnotation(annotation);
  expect(await loadBookAnnotations('novel', 'anna')).toHaveLength(3);

  await clearBookAnnotations('novel', 'anna', 'note');
  const left = await Promise.all(others.map(({ bookId, userId }) => loadBookAnnotations(bookId, userId)));
  expect(left.flat()).toEqual(others.map(annotation => ({ ...annotation, id: expect.any(Number) })));
});
