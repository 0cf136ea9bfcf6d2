import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { playback } from '../../../playback/playback';
import { MediaRow } from '../../../ui/rows/MediaRow';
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
  await userEvent.keyboard(' {Alt>}{Tab}{/Alt} '); // to another window and back
  expect([playAlbum, toggle].map(({ mock }) => mock.calls.length)).toEqual([1, 2]);

  await page.getByRole('textbox').click();
  await userEvent.keyboard(' ');
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}');
  await userEvent.keyboard(' ');
  expect([playAlbum, toggle].map(({ mock }) => mock.calls.length)).toEqual([2, 2]);
});

it('doesn’t begin anew what was started with Enter, nor the song that plays', async () => {
  const toggle = vi.spyOn(playback, 'togglePause').mockResolvedValue();
  toggle.mockClear();
  const play = vi.fn();
  const Page = () => {
    usePauseKey(true);
    return (
      <>
        <button type="button" onClick={() => play('album')}>
          Play album
        </button>
        <ul>
          <MediaRow id="1" title="Playing" isCurrent onOpen={() => play('Playing')}>
            <button type="button" onClick={() => play('menu')}>
              More
            </button>
          </MediaRow>
          <MediaRow id="2" title="Next" onOpen={() => play('Next')} />
        </ul>
      </>
    );
  };
  await render(<Page />);
  await userEvent.keyboard('{Tab}{Enter} ');
  expect([play.mock.calls.flat(), toggle.mock.calls.length]).toEqual([['album'], 1]);
  await userEvent.keyboard('{Tab} {Tab} {Tab} ');
  expect([play.mock.calls.flat(), toggle.mock.calls.length]).toEqual([['album', 'menu', 'Next'], 2]);
});
