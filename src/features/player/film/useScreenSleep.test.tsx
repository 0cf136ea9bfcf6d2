import { useRef } from 'react';
import { expect, it, onTestFinished, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { useScreenSleep } from './useScreenSleep';

it('lets the screen go dark in front of a film that rests, until somebody comes back', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const { rerender } = await render(<Film isStill />);
  const isAwake = () => !(page.getByTestId('film').element() as HTMLVideoElement).paused;
  vi.advanceTimersByTime(29_000);
  expect(isAwake()).toBe(true);
  vi.advanceTimersByTime(2000);
  expect(isAwake()).toBe(false);
  await userEvent.keyboard('{ArrowRight}');
  expect(isAwake()).toBe(true);

  vi.advanceTimersByTime(31_000);
  expect(isAwake()).toBe(false);
  await rerender(<Film isStill={false} />);
  expect(isAwake()).toBe(true);
  vi.advanceTimersByTime(60_000);
  expect(isAwake()).toBe(true);
});

function Film({ isStill }: { isStill: boolean }) {
  const video = useRef<HTMLVideoElement>(null);
  useScreenSleep(video, isStill);
  return <video ref={video} data-testid="film" muted />;
}
