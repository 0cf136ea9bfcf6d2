import { createStore } from 'jotai';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { usageLogAtom } from '../core/createUsageLog';
import { createPageStack } from '../pages';
import { logScreenViews } from './logScreenViews';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('notes for each change the page that is open a second later, and more of some when they are opened', () => {
  const store = createStore();
  const logScreenView = vi.fn();
  store.set(usageLogAtom, { logScreenView, logAnalyticsEvent: vi.fn() });
  const pages = createPageStack(store, () => ({
    hasServers: true,
    hasCurrentServer: true,
    isSignedIn: true,
    mustSignInForDownloads: false,
  }));
  pages.go('/');
  logScreenViews(store);
  vi.advanceTimersByTime(999);
  pages.push('/item/1');
  vi.advanceTimersByTime(1000);
  pages.push('/calendar');
  pages.push('/calendar'); // is open already
  vi.advanceTimersByTime(1000);
  pages.push('/discover/movie/popular');
  vi.advanceTimersByTime(1000);
  pages.back();
  vi.advanceTimersByTime(1000);
  expect(logScreenView.mock.calls).toEqual([
    ['ItemPage', 'item-itemId'],
    ['ItemPage', 'item-itemId'],
    ['SplashScreenPage', 'splashscreen'],
    ['CalendarRoutePage', 'Calendar', undefined],
    ['DiscoverDetailPage', 'discover-type-category'],
    ['DiscoveryDetailPage', 'DiscoveryDetailPage', { type: 'movie', category: 'popular' }],
    ['SplashScreenPage', 'splashscreen'],
  ]);
});
