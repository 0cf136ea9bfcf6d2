import { beforeEach, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ApiError } from '../../../api/http/ApiError';
import type { ApiRequest } from '../../../api/http/ApiRequest';
import type { ApiClient } from '../../../api/http/createApiClient';
import { startFocus } from '../../../ui/focus';
import '../../../ui/theme/base.css';
import '../../../ui/theme/tokens.css';
import { openRelease } from './openRelease';
import { ReleaseCalendar } from './ReleaseCalendar';

vi.mock('./openRelease', () => ({ openRelease: vi.fn() }));
vi.mock('./useToday', () => {
  const today = new Date(2026, 11, 18, 12);
  return { useToday: () => today };
});

startFocus();
beforeEach(() => void vi.mocked(openRelease).mockClear());

it('goes through the months and the days by the arrow keys, and shows a month again without asking', async () => {
  const { asked } = await open(1400);
  await expect.element(dayNamed('Friday, Dec 18')).toHaveAttribute('aria-current', 'date');
  dayNamed('Friday, Dec 18').element().focus();
  await userEvent.keyboard('{ArrowDown}{ArrowLeft}{Enter}');
  await expect.element(dayNamed('Thursday, Dec 24')).toHaveAttribute('aria-pressed', 'true');
  await page.getByRole('button', { name: 'January 2027' }).click();
  await expect.element(page.getByRole('heading', { name: 'January 2027' })).toBeVisible();
  await expect.element(dayNamed('Sunday, Jan 24')).toHaveAttribute('aria-pressed', 'true');
  await page.getByRole('button', { name: 'December 2026' }).click();
  await page.getByRole('button', { name: 'Today' }).click();
  await expect.element(dayNamed('Friday, Dec 18')).toHaveAttribute('aria-pressed', 'true');
  expect(asked).toEqual(['2026-11-30', '2026-12-31']);
});

it('leads from a day to the list beside it, which follows', async () => {
  await open(1400);
  await dayNamed('Saturday, Dec 26').click();
  const row = page.getByRole('button', { name: 'Series 26.0', exact: true });
  await expect.element(row).toBeInViewport();
  dayNamed('Saturday, Dec 5').element().focus();
  await userEvent.keyboard('{ArrowRight}{Enter}');
  expect(vi.mocked(openRelease).mock.lastCall![0].seriesName).toBe('Series 26.0');
});

it('shows a day over the month where there is no room beside it, and nothing for an empty day', async () => {
  await open(390);
  await page.getByRole('button', { name: 'Tuesday, Dec 1', exact: true }).click(); // nothing comes out
  expect(page.getByRole('dialog').elements()).toHaveLength(0);
  await dayNamed('Saturday, Dec 26').click();
  const sheet = page.getByRole('dialog', { name: 'Saturday, Dec 26' });
  await sheet.getByRole('button', { name: 'Series 26.1', exact: true }).click();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  expect(vi.mocked(openRelease).mock.lastCall![0]).toMatchObject({ seriesName: 'Series 26.1', season: 2, episode: 5 });
});

it('tells that a month could not be read, and tries again', async () => {
  const backend = await open(1400, true);
  await expect.element(page.getByRole('alert')).toBeVisible();
  backend.isAway = false;
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect.element(dayNamed('Friday, Dec 18')).toHaveTextContent('Series 18.0');
  expect(page.getByRole('alert').elements()).toHaveLength(0);
});

const dayNamed = (name: string) => page.getByRole('button', { name });

/** A month has more than 500 episodes, all on the days after the first. */
async function open(width: number, isAway = false) {
  await page.viewport(width, 800);
  const backend = { asked: [] as unknown[], isAway };
  const client = {
    address: '',
    async send(request: ApiRequest) {
      const { startDate, days } = request.query!;
      backend.asked.push(startDate);
      if (backend.isAway) throw new ApiError('connectionLost', 'Nobody is there', { request });
      const [year, month, day] = String(startDate).split('-').map(Number) as [number, number, number];
      const airing = Array.from({ length: Number(days) }, (_, index) => new Date(year, month - 1, day + index, 20));
      const episodes = airing.slice(2).flatMap(date =>
        Array.from({ length: 18 }, (_, index) => ({
          first_aired: date.toISOString(),
          episode: { season: 2, number: 5 },
          show: { title: `Series ${date.getDate()}.${index}`, ids: {} },
        })),
      );
      return { data: request.read!(episodes) };
    },
  } as unknown as ApiClient;
  await render(
    <main data-area="page" data-scroller="" style={{ containerType: 'inline-size', height: 800, overflow: 'auto' }}>
      <ReleaseCalendar client={client} />
    </main>,
  );
  return backend;
}
