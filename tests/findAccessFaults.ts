import axe from 'axe-core';
import type { Page } from 'playwright-core';

const COLOURS_HAVE_SETTLED = `Promise.allSettled(
  document.getAnimations().filter(change => change instanceof CSSTransition).map(({ finished }) => finished),
)`;

/** What would keep people with a screen reader, a keyboard or weak eyes from using the page as it is now. */
export async function findAccessFaults(page: Page): Promise<string[]> {
  await page.evaluate(COLOURS_HAVE_SETTLED);
  await page.evaluate(axe.source);
  const { violations } = await page.evaluate(() =>
    (globalThis as unknown as { axe: typeof axe }).axe.run({ resultTypes: ['violations'] }),
  );
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ help, nodes }) => nodes.map(({ html, failureSummary }) => `${help}: ${html}\n${failureSummary}`));
}
