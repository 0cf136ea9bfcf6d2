import { readFileSync } from 'node:fs';

/** What real servers take and have answered, for tests: `calls.json` and `requests.json` list each call with its file. */
export const readRecorded = (file: string) => JSON.parse(readFileSync(new URL(file, import.meta.url), 'utf8'));
