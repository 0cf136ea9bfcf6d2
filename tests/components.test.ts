import { expect, it, onTestFinished } from 'vitest';
import { serveComponents } from '../scripts/components/serveComponents';
import { findAccessFaults } from './findAccessFaults';
import { openPage } from './openPage';

/** The first time on a machine, the sample library is made for it. */
const BUILDING_MS = 600_000;

it(
  'has components that everybody can use',
  async () => {
    const { components, end } = await serveComponents();
    onTestFinished(end);
    const page = await openPage({ reducedMotion: 'reduce' });
    await page.goto(components);
    await page.getByRole('heading', { name: 'Pictures behind words' }).waitFor({ timeout: BUILDING_MS });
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
  },
  2 * BUILDING_MS,
);
