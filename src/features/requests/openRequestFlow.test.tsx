import { beforeEach, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { createRequestsClient } from '../../api/seerr/createRequestsClient';
import type { JellyseerrMediaInfo } from '../../api/seerr/models';
import { reopenRequests } from '../../session/requests/reopenRequests';
import { Overlays } from '../../ui/controls/Overlays';
import { startFocus } from '../../ui/focus';
import '../../ui/theme/base.css';
import '../../ui/theme/tokens.css';
import { openRequestsLink } from './link/openRequestsLink';
import { openRequestFlow } from './openRequestFlow';
import type { RequestIntent } from './RequestIntent';

vi.mock('./link/openRequestsLink', () => ({ openRequestsLink: vi.fn() }));
vi.mock('../../session/requests/reopenRequests', () => ({
  reopenRequests: vi.fn(),
  wakeRequests: vi.fn(),
  followRequests: vi.fn(),
}));

startFocus();

const SEASONS = [1, 2, 3, 4].map(seasonNumber => ({ seasonNumber, episodeCount: 8 }));
const HALF_THERE: JellyseerrMediaInfo = {
  status: 4,
  seasons: [1, 2].map(seasonNumber => ({ seasonNumber, status: 5 })),
};

/** What the service answers, by method and path. A number is the status of a refusal. */
let answers: Record<string, unknown>;
let sent: string[];

beforeEach(async () => {
  sent = [];
  answers = {
    'GET /auth/me': { id: 2, permissions: 32 },
    'GET /user/2/quota': { tv: { limit: 5, used: 3, remaining: 2 }, movie: {} },
    'GET /movie/7': {
      id: 7,
      title: 'The Last Tram',
      tagline: 'It still runs.',
      overview: 'A tram that nobody drives.',
    },
    'GET /tv/7': { id: 7, name: 'Copper Street', seasons: SEASONS, mediaInfo: HALF_THERE },
    'POST /request': { id: 1, status: 1 },
  };
  link();
  await render(<Overlays />);
});

it('asks for a film once, however often the button is pressed', async () => {
  const outcome = open({ kind: 'movie' });
  await expect.element(page.getByText('It still runs.')).toBeVisible();
  await userEvent.keyboard('{Enter}{Enter}'); // the first button of a page has the focus
  const request = page.getByRole('button', { name: 'Request' });
  await expect.element(request).toHaveFocus();
  await expect.element(page.getByText('Are you sure')).toBeVisible();
  await request.dblClick();
  expect(await outcome).toBe(true);
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  expect(sent).toEqual(['{"mediaType":"movie","mediaId":7,"is4k":false}']);
});

it('asks for those seasons that are missing and chosen, as far as the quota goes', async () => {
  const outcome = open({ kind: 'series', seasons: [2, 3], skipDetails: true });
  await expect.element(page.getByText('1 of 5 season requests left')).toBeVisible();
  await expect.element(page.getByRole('checkbox', { name: 'Season 1' })).toBeDisabled();
  await page.getByText('Season 4').click();
  await expect.element(page.getByText('0 of 5 season requests left')).toBeVisible();
  await page.getByText('Season 3').click();
  await page.getByRole('button', { name: 'Request' }).click();
  await expect.element(page.getByText('Are you sure')).toBeVisible();

  answers['POST /request'] = { message: 'No seasons available to request' }; // no failure by its status, 202
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect.element(page.getByText('Could not request these seasons at this time.').first()).toBeVisible();
  answers['POST /request'] = { id: 1, status: 1 };
  await page.getByRole('button', { name: 'Submit' }).click();
  expect(await outcome).toBe(true);
  expect(sent).toEqual(Array(2).fill('{"mediaType":"tv","mediaId":7,"seasons":[4],"is4k":false}'));
});

it('knows a right that the user was given since the start', async () => {
  answers['GET /auth/me'] = { id: 2, permissions: 0 };
  const first = open({ kind: 'movie', skipDetails: true });
  await expect.element(page.getByText("You don't have the right")).toBeVisible();
  await userEvent.keyboard('{Escape}');
  expect(await first).toBe(false);
  answers['GET /auth/me'] = { id: 2, permissions: 32 };
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  const second = open({ kind: 'movie', skipDetails: true });
  await expect.element(page.getByRole('button', { name: 'Request' })).toBeVisible();
  await userEvent.keyboard('{Escape}');
  expect(await second).toBe(false);
});

it('asks which one is meant where a film and a series have the same number', async () => {
  const first = open({});
  await page.getByRole('button', { name: 'Copper Street' }).click();
  await expect.element(page.getByRole('button', { name: 'Next' })).toBeVisible();
  await userEvent.keyboard('{Escape}');
  expect(await first).toBe(false);

  const second = open({});
  await expect.element(page.getByRole('button', { name: 'Copper Street' })).toBeVisible();
  await userEvent.keyboard('{Escape}');
  expect(await second).toBe(false);

  answers['GET /movie/7'] = answers['GET /tv/7'] = 500;
  expect(await open({})).toBe(false);
  await expect.element(page.getByText('Item not found').first()).toBeVisible();
});

it('says that there is nothing where another program answers, and asks again', async () => {
  const film = answers['GET /movie/7'];
  answers['GET /movie/7'] = { hello: 'world' };
  const outcome = open({ kind: 'movie' });
  await expect.element(page.getByText('Could not load data.')).toBeVisible();
  answers['GET /movie/7'] = film;
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect.element(page.getByText('It still runs.')).toBeVisible();
  await userEvent.keyboard('{Escape}');
  expect(await outcome).toBe(false);
});

it('lets the user link a service again that has signed them out, and goes on', async () => {
  const film = answers['GET /movie/7'];
  answers['GET /movie/7'] = answers['GET /auth/me'] = 403;
  vi.mocked(openRequestsLink).mockImplementation(async () => {
    answers['GET /movie/7'] = film;
    return true;
  });
  open({ kind: 'movie' });
  await expect.element(page.getByText('It still runs.')).toBeVisible();
  await userEvent.keyboard('{Escape}');
});

const open = (intent: Partial<RequestIntent>) =>
  openRequestFlow({ tmdbId: 7, seasons: [], skipDetails: false, ...intent });

function link(): void {
  const client = createRequestsClient({
    address: 'http://requests.example/api/v1',
    async sendRequest({ method, url, body }) {
      if (body) sent.push(body as string);
      const answer = answers[`${method} ${new URL(url).pathname.replace('/api/v1', '')}`];
      return typeof answer === 'number' ? Response.json({}, { status: answer }) : Response.json(answer);
    },
  });
  vi.mocked(reopenRequests).mockResolvedValue({ client, user: { id: 2, permissions: 32 } });
}
