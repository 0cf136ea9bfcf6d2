import { spawnSync } from 'node:child_process';
import { setUp } from './setUp.js';

// Other programs read the last line. It is there also when a step before the tests fails and ends the process.
let closingLine = '0 passed, 1 failed';
process.once('exit', () => console.log(closingLine));

setUp({ opensWindows: true });
const check = spawnSync('npm', ['run', '--silent', 'check'], { stdio: ['ignore', 'inherit', 'inherit'] });
if (check.status !== 0) process.exit(1);
await makeSampleLibrary();

const { startVitest } = await import('vitest/node');
const vitest = await startVitest('test', process.argv.slice(2), { watch: false });
closingLine = describeResults(vitest);
await vitest.exit();

/** Before the tests, as it keeps every core busy for minutes. Later runs find it in place. */
async function makeSampleLibrary() {
  const notice = setTimeout(() => console.log('Making the films and songs that the tests play …'), 2000);
  const { runnerImport } = await import('vite');
  const { module } = await runnerImport('./sample/library/index.ts');
  await module.buildLibrary(module.findCacheFolder()).catch(console.error); // whatever needs it will fail
  clearTimeout(notice);
}

/** @param {import('vitest/node').Vitest} vitest */
function describeResults({ state }) {
  const modules = state.getTestModules();
  const results = modules.flatMap(module => [...module.children.allTests()]).map(test => test.result().state);
  /** @param {string} wanted */
  const count = wanted => results.filter(result => result === wanted).length;
  // A file can also fail as a whole, and an error can come from outside of any test.
  const failedFiles = modules.filter(module => module.state() === 'failed' && module.errors().length > 0).length;
  const failed = count('failed') + failedFiles + state.getUnhandledErrors().length;
  // The exit code knows of failures that no test has, such as finding no tests at all.
  return `${count('passed')} passed, ${Math.max(failed, process.exitCode ? 1 : 0)} failed, ${count('skipped')} skipped`;
}
