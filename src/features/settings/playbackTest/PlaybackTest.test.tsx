import { expect, it, onTestFinished, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { TestPlayer } from '../../../playback/testing/TestPlayer';
import { startFocus } from '../../../ui/focus';
import { PlaybackTest } from './PlaybackTest';

const player = new TestPlayer(60);

vi.mock('../../../core/host', async importOriginal => ({
  ...(await importOriginal<object>()),
  host: { startPlayer: async () => '', checkMachinePart: async () => ({ isReady: true }) },
}));
vi.mock('../../../playback/targets/local/connectPlayer', () => ({
  connectPlayer: (...args: Parameters<TestPlayer['connect']>) => player.connect(...args),
}));

it('leads on from a sound that has ended, and from one that this machine cannot read', async () => {
  onTestFinished(player.end);
  startFocus();
  player.unreadable = /wav/;
  await render(<PlaybackTest kind="audio" onClose={() => {}} />);
  const names = () =>
    page
      .getByRole('button')
      .elements()
      .map(button => button.getAttribute('aria-label') ?? button.lastChild!.textContent);
  expect(names()).toEqual(['Close', 'Play sound']);
  await userEvent.keyboard('{Enter}');
  await expect.poll(names).toEqual(['Close', 'No', 'Yes']);
  await player.seek(60);
  await expect.poll(names).toEqual(['Close', 'Play sound', 'No', 'Yes']);

  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByText('Test 2 of 12')).toBeVisible();
  await userEvent.keyboard('{Enter}');
  await expect.poll(names).toEqual(['Close', 'No', 'Play sound']);
  await userEvent.keyboard('{ArrowLeft}{Enter}');
  await expect.element(page.getByText('Test 3 of 12')).toBeVisible();
  await userEvent.keyboard('{Enter}');
  await expect.poll(names).toEqual(['Close', 'No', 'Yes']);
});
