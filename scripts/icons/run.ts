import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

const FONT = 'src/ui/theme/fonts/icons.woff2';
const AXES = { wght: { min: 300, max: 500, default: 400 }, FILL: { min: 0, max: 1 }, GRAD: 0, opsz: 24 };

/** Large, and needed by nobody else: they come for this and go again. */
const PACKAGES = ['subset-font', 'material-symbols'];
const folder = mkdtempSync(join(tmpdir(), 'quorvin-icons-'));
try {
  execFileSync('npm', ['install', '--silent', '--prefix', folder, ...PACKAGES], { stdio: 'inherit' });
  const packages = createRequire(join(folder, 'package.json'));
  const whole = readFileSync(packages.resolve('material-symbols/material-symbols-outlined.woff2'));
  const codePoints = readFileSync('src/ui/Icon.tsx', 'utf8').matchAll(/'\\u([0-9a-f]{4})'/g);
  const letters = Array.from(codePoints, ([, code]) => String.fromCodePoint(Number.parseInt(code!, 16))).join('');
  const cut = packages('subset-font');
  writeFileSync(FONT, await cut(whole, letters, { targetFormat: 'woff2', variationAxes: AXES, noLayoutClosure: true }));
  console.log(`${FONT}: ${letters.length} icons`);
} finally {
  rmSync(folder, { recursive: true });
}
