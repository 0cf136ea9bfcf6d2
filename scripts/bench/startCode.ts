import { readFileSync, statSync } from 'node:fs';
import type { Figure } from './Figure';

const PAGE = 'dist/page/';

/** What the browser reads before anybody sees a page. It grows when a screen is no longer loaded `later`. */
export const startCode: Figure = {
  name: 'start code',
  limit: 640,
  async measure() {
    const files = readFileSync(`${PAGE}index.html`, 'utf8').match(/assets\/[^"]+\.(js|css)/g)!;
    const bytes = files.reduce((sum, file) => sum + statSync(PAGE + file).size, 0);
    return { value: bytes / 1000, details: `kilobytes in ${files.length} scripts and style sheets` };
  },
};
