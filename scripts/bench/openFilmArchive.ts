import type { OpenApp } from './openApp';
import { openSampleApp } from './openSampleApp';

/** The page of a library with this many titles. */
export async function openFilmArchive(titles: number): Promise<OpenApp> {
  const app = await openSampleApp(new URL('watchGrid.js', import.meta.url), '--titles', String(titles));
  try {
    await app.page.getByRole('link', { name: 'Film archive' }).first().press('Enter');
    await app.page.getByRole('list', { name: 'Film archive' }).getByRole('listitem').first().waitFor();
    return app;
  } catch (error) {
    await app.end();
    throw error;
  }
}
