import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { confirm } from './confirm';
import { Overlays } from './Overlays';
import { runWithLoadingDialog } from './runWithLoadingDialog';
import { showMessage } from './showMessage';

it.each([
  ['Clear', true, () => page.getByText('Clear', { exact: true }).click()],
  ['Cancel', false, () => page.getByText('Cancel').click()],
  ['Back', false, () => userEvent.keyboard('{Escape}')],
])('answers a question by %s with %s', async (_, isConfirmed, answer) => {
  await render(<Overlays />);
  const answered = confirm({ title: 'Clear cache', message: 'Are you sure?', confirmText: 'Clear' });
  await expect.element(page.getByRole('dialog', { name: 'Clear cache' })).toHaveAccessibleDescription('Are you sure?');
  await expect.element(page.getByText('Clear', { exact: true })).toHaveFocus();
  await answer();
  expect(await answered).toBe(isConfirmed);
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
});

it('takes the loading dialog away when the work fails, and hands on the failure', async () => {
  await render(<Overlays />);
  let fail = (_: Error) => {};
  const work = runWithLoadingDialog(() => new Promise((_, reject) => (fail = reject)), { message: 'Queuing …' });
  await expect.element(page.getByRole('dialog', { name: 'Queuing …' })).toBeVisible();
  fail(new Error('No such album'));
  await expect(work).rejects.toThrow('No such album');
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
});

it('shows the newest message alone, also to screen readers in a dialog', async () => {
  await render(<Overlays />);
  confirm({ message: 'Are you sure?' });
  showMessage('First');
  showMessage('Second', { kind: 'error' });
  await expect.element(page.getByRole('dialog').getByRole('status')).toHaveTextContent('Second');
  expect(document.body.textContent).not.toContain('First');
});
