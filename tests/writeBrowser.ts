import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { findBrowser } from '../src/host/window/findBrowser';

/** The user's browser, but others can look into its windows, and it notes how it was started: in `browser.flags`. */
export function writeBrowser(folder: string): string {
  const file = join(folder, 'browser.sh');
  const script = `#!/bin/sh
printf '%s\\n' "$@" > '${folder}/browser.flags'
exec '${findBrowser()}' --remote-debugging-port=0 "$@" 2>&-
`;
  writeFileSync(file, script, { mode: 0o700 });
  return file;
}
