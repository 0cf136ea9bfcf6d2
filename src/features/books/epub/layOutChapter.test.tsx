import { expect, it, onTestFinished } from 'vitest';
import { readLocation, writeLocation } from './bookLocation';
import type { Ink } from './describeInk';
import { findWords } from './findWords';
import { layOutChapter } from './layOutChapter';
import { findMark, paintMarks } from './paintMarks';

const WINDOW = { clientWidth: 600, clientHeight: 700 };
const NIGHT: Ink = { paper: 'black', ink: 'rgb(200, 200, 200)', found: 'navy', isDark: true, isOriginal: false };

it('can be read on black paper, whatever colours the book has', async () => {
  const chapter = await open('<body style="background: white; color: #222"><p style="color: black">Words</p></body>');
  const page = layOutChapter(chapter);
  page.lookLike({ fontSize: 20, margin: 24, ink: NIGHT }, WINDOW);
  expect(styleOf(chapter, 'p')).toMatchObject({ color: NIGHT.ink, backgroundColor: 'rgba(0, 0, 0, 0)' });
  page.lookLike({ fontSize: 20, margin: 24, ink: { ...NIGHT, isOriginal: true } }, WINDOW);
  expect(styleOf(chapter, 'p').color).toBe('rgb(0, 0, 0)');
});

it('underlines links that a book tells by their colour alone, once that is gone', async () => {
  const links = [
    '<p><a href="#">',
    '<h2><a href="#">',
    '<ul class="toctree"><li><a href="#">',
    '<p><a href="#"><img/>',
  ];
  const chapter = await open(`<style>a { color: blue; text-decoration: none }</style>${links.join('1</a>')}`);
  const page = layOutChapter(chapter);
  const listLines = () =>
    [...chapter.links].map(link => chapter.defaultView!.getComputedStyle(link).textDecorationLine);
  page.lookLike({ fontSize: 20, margin: 24, ink: { ...NIGHT, isOriginal: true } }, WINDOW);
  expect(listLines()).toEqual(['none', 'none', 'none', 'none']);
  page.lookLike({ fontSize: 20, margin: 24, ink: NIGHT }, WINDOW);
  expect(listLines()).toEqual(['underline', 'none', 'none', 'none']);
});

it("makes words larger that have a size of their own, and sets them in the reader's letters", async () => {
  const chapter = await open(
    '<style>p { font: 12pt/18pt serif } b { font-family: Courier, monospace }</style><p>A<b>b</b></p><code>0x1F',
  );
  const page = layOutChapter(chapter);
  page.lookLike({ fontSize: 16, margin: 24 }, WINDOW);
  expect(styleOf(chapter, 'p')).toMatchObject({ fontSize: '16px', lineHeight: '24px', fontFamily: 'Literata, serif' });
  page.lookLike({ fontSize: 32, margin: 24 }, WINDOW);
  expect(styleOf(chapter, 'p')).toMatchObject({ fontSize: '32px', lineHeight: '48px' });
  expect(styleOf(chapter, 'b').fontFamily).toBe('Courier, monospace');
  expect(styleOf(chapter, 'code').fontFeatureSettings).toBe('normal'); // digits of one height
});

it('reads a style of nothing but digits at once', async () => {
  const chapter = await open(`<p style="--a: ${'1'.repeat(200_000)}">Words`);
  const begun = performance.now();
  layOutChapter(chapter);
  expect(performance.now() - begun).toBeLessThan(1000);
});

it('cuts nothing off that a book made too wide for the window', async () => {
  const columns = (count: number) => `<table><tr>${'<td>Low tide</td>'.repeat(count)}</table>`;
  const wide = '<div style="width: 900px">Words</div><div style="min-width: 900px">Words</div>';
  const list = `<dl style="display: grid"><dd>${'long'.repeat(30)}</dd></dl>`;
  const chapter = await open(`<body style="min-width: 700px">${wide}${list}${columns(12)}${columns(2)}`);
  const page = layOutChapter(chapter);
  const listBoxes = () =>
    [...chapter.querySelectorAll('div, dd, table')].map(box => {
      const { left, right } = box.getBoundingClientRect();
      return [left >= 24 && right <= 576, box.scrollWidth > box.clientWidth];
    });
  page.lookLike({ fontSize: 30, margin: 24 }, WINDOW);
  await expect.poll(listBoxes).toEqual([
    [true, false],
    [true, false],
    [true, false],
    [true, true], // it scrolls by itself
    [true, false],
  ]);
  page.lookLike({ fontSize: 10, margin: 24 }, WINDOW);
  await expect.poll(() => styleOf(chapter, 'table').display).toBe('table');
});

it.each([
  ['Chapter~5.~Basics', ['Chapter~5.', 'Basics']],
  ['Part~IV.~The <i>Lighthouse~Keeper</i>', ['Part~IV.', 'The', 'Lighthouse', 'Keeper']],
  ['«~Partir~»~? Non~!', ['«~Partir~»~?', 'Non~!']],
])('ends the lines of a heading between its words, and finds their places again: %s', async (title, lines) => {
  const chapter = await open(`<h1 style="font: 40px monospace">${title.replaceAll('~', '&nbsp;')}</h1>`);
  const places = lines.map(line => writeLocation(1, findWords(chapter, line.replaceAll('~', ' '))[0]!));
  layOutChapter(chapter).lookLike({ fontSize: 16, margin: 100 }, WINDOW);
  const found = places.map(place => readLocation(place, chapter));
  expect(found.map(words => words.toString().replaceAll('\u00A0', '~'))).toEqual(lines);
  const tops = found.map(words => new Set([...words.getClientRects()].map(({ top }) => top)));
  expect(tops.map(({ size }) => size)).toEqual(lines.map(() => 1));
});

it('shows a cover in the middle, and in its own shape where the book would stretch it', async () => {
  const drawn =
    '<svg width="100%" viewBox="0 0 1200 1600" preserveAspectRatio="none"><image width="1200" height="1600"/>';
  const look = async (cover: string) => {
    const chapter = await open(`<div>${cover}`);
    layOutChapter(chapter).lookLike({ fontSize: 20, margin: 24 }, WINDOW);
    const { left, right, width, height } = chapter.querySelector('image, img')!.getBoundingClientRect();
    return { middle: Math.round((left + right) / 2), ratio: width / height };
  };
  expect(await look(drawn)).toEqual({ middle: 300, ratio: expect.closeTo(3 / 4) });
  expect(await look('<img width="1200" height="1600"/>')).toMatchObject({ middle: 300 });
});

it.each(['ltr', 'rtl'])('finds a table again at which a book was left, in lines that run %s', async direction => {
  const table = `<table>${'<tr><td>High tide<td>7:15'.repeat(9)}</table>`;
  const chapter = await open(`<body dir="${direction}"><p>Words</p>\n${table}\n<p>Words</p>`);
  const page = layOutChapter(chapter);
  page.lookLike({ fontSize: 20, margin: 24 }, WINDOW);
  const { top, bottom } = chapter.querySelector('table')!.getBoundingClientRect();
  expect(page.findPlace((top + bottom) / 2)!.getClientRects().length).toBeGreaterThan(0);
});

it('lays out whatever part of a long chapter a link leads to', async () => {
  const lines = `<p>${'Words '.repeat(100)}</p>`.repeat(50);
  const chapter = await open(
    `${lines}<section><b>1</b>${lines}</section><section><b>2</b>${lines}</section><p><i>3</i></p>`,
  );
  const page = layOutChapter(chapter);
  page.lookLike({ fontSize: 20, margin: 24 }, WINDOW);
  const place = chapter.createRange();
  const isThere = [...chapter.querySelectorAll('section, b, i, p:last-child')].map(target => {
    page.reveal(chapter.createRange());
    place.selectNode(target);
    page.reveal(place);
    return [target.tagName, (target.querySelector('b') ?? target).getClientRects().length > 0];
  });
  expect(isThere.filter(([, is]) => !is)).toEqual([]);
});

it('paints notes, and finds the one that is tapped', async () => {
  const chapter = await open('<p>One two three</p>');
  layOutChapter(chapter).lookLike({ fontSize: 20, margin: 24 }, WINDOW);
  const mark = (id: number, location: string, kind: 'note' | 'bookmark' = 'note') => ({
    ...{ id, location, kind },
    colour: '#ffc107',
  });
  const note = mark(1, 'epubcfi(/4!/4/2,/1:4,/1:7)');
  const lost = mark(2, 'epubcfi(/4!/4/20,/1:4,/1:7)');
  const ofAnotherChapter = mark(3, 'epubcfi(/6!/4/2,/1:0,/1:3)');
  paintMarks(chapter, 2, [lost, ofAnotherChapter, mark(4, 'epubcfi(/4!/4/2,/1:8,/1:13)', 'bookmark'), note]);

  const words = chapter.createRange();
  const tap = (start: number, end: number) => {
    words.setStart(chapter.querySelector('p')!.firstChild!, start);
    words.setEnd(chapter.querySelector('p')!.firstChild!, end);
    const { x, y, width, height } = words.getBoundingClientRect();
    return findMark(chapter, x + width / 2, y + height / 2);
  };
  expect([tap(0, 3), tap(4, 7), tap(8, 13)]).toEqual([undefined, note, undefined]);
});

async function open(html: string): Promise<Document> {
  const frame = document.createElement('iframe');
  frame.srcdoc = html;
  frame.style.cssText = 'position: fixed; inset: 0; width: 600px; height: 700px';
  const loaded = new Promise(resolve => frame.addEventListener('load', resolve));
  document.body.append(frame);
  onTestFinished(() => frame.remove());
  await loaded;
  return frame.contentDocument!;
}

const styleOf = (chapter: Document, selector: string) =>
  chapter.defaultView!.getComputedStyle(chapter.querySelector(selector)!);
