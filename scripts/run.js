import { setUp } from './setUp.js';

// Runs one of the tools beside this file, such as "bench". They are written like the app itself, so Vite reads them.
setUp({ opensWindows: true }); // first, as a newer Node may take over with the same words
const [tool] = process.argv.splice(2, 1);
const { runnerImport } = await import('vite');
await runnerImport(`./scripts/${tool}/run.ts`);
