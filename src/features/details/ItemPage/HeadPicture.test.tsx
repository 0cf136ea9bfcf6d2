import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { findItemImage } from '../../../api/jellyfin/images';
import { HeadPicture } from './HeadPicture';

vi.mock('../../../session/pictureOf', () => ({ pictureOf: findItemImage.bind(undefined, location.origin) }));

const PICTURES = { imageTags: { Primary: 'p' }, parentBackdropItemId: 'artist', parentBackdropImageTags: ['b'] };

it.each([
  ['musicAlbum', true],
  ['musicArtist', false],
] as const)('heads the page of a %s on a phone with its cover, not with a landscape: %s', async (type, hasCover) => {
  await page.viewport(390, 800);
  const { container } = await render(<HeadPicture item={{ id: 'own', type, ...PICTURES }} shape="square" />);
  expect(container.querySelector(':scope > :not([aria-hidden])') !== null).toBe(hasCover);
});
