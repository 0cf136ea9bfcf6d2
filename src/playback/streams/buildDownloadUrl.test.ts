import { expect, it } from 'vitest';
import { buildDownloadUrl } from './buildDownloadUrl';

it('leads to the file of an item, below the address of its server', () => {
  const url = 'https://films.example/base/Items/1%2F2/Download';
  expect(buildDownloadUrl('https://films.example/base/', '1/2')).toBe(url);
  expect(() => buildDownloadUrl('https://films.example', '')).toThrow('itemId cannot be empty');
  expect(() => buildDownloadUrl('', '1')).toThrow('serverAddress cannot be empty');
});
