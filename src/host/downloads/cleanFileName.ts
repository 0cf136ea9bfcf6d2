/** What Windows keeps for devices, whatever ending follows. */
const RESERVED = /^(con|prn|aux|nul|com\d|lpt\d)(?=\.|$)/i;
/** Of all usual file systems; the ending of an unfinished file needs some of it. */
const MOST_BYTES = 240;
const LONGEST_ENDING = 10;

/** The name as every usual file system takes it. It can't lead to another folder. */
export function cleanFileName(name: string): string {
  const clean = name
    .normalize('NFC')
    .replace(/[\p{C}\p{Zl}\p{Zp}/\\:*?"<>|]/gu, '-')
    .replace(/^[\s.]+|(?<![\s.])[\s.]+$/g, '')
    .replace(RESERVED, '$1-');
  if (Buffer.byteLength(clean) <= MOST_BYTES) return clean || '-';
  const [ending = ''] = new RegExp(`\\.[^.\\s]{1,${LONGEST_ENDING}}$`).exec(clean) ?? [];
  return shorten(clean.slice(0, clean.length - ending.length), MOST_BYTES - Buffer.byteLength(ending)) + ending;
}

/** Whole letters only. */
function shorten(text: string, mostBytes: number): string {
  let bytes = 0;
  let short = '';
  for (const { segment } of new Intl.Segmenter().segment(text)) {
    bytes += Buffer.byteLength(segment);
    if (bytes > mostBytes) return short.trimEnd();
    short += segment;
  }
  return short;
}
