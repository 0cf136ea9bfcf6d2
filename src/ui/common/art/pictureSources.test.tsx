import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { pictureSources } from './pictureSources';

it.each([
  ['http://server/Items/1/Images/Primary?tag=a', '&quality=80&fillWidth=220&fillHeight=330'],
  ['http://server/Items/1/Images/Primary', '?quality=80&fillWidth=220&fillHeight=330'],
  ['https://posters.example/1.jpg', ''],
])('takes %s from the host, in the size that is shown', async (url, size) => {
  await render(<img {...pictureSources(url, 2 / 3)} alt="Poster" style={{ width: 200, height: 300 }} />);
  const picture = page.getByRole('img').element() as HTMLImageElement;
  await expect.poll(() => picture.currentSrc).toMatch(/\/pictures\?of=/);
  expect(new URL(picture.currentSrc).searchParams.get('of')).toBe(url + size);
});
