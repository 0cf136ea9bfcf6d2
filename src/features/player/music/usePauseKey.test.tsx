import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { playback } from '../../../playback/playback';
import { usePauseKey } from './usePauseKey';

it('takes Space for the music after a click, but not from whoever steers by keys or writes', async () => {
  const toggle = vi.spyOn(playback, 'togglePause').mockResolvedValue();
  const playAlbum = vi.fn();
  const Page = () => {
    usePauseKey(true);
    return (
      <>
        <button type="button" onClick={playAlbum}>
          Play album
        </button>
        <input aria-label="Search" />
      </>
    );
  };
  await render(<Page />);
  await page.getByRole('button').click();
  await userEvent.keyboard('  ');
  expect([playAlbum, toggle].map(({ mock }) => mock.calls.length)).toEqual([1, 2]);

  await page.getByRole('textbox').click();
  await userEvent.keyboard(' ');
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}');
  await userEvent.keyboard(' ');
  expect([playAlbum, toggle].map(({ mock }) => mock.calls.length)).toEqual([2, 2]);
});
