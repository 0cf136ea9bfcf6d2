import { expect, it } from 'vitest';
import { render } from 'vitest-browser-react';
import { MissingPart } from './MissingPart';

it('says how to install what is missing, and copies the command', async () => {
  const part = { isReady: false, trouble: { kind: 'noMediaEngine' }, installCommand: 'apt install engine' } as const;
  const screen = await render(<MissingPart part={part} />);
  await expect.element(screen.getByText('Films and music need libmpv, which is not installed.')).toBeVisible();
  await screen.getByRole('button', { name: 'Copy' }).click();
  await expect.element(screen.getByRole('button', { name: 'Copied' })).toBeVisible();
  expect(await navigator.clipboard.readText()).toBe('apt install engine');
});
