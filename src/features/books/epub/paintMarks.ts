import { appLogger } from '../../../core/appLogger';
import type { BookMark } from '../reader/BookMark';
import { chapterNumberOf, readLocation } from './bookLocation';

interface Painted {
  sheet: CSSStyleSheet;
  marks: Map<AbstractRange, BookMark>;
}

const painted = new WeakMap<Document, Painted>();

/** Colours words without changing the chapter, in which all places are counted. */
export function paintMarks(chapter: Document, chapterNumber: number, allMarks: readonly BookMark[]): void {
  const view = chapter.defaultView as (Window & typeof globalThis) | null;
  if (!view) return; // it has been closed
  let there = painted.get(chapter);
  if (!there) {
    there = { sheet: new view.CSSStyleSheet(), marks: new Map() };
    chapter.adoptedStyleSheets.push(there.sheet);
    painted.set(chapter, there);
  }
  const { sheet, marks } = there;
  marks.clear();
  for (const mark of allMarks) {
    if (chapterNumberOf(mark.location) !== chapterNumber) continue;
    try {
      marks.set(new view.StaticRange(readLocation(mark.location, chapter)), mark);
    } catch (error) {
      appLogger.warning(`A mark has lost its words: ${mark.location}`, error);
    }
  }
  view.CSS.highlights.clear();
  const paints = [...new Set([...marks.values()].map(describePaint))];
  const rules = paints.map((paint, index) => {
    const ranges = [...marks].flatMap(([range, mark]) => (describePaint(mark) === paint ? [range] : []));
    view.CSS.highlights.set(`mark-${index}`, new view.Highlight(...ranges));
    return `::highlight(mark-${index}) { ${paint} }`;
  });
  sheet.replaceSync(rules.join('\n'));
}

/** What is painted at that point of the chapter's window. */
export function findMark(chapter: Document, x: number, y: number): BookMark | undefined {
  const notes = [...(painted.get(chapter)?.marks ?? [])].filter(([, { kind }]) => kind === 'note');
  return notes.findLast(([range]) => covers(range, x, y))?.[1]; // the last one lies above the others
}

/** `highlightsFromPoint` finds nothing on sharp screens. */
function covers({ startContainer, startOffset, endContainer, endOffset }: AbstractRange, x: number, y: number) {
  const words = startContainer.ownerDocument!.createRange();
  words.setStart(startContainer, startOffset);
  words.setEnd(endContainer, endOffset);
  const lines = [...words.getClientRects()];
  return lines.some(({ left, right, top, bottom }) => left <= x && x <= right && top <= y && y <= bottom);
}

/** Like a marker that leaves the ink to be read, whatever the paper. */
const describePaint = ({ kind, colour }: BookMark) =>
  kind === 'found'
    ? `background-color: ${colour}; color: #000;`
    : `background-color: color-mix(in srgb, ${colour} 35%, transparent);`;
