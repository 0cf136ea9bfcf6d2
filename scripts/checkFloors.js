import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** The folders of `src/`, from the ground up: each imports only from those before it. */
const FLOORS = [
  ...['platform', 'common', 'l10n', 'records'],
  ...['storage', 'host'], // the Node side, which the page's types don't know
  ...['api', 'core', 'ui', 'pages', 'session', 'playback', 'downloads', 'features', 'app', 'gallery'],
];
const BESIDE_THE_APP = /^\.\.\/(sample|scripts|tests)\b/;
/** Whatever leads from one file to another: imports of all kinds, and what a worker or a style names. */
const PATHS = /(['"`])(\.\.?(?:\/[^'"`\s]*)?)\1/g;

const files = readdirSync('src', { encoding: 'utf8', recursive: true }).filter(file =>
  /\/.*\.(js|tsx?|css)$/.test(file),
);
const faults = files.flatMap(file =>
  [...readFileSync(join('src', file), 'utf8').matchAll(PATHS)].flatMap(([, , path = '']) => {
    const fault = findFault(file, join(dirname(file), path));
    return fault ? `src/${file} imports ${path}, but ${fault}.` : [];
  }),
);
for (const fault of faults) console.error(fault);
process.exitCode = faults.length > 0 ? 1 : 0;

/**
 * Both paths begin in `src/`.
 *
 * @param {string} file
 * @param {string} imported
 */
function findFault(file, imported) {
  const [floor = '', feature] = file.split('/');
  const [otherFloor = '', otherFeature, inside] = imported.split('/');
  if (!FLOORS.includes(floor)) return `${floor}/ has no floor yet: scripts/checkFloors.js lists them`;
  if (FLOORS.indexOf(floor) < FLOORS.indexOf(otherFloor)) return `${floor}/ lies below ${otherFloor}/`;
  if (BESIDE_THE_APP.test(imported) && !file.includes('.test.')) return 'the app does without what lies beside src/';
  if (floor !== 'features' || otherFloor !== floor || otherFeature === feature) return undefined;
  if (feature === 'items') return 'items/ does without other features';
  return inside ? `others use only the index.ts of ${otherFeature}/` : undefined;
}
