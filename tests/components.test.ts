import { expect, it, onTestFinished } from 'vitest';
import { serveComponents } from '../scripts/components/serveComponents';
import { findAccessFaults } from './findAccessFaults';
import { openPage } from './openPage';

it('has components that everybody can use', async () => {
  const { components, end } = await serveComponents();
  onTestFinished(end);
  const page = await openPage({ reducedMotion: 'reduce' });
  await page.goto(components);
  await page.getByRole('heading', { name: 'Pictures behind words' }).waitFor();
  for (const colorScheme of ['dark', 'light'] as const) {
    await page.emulateMedia({ colorScheme });
    expect(await findAccessFaults(page)).toEqual([]);
  }
  for (const name of ['More', 'Sheet', 'Question', 'Alert']) {
    await page.getByRole('button', { name, exact: true }).last().click();
    const overlay = page.locator('dialog[open], [popover]:popover-open');
    await overlay.waitFor();
    expect(await findAccessFaults(page)).toEqual([]);
    await page.keyboard.press('Escape');
    await overlay.waitFor({ state: 'hidden' });
  }

  // Where the system sets all colours, what is on and how far something has got can still be seen.
  await page.emulateMedia({ forcedColors: 'active' });
  for (const role of ['switch', 'slider', 'progressbar'] as const) {
    const control = page.getByRole(role).and(page.locator('input, [style*="--at"]')).first();
    const before = await control.screenshot();
    await control.evaluate(node => {
      Object.assign(node, { checked: false });
      node.style.setProperty('--at', '0');
    });
    expect((await control.screenshot()).equals(before), role).toBe(false);
  }
});
