import { setUp } from './setUp.js';

// Runs one of the tools beside this file, such as "bench". They are written like the app itself, so Vite reads them.
const [tool] = process.argv.splice(2, 1);
setUp({ opensWindows: true });
const { runnerImport } = await import('vite');
await runnerImport(`./scripts/${tool}/run.ts`);
