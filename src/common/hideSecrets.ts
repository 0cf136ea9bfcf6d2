import { isSecretName } from './isSecretName';

/** A name before its value, as addresses, headers, JSON and printed objects have it. JSON writes a new line as "\n". */
const NAMES = /(?<!\\)(\\*["'`]?)(?:(?<![\w\\-])|(?<=\\[nrt]))([\w-]+)\1\s*([:=])\s*/g;
const QUOTED = /(\\*["'`])[\s\S]*?(?<!\\)\1/y;
const GROUP = /[[{][^\]}]*/y;
const WORD = /(?:(?!\\[nr])[^\s&#;,"'`)\]}])*/y;
const REST_OF_LINE = /(?:(?!\\[nr]).)*/y;

/**
 * An address or a word of one, where another address is encoded, however often. Without its first condition, a long word
 * would be tried from each of its letters.
 */
const ENCODED = /(?<![^\s"'`])[^\s"'`]*%(?:25)*(?:3[ad]|22)[^\s"'`]*/gi;
/** No program encodes an address in an address in an address more often. */
const MOST_TIMES_ENCODED = 8;

/** The text as a log or an error may hold it: tokens, passwords and cookies are cut, the rest stays. */
export function hideSecrets(text: string): string {
  return hideBelow(MOST_TIMES_ENCODED, text);
}

function hideBelow(timesEncoded: number, text: string): string {
  return hidePlain(text.replace(ENCODED, word => hideEncoded(timesEncoded, word)));
}

/** What holds no secret stays encoded. */
function hideEncoded(timesEncoded: number, word: string): string {
  if (timesEncoded === 0) return '***';
  const plain = word.replace(/%([2-7][\da-f])/gi, (_, code) => String.fromCharCode(Number.parseInt(code, 16)));
  const safe = hideBelow(timesEncoded - 1, plain);
  return safe === plain ? word : safe;
}

function hidePlain(text: string): string {
  let safe = '';
  let done = 0;
  for (const { 0: found, 1: quote, 2: name, 3: sign, index } of text.matchAll(NAMES)) {
    if (index < done || !isSecretName(name!)) continue;
    const start = index + found.length;
    const isHeader = sign === ':' && !quote;
    safe += `${text.slice(done, start)}***`;
    done = endOf([QUOTED, GROUP, isHeader ? REST_OF_LINE : WORD], text, start);
  }
  return (safe + text.slice(done))
    .replace(/\bBearer\s+[^\s"',]+/g, 'Bearer ***')
    .replace(/\bBasic\s+([\w+/-]+=*)/g, (found, value) => (isNameAndPassword(value) ? 'Basic ***' : found))
    .replace(/\/\/[^/\s@]+@/g, '//***@')
    .replace(/([?&]code=)[^\s&#"',:]+/g, '$1***'); // elsewhere a code says what went wrong
}

function endOf(kinds: RegExp[], text: string, start: number): number {
  for (const kind of kinds) {
    kind.lastIndex = start;
    if (kind.test(text)) return kind.lastIndex;
  }
  return start;
}

function isNameAndPassword(value: string): boolean {
  try {
    return atob(value).includes(':');
  } catch {
    return false; // an ordinary word
  }
}
