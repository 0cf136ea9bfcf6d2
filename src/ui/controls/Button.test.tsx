import { expect, it, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { Button } from './Button';

it('starts its work once, keeps the focus, and is ready again when the work has ended', async () => {
  let end = () => {};
  const save = vi.fn(() => new Promise<void>(resolve => (end = resolve)));
  const screen = await render(
    <Button kind="filled" onClick={save}>
      Save
    </Button>,
  );
  const button = screen.getByRole('button');
  await button.dblClick();
  await expect.element(button).toHaveTextContent('Loading...');
  (button.element() as HTMLElement).click();
  expect(save).toHaveBeenCalledOnce();
  expect(document.activeElement).toBe(button.element());

  end();
  await expect.element(button).toHaveTextContent('Save');
  await button.click();
  expect(save).toHaveBeenCalledTimes(2);
});
