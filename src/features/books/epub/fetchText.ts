/** A file of a book, in the letters that its first line names. Old books have others than today's. */
export async function fetchText(url: string): Promise<string> {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`Missing in the book: ${url}`);
  const bytes = await answer.arrayBuffer();
  const [, encoding = 'utf-8'] =
    /^[^>]*encoding=["']([\w-]+)/.exec(new TextDecoder().decode(bytes.slice(0, 200))) ?? [];
  return new TextDecoder(encoding).decode(bytes);
}
