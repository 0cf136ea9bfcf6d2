import type { Page } from 'playwright-core';
import { SampleClient } from '../../sample/server/SampleClient';
import { showSelfTests } from '../../tests/showSelfTests';
import type { PageToShow } from './PageToShow';
import { findSample, openHome } from './serverPages';

/** All settings, and what they open. */
export const settingsPages: PageToShow[] = [
  { name: 'settings', location: '/', prepare: openSettings },
  { name: 'settings-tour', location: '/', isNewcomer: true, prepare: followTour },
  { name: 'settings-theme', location: '/', prepare: page => open(page, 'Theme') },
  { name: 'settings-folder', location: '/', prepare: page => open(page, 'Download folder') },
  { name: 'settings-home', location: '/', prepare: page => open(page, 'Customize Home screen') },
  { name: 'settings-plugin', location: '/', prepare: page => open(page, 'Skip Intro Button') },
  { name: 'settings-link', location: '/', prepare: page => open(page, 'Jellyseerr') },
  { name: 'settings-system', location: '/', prepare: page => open(page, 'System info') },
  { name: 'settings-about', location: '/', prepare: page => open(page, 'About Quorvin') },
  { name: 'settings-clear', location: '/', prepare: page => open(page, 'Ebooks') },
  { name: 'settings-devices', location: '/', prepare: openDevices },
  { name: 'settings-test', location: '/', prepare: testVideo },
  { name: 'settings-test-results', location: '/', prepare: finishAudioTest },
];

export async function openSettings(page: Page): Promise<void> {
  await openHome(page);
  await goToSettings(page);
}

async function followTour(page: Page): Promise<void> {
  await openHome(page);
  const tour = page.getByRole('dialog');
  await tour.waitFor();
  await page.keyboard.press('Escape');
  await tour.waitFor({ state: 'hidden' });
  await goToSettings(page);
  await page.getByRole('dialog', { name: 'Stay organized' }).waitFor();
}

async function goToSettings(page: Page): Promise<void> {
  await page.getByTitle('Account Menu').press('Enter');
  await page.getByRole('menuitem', { name: 'Settings' }).press('Enter');
  await page.getByRole('heading', { name: 'Settings', level: 1 }).waitFor();
}

async function open(page: Page, row: string): Promise<void> {
  await openSettings(page);
  await page.getByRole('button', { name: row, exact: true }).press('Enter');
  await page.getByRole('dialog').waitFor();
  await page.waitForLoadState('networkidle');
}

async function openDevices(page: Page): Promise<void> {
  const names = ['Living room TV', 'Telefon von Großmutter Adelheid', 'Kitchen iPad', 'Chromecast', 'Bathroom radio'];
  for (const [index, name] of names.entries()) {
    await new SampleClient(await findSample(), `device-${index}`, name).signIn();
  }
  await openSettings(page);
  await page.getByRole('link', { name: 'Devices' }).press('Enter');
  for (const name of names.slice(0, 2)) await page.getByRole('checkbox', { name }).press('Space');
  await page.getByText('2 selected').waitFor();
}

async function testVideo(page: Page): Promise<void> {
  await openSettings(page);
  await showSelfTests(page);
  await page.getByRole('button', { name: 'Run video tests' }).press('Enter');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Play video' }).waitFor(); // again: it has ended
  await page.getByRole('button', { name: 'Yes' }).waitFor();
}

async function finishAudioTest(page: Page): Promise<void> {
  await openSettings(page);
  await showSelfTests(page);
  await page.getByRole('button', { name: 'Run audio tests' }).press('Enter');
  const isDone = () => page.getByText('Tests completed').isVisible();
  for (let number = 1; !(await isDone()); number++) {
    await page.getByText(`Test ${number} of`).waitFor();
    await page.getByRole('button', { name: 'Play sound' }).press('Enter');
    await page.getByRole('button', { name: number === 11 ? 'No' : 'Yes' }).press('Enter');
  }
}
