import { expect, it } from 'vitest';
import { buildDownloadUrl } from './buildDownloadUrl';

it('leads to the file of an item, below the address of its server', () => {
  const url = 'https://films.example/base/Items/1%2F2/Download?ApiKey=a%26b';
  expect(buildDownloadUrl('https://films.example/base/', '1/2', 'a&b')).toBe(url);
  expect(() => buildDownloadUrl('https://films.example', '', 't')).toThrow('itemId cannot be empty');
  expect(() => buildDownloadUrl('', '1', 't')).toThrow('serverAddress cannot be empty');
});
