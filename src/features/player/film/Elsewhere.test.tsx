import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { createItemEntry } from '../../../playback/queue/QueueEntry';
import '../../../ui/theme/base.css';
import '../../../ui/theme/tokens.css';
import { Elsewhere } from './Elsewhere';

/** 640 x 360, where words are half as large again. */
const SMALL_WINDOW = [427, 240] as const;

it('says what plays in a small window too', async () => {
  await page.viewport(...SMALL_WINDOW);
  await render(<Elsewhere entry={createItemEntry({ name: 'The Last Tram to Velm' })} />);
  await expect.element(page.getByRole('heading', { name: 'The Last Tram to Velm' })).toBeVisible();
});
