import { expect, it } from 'vitest';
import { render } from 'vitest-browser-react';
import { MachinePartRow } from './MachinePartRow';

it('says how to install what is missing, and copies the command', async () => {
  const reason = 'Films need an engine, which is not installed.';
  const part = { isReady: false, reason, installCommand: 'apt install engine' } as const;
  const screen = await render(
    <MachinePartRow icon="movie" name="Engine" part={part}>
      Plays films.
    </MachinePartRow>,
  );
  await expect.element(screen.getByText(reason)).toBeVisible();
  await screen.getByRole('button', { name: 'Copy' }).click();
  await expect.element(screen.getByRole('button', { name: 'Copied' })).toBeVisible();
  expect(await navigator.clipboard.readText()).toBe('apt install engine');
});
