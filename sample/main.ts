import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { startSample } from './server/startSample';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8096' },
    host: { type: 'string', default: '127.0.0.1' },
    folder: { type: 'string', default: 'dist/library' },
  },
});
mkdirSync(values.folder, { recursive: true });
const sample = await startSample({
  library: { views: [], items: [], artists: [], people: [], genres: [], studios: [], extras: {} },
  port: Number(values.port),
  host: values.host,
  discovery: true,
  stateFile: join(values.folder, 'state.json'),
});
console.log(`To try Quorvin: "Sample library" at ${sample.address}, name "anna", password "sample".`);

for (const reason of ['SIGINT', 'SIGTERM', 'disconnect'] as const) {
  process.once(reason, async () => {
    await sample.stop();
    process.exit();
  });
}
