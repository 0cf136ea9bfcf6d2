import { fetchText } from './fetchText';

/** A chapter's document as its frame has it, so that places in it are the same. Nothing of it is loaded or shown. */
export async function readChapter(url: string): Promise<Document> {
  const chapter = new DOMParser().parseFromString(await fetchText(url), 'application/xhtml+xml');
  if (!chapter.querySelector('parsererror')) return chapter;
  return new DOMParser().parseFromString(await fetchText(`${url}?html`), 'text/html');
}
