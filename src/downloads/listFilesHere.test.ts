import { expect, it } from 'vitest';
import type { Download } from '../platform/Downloads';
import { joinDownloads } from './joinDownloads';
import { listFilesHere } from './listFilesHere';

it('takes a film that lies in several files for here only once all of them are', () => {
  const film = { id: 'Salt', partCount: 2 };
  const download = (itemId: string, more: Partial<Download>): [string, Download] => [
    itemId,
    { itemId, status: 'complete', progress: 1, url: '', ...more },
  ];
  const join = (status: Download['status']) => {
    const news = new Map([download('Salt', {}), download('Salt 2', { status, filmId: 'Salt' }), download('Comet', {})]);
    return joinDownloads(listFilesHere(film, news).map(({ id = '' }) => news.get(id)));
  };
  expect(join('running')?.status).toBe('running');
  expect(join('complete')?.status).toBe('complete');
});
