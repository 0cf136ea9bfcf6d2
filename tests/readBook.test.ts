import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import { describeEpub } from '../sample/library/books/odd/describeEpub';
import { ODD_BOOKS } from '../sample/library/books/odd/oddBooks';
import { writeZip } from '../sample/library/books/writeZip';
import { createItem } from '../sample/library/createItem';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

const VIEW = createItem('Books', {
  Name: 'Books',
  Type: 'CollectionFolder',
  CollectionType: 'books',
  IsFolder: true,
});

it('opens a book from its card, and on another device where it was left', async () => {
  const server = await startShelf(ODD_BOOKS['no contents']());

  const sofa = await openSignedIn(server.address, { reducedMotion: 'reduce' });
  await sofa
    .getByRole('region', { name: 'Latest Books' })
    .getByRole('link', { name: 'Harbour' })
    .first()
    .press('Enter');
  const read = sofa.getByRole('article').getByRole('button', { name: 'Read', exact: true });
  await read.press('Enter');
  await expect.poll(() => readFirstLine(sofa)).toBe('Chapter 1');
  await sofa.keyboard.press('Escape');
  await sofa.getByRole('dialog').waitFor({ state: 'detached' });
  await read.press('Enter'); // who has only had a look has not begun it
  await expect.poll(() => readFirstLine(sofa)).toBe('Chapter 1');
  expect(server.received.filter(({ path }) => path.includes('/Playing'))).toEqual([]);
  const turn = async () => {
    if ((await readFirstLine(sofa)) === 'Chapter 1') await sofa.keyboard.press('ArrowRight'); // unheard while it opens
    return readFirstLine(sofa);
  };
  await expect.poll(turn, { interval: 3000 }).toBe('Chapter 2');
  await sofa.keyboard.press('ArrowDown');
  await expect.poll(() => readFirstLine(sofa)).toMatch(/^2\.\d/);
  const left = await readFirstLine(sofa);
  await sofa.keyboard.press('Escape');
  await sofa.getByRole('dialog').waitFor({ state: 'detached' });

  const train = await openSignedIn(server.address, { viewport: { width: 834, height: 1112 } });
  await train.getByRole('link', { name: 'Harbour' }).first().press('Enter');
  await train.getByRole('article').getByRole('button', { name: 'Resume', exact: true }).press('Enter');
  await expect.poll(() => readFirstLine(train)).toBe(left);
});

it('leads by Tab from the bars to the links in sight and round again, and reads on from there', async () => {
  const lines = '<p>Line</p>'.repeat(300);
  const chapters = [
    `<h1>Start</h1><p><a href="c2.xhtml">On</a> <a href="c3.xhtml">End</a></p>${lines}<a href="c2.xhtml">Far</a>`,
    `<h1>Middle</h1>${lines}`,
    `<h1>Last</h1>${lines}`,
  ].map((body, index) => ({ name: `c${index + 1}.xhtml`, title: `${index + 1}`, body }));
  const server = await startShelf(describeEpub({ title: 'Links', chapters }));
  const page = await openBook(server, 'Start');

  const press = async (key: string) => {
    await page.keyboard.press(key);
    return page.evaluate<string>(`(() => {
      const { contentDocument, ariaLabel } = document.activeElement;
      return contentDocument ? contentDocument.querySelector(':focus-visible')?.textContent : ariaLabel;
    })()`);
  };
  const first = await press('Tab');
  while ((await press('Tab')) !== 'Table of content');
  expect([await press('Tab'), await press('Tab'), await press('Shift+Tab')]).toEqual(['On', 'End', 'On']);
  expect(await press('Shift+Tab')).toBe('Table of content');
  expect([await press('Tab'), await press('Tab'), await press('Tab')]).toEqual(['On', 'End', 'Close']);
  while ((await press('Shift+Tab')) !== 'End');
  await page.keyboard.press('Enter');
  await expect.poll(() => readFirstLine(page)).toBe('Last');
  await page.keyboard.press('ArrowDown');
  await expect.poll(() => readFirstLine(page)).toBe('Line');
  expect(await press('Enter')).toBe(first);
  await page.keyboard.press('Escape');
  for (let count = 0; count < 4; count++) await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Escape');
  await page.getByRole('article').getByRole('button', { name: 'Resume', exact: true }).waitFor();
});

it('selects a word by a double click, and magnifies by a double tap what zooming out brings back', async () => {
  const chapters = [{ name: 'c1.xhtml', title: '1', body: `<h1>Start</h1>${'<p>Harbour</p>'.repeat(99)}` }];
  const server = await startShelf(describeEpub({ title: 'Words', chapters }));
  const open = async (options: Parameters<typeof openSignedIn>[1]) => {
    const page = await openBook(server, 'Start', options);
    return { page, word: page.frameLocator('dialog iframe').getByText('Harbour').nth(3) };
  };
  const widthOf = async ({ page }: { page: Page }) => (await page.locator('dialog iframe').boundingBox())!.width;

  const desktop = await open({});
  const width = await widthOf(desktop);
  await desktop.word.dblclick({ position: { x: 20, y: 10 } });
  await desktop.page.getByRole('menu', { name: 'Harbour' }).waitFor();
  expect(await widthOf(desktop)).toBe(width);

  const phone = await open({ viewport: { width: 390, height: 844 }, hasTouch: true });
  const whole = await widthOf(phone);
  const readSize = () =>
    phone.page.evaluate<string>(
      `getComputedStyle(document.querySelector('dialog iframe').contentDocument.documentElement).fontSize`,
    );
  const letters = await readSize();
  for (let count = 0; count < 2; count++) await phone.word.tap({ position: { x: 20, y: 10 } });
  await expect.poll(() => widthOf(phone)).toBe(2 * whole);
  for (let count = 0; count < 4; count++) await phone.page.keyboard.press('-');
  await expect.poll(() => widthOf(phone)).toBe(whole);
  expect(await readSize()).toBe(letters);
});

it('follows notes within a chapter of careless markup and leads back, also from what was found, and begins a mail that holds nothing but the address', async () => {
  const body = `<h1>Start</h1><p>One<br>&nbsp;<a href="#note">Note</a>
<a href="mailto:ada%40harbour.example?attach=/etc/passwd">Ada</a></p>${'<p>Line</p>'.repeat(99)}<p id="note">Aha</p>${'<p>More</p>'.repeat(30)}`;
  const chapters = [{ name: 'c1.xhtml', title: '1', body: `${body}${'<p>Line</p>'.repeat(99)}<p>Anchor</p>` }];
  const server = await startShelf(describeEpub({ title: 'Careless', chapters }));
  const page = await openBook(server, 'Start');
  const chapter = page.frameLocator('dialog iframe');
  const note = chapter.getByText('Aha');

  await page.evaluate('window.open = address => { window.opened = address; }');
  await chapter.getByText('Ada').click();
  expect(await page.evaluate('window.opened')).toBe('mailto:ada%40harbour.example');
  await chapter.getByText('Note').click();
  await expect.poll(async () => (await note.boundingBox())!.y).toBeLessThan(500);
  await page.keyboard.press('ArrowDown'); // it is a long one
  await expect.poll(() => readFirstLine(page)).toBe('More');
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').getByRole('button', { name: 'Search' }).press('Enter');
  const search = page.getByRole('dialog', { name: 'Search', exact: true });
  await search.getByRole('textbox').fill('Anchor');
  await page.keyboard.press('Enter');
  await search.getByRole('listitem').getByRole('button').press('Enter');
  await expect.poll(() => readFirstLine(page)).toBe('Line');
  await search.waitFor({ state: 'detached' });
  await page.keyboard.press('Escape'); // only the bars
  await page.keyboard.press('Escape');
  await expect.poll(() => readFirstLine(page)).toBe('More');
  await page.keyboard.press('Escape');
  await expect.poll(() => readFirstLine(page)).toBe('Start');
  await page.keyboard.press('Escape');
  await page.getByRole('article').getByRole('button', { name: 'Read', exact: true }).waitFor();
});

it('opens the contents at the section that one reads, again while they still leave, and closes them by a press beside', async () => {
  const lines = '<p>Line</p>'.repeat(60);
  const body = `<h1>Harbour</h1><h2 id="a">Piers</h2>${lines}<h2 id="b">Boats</h2>${lines}`;
  const listed = ['a">Piers', 'b">Boats', 'lost">Ropes'].map(entry => `<li><a href="c1.xhtml#${entry}</a></li>`);
  const contents = {
    name: 'contents.xhtml',
    type: 'application/xhtml+xml" properties="nav',
    content: `<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops"><body>
<nav epub:type="toc"><ol><li><a href="c1.xhtml">Harbour</a><ol>${listed.join('')}</ol></li></ol></nav></body></html>`,
  };
  const chapters = [{ name: 'c1.xhtml', title: 'Harbour', body }];
  const server = await startShelf(describeEpub({ title: 'Sections', chapters, contents: 'none', files: [contents] }));
  const page = await openBook(server, 'Harbour', { reducedMotion: 'no-preference' });

  const button = page.getByRole('button', { name: 'Table of content' });
  const sheet = page.getByRole('dialog', { name: 'Table of content' });
  const readFocus = () => sheet.locator('li :focus').innerText();
  await page.keyboard.press('Enter');
  await button.press('Enter');
  expect(await readFocus()).toBe('Harbour');
  await sheet.getByRole('button', { name: 'Piers' }).press('Enter');
  await page.keyboard.press('Escape');
  await page.keyboard.press('Enter'); // on the button that has the focus again
  await expect.poll(readFocus).toBe('Piers');
  await page.mouse.click(20, 200); // beside them
  await sheet.waitFor({ state: 'detached' });
  expect(await readFirstLine(page)).toBeDefined();
});

/** A server with nothing but this book. */
async function startShelf(files: Parameters<typeof writeZip>[1]) {
  const Path = join(makeTestFolder(), 'book.epub');
  await writeZip(Path, files);
  const book = createItem('Book', {
    ...{ Name: 'Harbour', Type: 'Book', MediaType: 'Book', IsFolder: false },
    ...{ Path, ParentId: VIEW.Id, RunTimeTicks: 10_000_000 },
  });
  return startTestServer({ library: { ...EMPTY_LIBRARY, views: [VIEW], items: [book] } });
}

/** By keys, up to its first line. */
async function openBook(
  server: { address: string },
  start: string,
  options?: Parameters<typeof openSignedIn>[1],
): Promise<Page> {
  const page = await openSignedIn(server.address, { reducedMotion: 'reduce', ...options });
  await page.getByRole('link', { name: 'Harbour' }).first().press('Enter');
  await page.getByRole('article').getByRole('button', { name: 'Read', exact: true }).press('Enter');
  await expect.poll(() => readFirstLine(page)).toBe(start);
  return page;
}

/** The beginning of the first paragraph of the open book that begins in the window. */
const readFirstLine = (page: Page) =>
  page.evaluate<string | undefined>(`(() => {
    for (const frame of document.querySelectorAll('dialog iframe'))
      for (const line of frame.contentDocument.querySelectorAll('h1, p'))
        if (frame.getBoundingClientRect().top + line.getBoundingClientRect().top > 0) return line.innerText.split(' ').slice(0, 2).join(' ');
  })()`);
