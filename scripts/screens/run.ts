import { mkdirSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { launchBrowser } from '../../tests/launchBrowser';
import { drawSheet } from './drawSheet';
import { PAGES } from './pages';
import { takePictures } from './takePictures';
import { wanted } from './wanted';

const FOLDER = 'screens';

const pages = PAGES.filter(({ name }) => wanted.pages.length === 0 || wanted.pages.includes(name));
rmSync(FOLDER, { recursive: true, force: true });
mkdirSync(FOLDER);

const waiting = pages.flatMap(page =>
  wanted.devices
    .filter(({ name }) => !page.hasReceivers || name !== 'tv') // which is a receiver itself
    .map(device => ({ page, device })),
);
// A browser draws and packs one picture at a time, so each worker has its own.
await Promise.all(Array.from({ length: Math.min(availableParallelism(), waiting.length) }, takeWaiting));
console.log(`All on one sheet: ${await drawSheet(pages, FOLDER)}`);
process.exit(); // the page of the components is still served

async function takeWaiting(): Promise<void> {
  const browser = await launchBrowser();
  for (let next = waiting.shift(); next; next = waiting.shift()) {
    const { page, device } = next;
    try {
      await takePictures(page, device, browser, FOLDER);
    } catch (error) {
      console.error(`There is no picture of the page "${page.name}" on a ${device.name}:`, error);
      process.exitCode = 1;
    }
  }
  await browser.close();
}
