const LONGEST = 1000;

/** The words that a note is about, as the markup that the database has a place for. */
export function writeQuote(words: string): string {
  const quote = document.createElement('blockquote');
  quote.textContent = words.length > LONGEST ? `${words.slice(0, LONGEST)}…` : words;
  return quote.outerHTML;
}

export const readQuote = (markup = '') =>
  new DOMParser().parseFromString(markup, 'text/html').querySelector('blockquote')?.textContent;
