import { appLogger } from '../../../core/appLogger';
import { openWebPage } from '../../../core/openWebPage';
import { texts } from '../../../l10n';
import type { BookPlace } from '../../../platform/Books';
import { showMessage } from '../../../ui/controls/showMessage';
import type { Book } from '../ReaderProps';
import type { BookMark } from '../reader/BookMark';
import { hearPinch } from '../reader/hearPinch';
import type { ContentsLine, ReaderPlace, SelectedWords } from '../reader/OpenReader';
import { loadBookFonts } from './bookFonts';
import { chapterNumberOf, readLocation, writeLocation } from './bookLocation';
import { readProgress, writeProgress } from './bookProgress';
import { readPageSize, type TextLook } from './describeLook';
import { keepMarks } from './keepMarks';
import { listContents } from './listContents';
import { readChapter } from './readChapter';
import { readPackage } from './readPackage';
import { scrollChapters } from './scrollChapters';
import { watchSelection } from './watchSelection';

interface Scene {
  element: HTMLElement;
  book: Book;
  look: TextLook;
  /** The user reads on there. */
  moved(page: number, place: BookPlace): void;
  selected(words: SelectedWords | undefined): void;
  pinched(factor: number): void;
  pressedNote(id: number): void;
}

export interface Reading {
  readonly pageCount: number;
  readonly contents: readonly ContentsLine[];
  /** To where the book was left, here or on another device. */
  resume(place: BookPlace): Promise<void>;
  goTo(place: ReaderPlace): Promise<void>;
  /** From a link that was followed, or words that were found, to where the user was. False where they read on there. */
  comeBack(): boolean;
  isAhead(place: ReaderPlace): boolean;
  /** To the next chapter or the one before. Quick presses add up. */
  turn(by: 1 | -1): Promise<void>;
  scroll(by: 1 | -1): void;
  /** False where larger words are what is asked for: the page is no picture, and no double tap has magnified it. */
  magnify(factor: number): boolean;
  lookLike(look: TextLook): void;
  mark(marks: readonly BookMark[]): void;
  clearSelection(): void;
  readChapter(page: number): Promise<Document>;
  close(): void;
}

/** What a link or a search has led to. */
interface LookUp {
  /** Where the user was. */
  readonly from: BookPlace;
  /** Absent on the way there. */
  at?: BookPlace;
}

/** To whom, and no more: what may follow can make a mail program attach files. */
const MAIL = /^mailto:[\w.+-]+(@|%40)[\w.-]+/;
const SCROLL_STEP = 0.8;
const PINCH_STEP = 0.06;
/** Who has gone on by so many windows reads there. A long note fills more than one. */
const READ_ON = 2;
/** As long as no more of a chapter has left the window at its top, as a share, one sees how it begins. */
const AT_BEGINNING = 0.001;

/** Fails where the book can't be read. */
export async function startReading({
  element,
  book,
  look,
  moved,
  selected,
  pinched,
  pressedNote,
}: Scene): Promise<Reading> {
  const [{ chapters, contents }, addFonts] = await Promise.all([readPackage(book.folder, book.files), loadBookFonts()]);
  if (chapters.length === 0) throw Object.assign(new Error('The book has no chapters'), { trouble: 'empty' });
  const openChapters = new Map<number, Document>();
  const marks = keepMarks(openChapters, pressedNote);
  let current = 1;
  /** The chapter that is on its way. */
  let heading: number | undefined;
  let pinchedBy = 1;
  /** Fingers that bring a magnified page back leave the letters as they are, however far they go. */
  let isMagnifying = false;
  let latest: { share: number; place?: Range } = { share: 0 };
  /** Until the book is open at its place, all movement is only the way there. */
  let isThere = false;
  /** Whoever looks something up is still at their place, until they read on there. One may lead to the next. */
  let lookUps: LookUp[] = [];

  const selection = watchSelection(selected);
  const scroll = scrollChapters({
    element,
    look,
    chapters,
    opened(index, chapter) {
      const page = index + 1;
      openChapters.set(page, chapter);
      addFonts(chapter);
      selection.watch(chapter, page);
      chapter.addEventListener('touchstart', () => (isMagnifying = scroll.isMagnified), { passive: true });
      hearPinch(chapter, pinch);
      marks.begin(chapter, page);
    },
    followLink(url) {
      const page = pageOf(url);
      const [mail] = MAIL.exec(url) ?? [];
      if (page) {
        element.closest<HTMLElement>('[tabindex]')?.focus(); // the link stays behind
        void lookUp({ page, url });
      } else if (/^https?:/.test(url) && new URL(url).origin !== location.origin) void openWebPage(url);
      else if (mail) void openWebPage(mail);
    },
    moved(chapterIndex, share, place) {
      current = chapterIndex + 1;
      latest = { share, place };
      selection.follow();
      if (isThere) tell();
    },
  });
  return {
    pageCount: chapters.length,
    contents: listContents(contents, chapters),
    resume,
    goTo(place) {
      if (place.isFound) return lookUp(place);
      lookUps = []; // whoever chooses a chapter or a bookmark reads on there
      return goTo(place);
    },
    comeBack() {
      const last = lookUps.pop();
      if (last) void resume(last.from);
      return last !== undefined;
    },
    isAhead,
    turn,
    scroll: by => scroll.scroll(by * SCROLL_STEP),
    magnify(factor) {
      const chapter = openChapters.get(current);
      const isPicture = chapter !== undefined && readPageSize(chapter) !== undefined;
      const isOneSheet = isPicture || scroll.isMagnified;
      if (isOneSheet) scroll.zoom(factor);
      return isOneSheet;
    },
    lookLike: scroll.lookLike,
    mark: marks.show,
    clearSelection: selection.clear,
    readChapter: page => readChapter(chapters[page - 1]!.url),
    close: scroll.close,
  };

  /** Words are set anew with each step, so that these are not too small. */
  function pinch(factor: number): void {
    pinchedBy *= factor;
    if (Math.abs(Math.log(pinchedBy)) < PINCH_STEP) return;
    if (isMagnifying) scroll.zoom(pinchedBy);
    else pinched(pinchedBy);
    pinchedBy = 1;
  }

  function tell(): void {
    const at = lookUps.at(-1)?.at;
    if (at && !isNear(at, READ_ON)) lookUps = [];
    moved(current, lookUps[0]?.from ?? readPlace());
  }

  function readPlace(): BookPlace {
    const { share, place } = latest;
    const progress = writeProgress({ chapterIndex: current - 1, share }, chapters.length);
    return { progress, location: place && locate(current, place) };
  }

  async function lookUp(target: ReaderPlace): Promise<void> {
    if (!lookUps.at(-1)?.at) lookUps.pop(); // it was pressed twice
    const before = lookUps.at(-1);
    const own: LookUp = { from: readPlace() };
    lookUps.push(own);
    await goTo(target);
    if (lookUps.at(-1) !== own) return; // the user has gone on meanwhile
    const isBack = before && isNear(before.from, 1); // from a note to its number
    if (isBack) lookUps.length -= 2;
    else own.at = readPlace();
    tell();
  }

  /** By the words: their share of the chapter changes with all that is laid out. */
  function isNear({ location, progress }: BookPlace, windows: number): boolean {
    const { chapterIndex, share } = readProgress(progress, chapters.length);
    return scroll.measure(chapterIndex, share, findOpen(chapterIndex + 1, location)) < windows;
  }

  /** Nothing in a chapter that has been closed, and where the words end the one before it. */
  function findOpen(page: number, location: string | undefined): Range | undefined {
    const chapter = openChapters.get(page);
    try {
      return chapter && location ? readLocation(location, chapter) : undefined;
    } catch {
      return undefined;
    }
  }

  async function resume(place: BookPlace): Promise<void> {
    await findAgain(place);
    isThere = true;
    tell();
  }

  async function findAgain({ progress, location }: BookPlace): Promise<void> {
    try {
      if (location) return await jump({ page: chapterNumberOf(location), location });
    } catch (error) {
      appLogger.warning('The book has changed since it was left', error);
    }
    const { chapterIndex, share } = readProgress(progress, chapters.length);
    // A chapter that is missing doesn't keep the others from being read.
    const others = chapters.map((_, index) => (chapterIndex + index) % chapters.length).slice(1);
    let failure: unknown;
    for (const [attempt, index] of [chapterIndex, ...others].entries()) {
      try {
        return await scroll.show(index, attempt === 0 ? share : 0);
      } catch (error) {
        failure ??= error;
      }
    }
    throw failure;
  }

  async function turn(by: 1 | -1): Promise<void> {
    for (let page = (heading ?? current) + by; chapters[page - 1]; page += by) {
      const isShown = await jump({ page }).then(
        () => true,
        () => false,
      );
      if (isShown) return;
    }
  }

  async function goTo(place: ReaderPlace): Promise<void> {
    try {
      await jump(place);
    } catch (error) {
      appLogger.warning('The book has no such place', error);
      showMessage(texts.somethingWentWrong, { kind: 'error' });
    }
  }

  async function jump({ page, location, url, isFound }: ReaderPlace): Promise<void> {
    if (!chapters[page - 1]) throw new Error(`There is no chapter ${page}`); // it is another edition
    heading = page;
    marks.showFound(isFound ? location : undefined);
    const id = url?.split('#')[1];
    const find = (chapter: Document) => {
      if (location) return readLocation(location, chapter);
      const place = chapter.createRange();
      place.selectNode(findById(chapter, id!) ?? chapter.body ?? chapter.documentElement);
      return place;
    };
    try {
      await scroll.show(page - 1, location || id ? find : 0);
    } finally {
      if (heading === page) heading = undefined;
    }
  }

  /** A place that the chapter doesn't have is its beginning, as in `jump`. */
  function isAhead({ page, url }: ReaderPlace): boolean {
    const chapter = openChapters.get(page);
    const id = url?.split('#')[1];
    const target = page === current && chapter && id && findById(chapter, id);
    if (!target) return false;
    const { share, place } = latest;
    // Who sees the beginning is there, unless a line of the contents has led on to its element.
    if (!place || (share < AT_BEGINNING && place.startContainer.nodeType === Node.TEXT_NODE)) return true;
    const reached = place.startContainer.childNodes[place.startOffset] ?? place.startContainer;
    const { DOCUMENT_POSITION_FOLLOWING, DOCUMENT_POSITION_DISCONNECTED } = Node;
    const isLater = DOCUMENT_POSITION_FOLLOWING | DOCUMENT_POSITION_DISCONNECTED; // or still in the chapter before
    return (reached.compareDocumentPosition(target) & isLater) !== 0;
  }

  function pageOf(url: string): number | undefined {
    const index = chapters.findIndex(chapter => chapter.url === url.split('#')[0]);
    return index < 0 ? undefined : index + 1;
  }
}

/** Nothing where the place is no more than the chapter. */
function locate(page: number, place: Range): string | undefined {
  const { startContainer } = place;
  const root = startContainer.ownerDocument?.documentElement;
  return root && startContainer !== root ? writeLocation(page, place) : undefined;
}

function findById(chapter: Document, id: string): Element | undefined {
  try {
    return chapter.getElementById(decodeURIComponent(id)) ?? undefined;
  } catch {
    return undefined; // no name that an address could have
  }
}
