import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { openPage } from './openPage';
import { runApp } from './runApp';

it('speaks the stored language from the first picture on, also when it tells of a trouble', async () => {
  const dataFolder = mkdtempSync(join(tmpdir(), 'quorvin-'));
  onTestFinished(() => rmSync(dataFolder, { recursive: true }));
  writeFileSync(join(dataFolder, 'preferences.json'), '{"locale":"de"}');
  const app = runApp({ dataFolder, env: { QUORVIN_PORT: 'none' } });
  onTestFinished(app.end);
  const page = await openPage();
  await page.addInitScript({ content: NOTE_TITLES });
  await page.goto(await app.address());

  await page.getByText('Port none lässt sich nicht öffnen').waitFor();
  await page.getByRole('heading', { name: 'Server hinzufügen' }).waitFor();
  expect(await page.evaluate('[document.documentElement.lang, ...titles]')).toEqual(['de', 'Server hinzufügen']);
});

/** Every title that the page has had since its start. */
const NOTE_TITLES = `
  window.titles = new Set();
  new MutationObserver(() => {
    const title = document.querySelector('h1');
    if (title) titles.add(title.textContent);
  }).observe(document, { childList: true, subtree: true, characterData: true });
`;
