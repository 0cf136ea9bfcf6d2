import type { BookAnnotation, BookAnnotationCalls } from '../../platform/BookAnnotations';
import type { AppDatabase } from '../../storage/openDatabase';

/** Keeps bookmarks and notes in the database. */
export const keepAnnotations = ({ bookAnnotation }: AppDatabase): BookAnnotationCalls => ({
  loadBookAnnotations: async (bookId, userId) => (await bookAnnotation.select({ bookId, userId })) as BookAnnotation[], // every stored row has its id
  async addBookAnnotation(annotation) {
    await bookAnnotation.replace(annotation);
  },
  async deleteBookAnnotation(id) {
    await bookAnnotation.delete({ id });
  },
  async clearBookAnnotations(bookId, userId, type) {
    await bookAnnotation.delete({ bookId, userId, type });
  },
});
