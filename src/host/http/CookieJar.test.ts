import { expect, it } from 'vitest';
import { CookieJar } from './CookieJar';

it('forgets a cookie in whatever way the server deletes it', () => {
  const address = 'http://tv.example/api';
  const jar = new CookieJar();
  for (const end of ['Max-Age=0', 'Expires=Thu, 01 Jan 1970 00:00:00 GMT']) {
    jar.keep(address, ['sid=1; Path=/']);
    expect(jar.pairsFor(address)).toEqual(['sid=1']);
    jar.keep(address, [`sid=; Path=/; ${end}`]);
    expect(jar.pairsFor(address)).toEqual([]);
  }
});

it('keeps the cookie that each answer renews, however many others come', () => {
  const address = 'http://tv.example/api';
  const jar = new CookieJar();
  for (let time = 0; time < 200; time++) jar.keep(address, ['sid=1', `trace${time}=1`]);
  expect(jar.pairsFor(address)).toContain('sid=1');
});
