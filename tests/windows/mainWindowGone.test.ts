import { once } from 'node:events';
import { expect, it } from 'vitest';
import { playInWindow, SHOWN, seeMoving } from './playInWindow';

it('plays a film on in its own window when the main one is loaded anew or closed, and brings it back from there', async () => {
  const { page, openFilm, beginMove, isAlone, press, countPlayers, host } = await playInWindow();
  const reloaded = await beginMove(); // it waits there, and would for ever
  await page.reload();
  await page.getByRole('button', { name: 'Account' }).waitFor();
  await seeMoving(reloaded);
  await press(reloaded, 'Back to the main window');
  await page.getByRole('dialog').getByText(SHOWN).waitFor();
  await isAlone();
  await expect.poll(countPlayers).toBe(1);

  const left = await openFilm();
  await page.close();
  await seeMoving(left);
  const [next] = await Promise.all([left.context().waitForEvent('page'), press(left, 'Back to the main window')]);
  await next.getByRole('dialog').getByText(SHOWN).waitFor();
  await expect.poll(() => next.context().pages()).toEqual([next]);

  const end = once(host, 'exit');
  await next.close();
  await end;
});
