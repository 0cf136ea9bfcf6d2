import { createStore, Provider } from 'jotai';
import { beforeAll, expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { type ClientInfo, clientInfoAtom } from '../../core/ClientInfo';
import { startFocus } from '../focus';
import { TextField } from './TextField';

beforeAll(startFocus);

it('lets the arrow keys of a television pass until it is chosen', async () => {
  const store = createStore();
  store.set(clientInfoAtom, { isTv: true } as ClientInfo);
  await render(
    <Provider store={store}>
      <TextField label="Username" defaultValue="mir" />
      <TextField label="Password" type="password" />
    </Provider>,
  );
  const name = page.getByLabelText('Username');
  name.element().focus();
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(page.getByLabelText('Password', { exact: true })).toHaveFocus();
  await userEvent.keyboard('{ArrowUp}{Enter}{End}{ArrowLeft}{ArrowRight}a');
  await expect.element(name).toHaveFocus();
  await expect.element(name).toHaveValue('mira');
});

it('tells what is wrong beside the field, and shows a password on demand', async () => {
  await render(<TextField label="Password" type="password" defaultValue="lantern" error="Too short" />);
  const field = page.getByLabelText('Password', { exact: true });
  await expect.element(field).toHaveAccessibleDescription('Too short');
  await expect.element(field).toBeInvalid();
  await page.getByRole('button', { name: 'Show password' }).click();
  await expect.element(field).toHaveAttribute('type', 'text');
});
