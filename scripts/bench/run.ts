import { book } from './book';
import type { Figure } from './Figure';
import { filmWindow } from './filmWindow';
import { frames } from './frames';
import { gapless } from './gapless';
import { grid } from './grid';
import { handOver } from './handOver';
import { home } from './home';
import { pages } from './pages';
import { play } from './play';
import { queue } from './queue';
import { records } from './records';
import { resume } from './resume';
import { sample } from './sample';
import { seek } from './seek';
import { start } from './start';
import { startCode } from './startCode';

const FIGURES: Figure[] = [
  start,
  startCode,
  pages,
  sample,
  ...home,
  ...records,
  ...grid,
  ...play,
  seek,
  ...frames,
  gapless,
  queue,
  resume,
  ...handOver,
  filmWindow,
  ...book,
];

const name = process.argv[2];
const wanted = FIGURES.filter(figure => !name || figure.name.split(' ')[0] === name);
if (wanted.length === 0) {
  console.error(`There is no figure "${name}". There are: ${FIGURES.map(figure => figure.name).join(', ')}`);
  process.exitCode = 1;
}
for (const { name, limit, measure } of wanted) {
  const { value, details } = await measure();
  const isGood = value <= limit;
  console.log(`${name}: ${value.toFixed(2)}, limit ${limit} (${details})${isGood ? '' : ' TOO HIGH'}`);
  if (!isGood) process.exitCode = 1;
}
