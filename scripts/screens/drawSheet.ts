import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { launchBrowser } from '../../tests/launchBrowser';
import type { PageToShow } from './PageToShow';
import { wanted } from './wanted';

const STYLE = `
  body { width: max-content; margin: 0; padding: 16px; background: #888; color: #fff; font: 16px sans-serif; }
  section { display: flex; align-items: start; gap: 12px; margin-bottom: 24px; }
  h2 { width: 120px; margin: 0; font-size: 18px; overflow-wrap: anywhere; }
  img { display: block; height: 240px; }
`;

/** All pictures on one sheet: as a page that leads to each of them, and as a picture itself. */
export async function drawSheet(pages: PageToShow[], folder: string): Promise<string> {
  const pictures = wanted.devices.flatMap(device => wanted.themes.map(theme => `${device.name}-${theme}.png`));
  const rows = pages.map(({ name }) => {
    const links = pictures.map(picture => `<a href="${name}-${picture}"><img src="${name}-${picture}" alt=""></a>`);
    return `<section><h2>${name}</h2>${links.join('')}</section>`;
  });
  const html = join(folder, 'index.html');
  await writeFile(html, `<!doctype html><title>Quorvin's pages</title><style>${STYLE}</style>${rows.join('\n')}`);

  const browser = await launchBrowser();
  const page = await browser.newPage();
  await page.goto(pathToFileURL(html).href);
  const file = join(folder, 'all.png');
  await page.locator('body').screenshot({ path: file });
  await browser.close();
  return file;
}
