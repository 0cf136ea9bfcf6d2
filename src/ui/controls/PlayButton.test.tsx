import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FocusArea, startFocus } from '../focus';
import '../theme/tokens.css';
import { MessageBar } from './MessageBar';
import { FloatingPlayButton, PlayButton } from './PlayButton';

it('keeps the focus when the other ways to play have gone', async () => {
  startFocus();
  const show = (label: string, ways: string[]) => (
    <FocusArea name="page">
      <PlayButton label={label} actions={ways.map(way => ({ text: () => way, run() {} }))} onClick={() => {}} />
      <button type="button">Add to library</button>
    </FocusArea>
  );
  const { rerender } = await render(show('Resume', ['Play from the beginning']));
  page.getByRole('button', { name: 'More ways to play' }).element().focus();
  await rerender(show('Play', []));
  await expect.element(page.getByRole('button', { name: 'Play' })).toHaveFocus();
});

it('stays free below a message on a phone, also with several ways to play', async () => {
  await page.viewport(390, 844);
  await render(
    <>
      <FloatingPlayButton label="Resume" actions={[{ text: () => 'Resume', run() {} }]} onClick={() => {}} />
      <MessageBar text="Download paused" kind="success" onEnd={() => {}} />
    </>,
  );
  const { top } = page.getByRole('button', { name: 'Resume' }).element().getBoundingClientRect();
  const message = page.getByText('Download paused').element().closest('[popover]')!;
  expect(message.getBoundingClientRect().bottom).toBeLessThan(top);
});
