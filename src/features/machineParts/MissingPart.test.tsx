import { expect, it, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { Overlays } from '../../ui/controls/Overlays';
import { MissingPart } from './MissingPart';

const part = { isReady: false, trouble: { kind: 'noMediaEngine' }, installCommand: 'apt install engine' } as const;

it('says how to install what is missing, and copies the command', async () => {
  const screen = await render(<MissingPart part={part} />);
  await expect.element(screen.getByText('Films and music need libmpv, which is not installed.')).toBeVisible();
  await screen.getByRole('button', { name: 'Copy' }).click();
  await expect.element(screen.getByRole('button', { name: 'Copied' })).toBeVisible();
  expect(await navigator.clipboard.readText()).toBe('apt install engine');
});

it('tells when the system refuses to copy', async () => {
  vi.spyOn(navigator.clipboard, 'writeText').mockRejectedValueOnce(new Error('Not now'));
  const screen = await render(
    <>
      <MissingPart part={part} />
      <Overlays />
    </>,
  );
  await screen.getByRole('button', { name: 'Copy' }).click();
  await expect.element(screen.getByText('An error happened').first()).toBeVisible();
  await expect.element(screen.getByRole('button', { name: 'Copy' })).toBeVisible();
});
