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
