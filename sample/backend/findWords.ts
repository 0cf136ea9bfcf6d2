import { Refusal } from '../server/Refusal';

const SECONDS_PER_LINE = 8;

/** Of a song that the sample library has without them. */
const WORDS: Record<string, string[]> = {
  Apricot: [
    'You left a stone on the windowsill',
    'and said that it would be a tree',
    'I water it when I cannot sleep',
    'it has not said a word to me',
    'Apricot, apricot',
    'what a lot of summer for a thing so small',
    'Apricot, apricot',
    'there’s a crack of green against the wall',
  ],
};

export function findWords(query: URLSearchParams): object {
  const lines = WORDS[query.get('trackName') ?? ''];
  if (!lines) throw Refusal.empty(404);
  return { synced: true, lyrics: lines.map((line, index) => `[${timeOf(index)}]${line}`).join('\n') };
}

function timeOf(line: number): string {
  const seconds = SECONDS_PER_LINE * (line + 1);
  const pad = (part: number) => String(part).padStart(2, '0');
  return `${pad(Math.floor(seconds / 60))}:${pad(seconds % 60)}.00`;
}
