import { expect, it, onTestFinished, vi } from 'vitest';
import type { PlayerState } from '../../platform/Player';
import { StateNews } from './stateNews';

it('tells where the song is, and not where it was when libmpv last said so', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const told: Partial<PlayerState>[] = [];
  const news = new StateNews(changes => told.push(changes));
  news.set('pause', false);
  news.set('speed', 2);
  news.set('time-pos', 7);
  vi.advanceTimersByTime(100);
  news.set('time-pos', 7.2);
  vi.advanceTimersByTime(100);
  expect(told.at(-1)!['time-pos']).toBeCloseTo(7.4);

  news.set('time-pos', 7.5);
  vi.advanceTimersByTime(50);
  news.set('pause', true);
  expect(told.at(-1)).toEqual({ 'time-pos': 7.5, pause: true });
});

it('tells nothing of a song’s place until it is right, and then at once', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const told: unknown[] = [];
  const news = new StateNews(changes => 'time-pos' in changes && told.push(changes['time-pos']));
  news.set('pause', false);
  news.set('time-pos', 0);
  news.restart();
  news.set('time-pos', 0);
  news.set('volume', 80);
  vi.advanceTimersByTime(50);
  news.set('time-pos', -0.4);
  expect(told.filter(seconds => seconds !== undefined)).toEqual([-0.4]);

  news.set('pause', true);
  news.restart();
  news.set('time-pos', 30);
  vi.advanceTimersByTime(200);
  expect(told.at(-1)).toBe(30);
});
