const WORDS_BEFORE = 3;
const WORDS_AFTER = 50;

/** So many letters hold that many words in nearly all languages. */
const LETTERS_BEFORE = 60;
const LETTERS_AFTER = 400;

/** A few words of what stands before and after, across paragraphs. */
export function readAround({ startContainer, startOffset, endContainer, endOffset }: Range) {
  const before = gather(
    startContainer,
    startContainer.textContent!.slice(0, startOffset),
    'previousNode',
    LETTERS_BEFORE,
  );
  const after = gather(endContainer, endContainer.textContent!.slice(endOffset), 'nextNode', LETTERS_AFTER);
  return {
    before: takeWords(before, -WORDS_BEFORE),
    after: takeWords(after, 0, WORDS_AFTER),
  };
}

function gather(from: Node, own: string, step: 'previousNode' | 'nextNode', enough: number): string {
  const walker = from.ownerDocument!.createTreeWalker(from.ownerDocument!.body, NodeFilter.SHOW_TEXT);
  walker.currentNode = from;
  let text = own;
  let paragraph = findParagraph(from);
  while (text.length < enough && walker[step]()) {
    const next = findParagraph(walker.currentNode);
    const gap = next === paragraph ? '' : ' ';
    paragraph = next;
    const more = walker.currentNode.textContent!;
    text = step === 'nextNode' ? text + gap + more : more + gap + text;
  }
  return text;
}

const findParagraph = (text: Node) =>
  text.parentElement!.closest('p, li, dt, dd, td, th, div, blockquote, h1, h2, h3, h4, h5, h6, body');

/** Keeps the spaces at its ends, which stand between it and what was found. */
const takeWords = (text: string, start: number, end?: number) =>
  (text.replace(/\s+/g, ' ').match(/ ?\S+ ?/gu) ?? []).slice(start, end).join('');
