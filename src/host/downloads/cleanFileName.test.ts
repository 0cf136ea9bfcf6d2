import { expect, it } from 'vitest';
import { cleanFileName } from './cleanFileName';

it.each([
  ['Café - default', 'Café - default'],
  ['../../etc/passwd', '-..-etc-passwd'],
  ['C:\\Windows\\win.ini', 'C--Windows-win.ini'],
  ['line\nbreak\u0000 and \u202Egnp.exe', 'line-break- and -gnp.exe'],
  ['. .', '-'],
  ['', '-'],
  ['NUL.mkv', 'NUL-.mkv'],
  ['Nullarbor', 'Nullarbor'],
  ['Cafe\u0301. ', 'Café'],
  [`${'👩‍🚀'.repeat(99)}.mkv`, `${'👩-🚀'.repeat(26)}.mkv`],
])('makes a file name of "%s"', (name, fileName) => expect(cleanFileName(name)).toBe(fileName));
