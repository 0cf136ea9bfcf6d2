import { expect, it } from 'vitest';
import type { Download } from '../platform/Downloads';
import { joinDownloads } from './joinDownloads';
import { listFilesHere } from './listFilesHere';

const download = (itemId: string, more: Partial<Download>): [string, Download] => [
  itemId,
  { itemId, status: 'complete', progress: 1, url: '', ...more },
];

it('takes a film that lies in several files for here only once all of them are', () => {
  const film = { id: 'Salt', partCount: 2 };
  const join = (status: Download['status']) => {
    const news = new Map([download('Salt', {}), download('Salt 2', { status, filmId: 'Salt' }), download('Comet', {})]);
    return joinDownloads(listFilesHere(film, news).map(({ id = '' }) => news.get(id)));
  };
  expect(join('running')?.status).toBe('running');
  expect(join('complete')?.status).toBe('complete');
});

it('takes a film for here with any of its versions', () => {
  const news = [download('Comet', {}), download('Salt 4K', { versionOf: 'Salt' })];
  expect(listFilesHere({ id: 'Salt' }, new Map(news))).toEqual([{ id: 'Salt 4K' }]);
  expect(listFilesHere({ id: 'Salt' }, new Map([...news, download('Salt', {})]))).toEqual([{ id: 'Salt' }]);
  expect(listFilesHere({ id: 'Moth' }, new Map(news))).toEqual([{ id: 'Moth' }]);
});
