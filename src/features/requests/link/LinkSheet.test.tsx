import { beforeEach, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ApiError } from '../../../api/http/ApiError';
import { linkRequests, NoRequestService } from '../../../session/requests/linkRequests';
import '../../../ui/theme/base.css';
import '../../../ui/theme/tokens.css';
import { LinkSheet } from './LinkSheet';

vi.mock('../../../session/requests/linkRequests', async importOriginal => ({
  ...(await importOriginal<object>()),
  linkRequests: vi.fn(),
}));

const onClose = vi.fn();
beforeEach(async () => {
  vi.clearAllMocks();
  await render(<LinkSheet onClose={onClose} />);
});

const field = (name: string) => page.getByRole('textbox', { name, exact: true });
async function send(values: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(values)) await field(name).fill(value);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
}
const GOOD = { 'Server Address': 'requests.example:5055', Username: 'anna', Password: 's3cret' };

it.each([
  ['Server Address', '', 'This field is required'],
  ['Server Address', 'ftp://here', 'Please enter a valid address'],
  ['Username', '', 'This field is required'],
  ['Email', 'anna', 'Invalid email'],
])('sends nothing while "%s" is "%s"', async (name, value, complaint) => {
  await send({ ...GOOD, [name]: value });
  await expect.element(page.getByText(complaint)).toBeVisible();
  await expect.element(field(name)).toHaveFocus();
  expect(linkRequests).not.toHaveBeenCalled();
});

const refuse = (message: unknown) =>
  new ApiError('status', '403', { request: {} as never, answer: { data: { message } } as never });

it.each([
  ['Server Address', new NoRequestService(), 'Jellyseerr connection failed'],
  ['Password', refuse('INVALID_CREDENTIALS'), 'Could not sign in. Check your details and try again.'],
  ['Password', refuse('This account is locked.'), 'This account is locked.'],
  ['Password', refuse(5), 'Could not sign in. Check your details and try again.'],
])('tells at "%s" what went wrong, and lets the user try again', async (name, failure, complaint) => {
  vi.mocked(linkRequests).mockRejectedValueOnce(failure);
  await send(GOOD);
  await expect.element(field(name)).toHaveAccessibleDescription(expect.stringContaining(complaint));
  expect(onClose).not.toHaveBeenCalled();
  await send(GOOD);
  await expect.poll(() => onClose.mock.calls).toEqual([[true]]);
});

it('takes an address in place of the name for a local account, and keeps what was typed', async () => {
  await send({ ...GOOD, Email: 'wrong' });
  page.getByRole('button', { name: 'Login type' }).element().focus();
  await userEvent.keyboard('{Enter}');
  await page.getByRole('option', { name: 'Local' }).click();
  await expect.element(field('Email')).toHaveValue('anna');
  await send({ Email: 'anna@sample.example', Password: '' });
  await expect.element(field('Password')).toHaveAccessibleDescription(expect.stringContaining('required'));
  await send({ Password: 's3cret' });
  await expect.poll(() => onClose.mock.calls).toEqual([[true]]);
  expect(linkRequests).toHaveBeenCalledWith(
    expect.objectContaining({ type: 'local', username: 'anna@sample.example' }),
    expect.anything(),
  );
});

it('tells a cancelled form from one that was closed', async () => {
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect.poll(() => onClose.mock.calls).toEqual([[false]]);
  await render(<LinkSheet onClose={onClose} />);
  await userEvent.keyboard('{Escape}');
  await expect.poll(() => onClose.mock.calls).toEqual([[false], [undefined]]);
});
