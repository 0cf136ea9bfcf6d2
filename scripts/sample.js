import { setUp } from './setUp.js';

setUp();
await import(new URL('../dist/sample/main.js', import.meta.url).href);
