/** A chapter's document as its frame has it, so that places in it are the same. Nothing of it is loaded or shown. */
export async function readChapter(url: string): Promise<Document> {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`Missing in the book: ${url}`);
  const text = await answer.text();
  const chapter = new DOMParser().parseFromString(text, 'application/xhtml+xml');
  return chapter.querySelector('parsererror') ? new DOMParser().parseFromString(text, 'text/html') : chapter;
}
