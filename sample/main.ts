/*
 * Starts the sample server, the request service and the backend one after the other, then builds
 * the library while they already answer. They share one stop function, which signals, the loss of
 * the parent process and a failed build all go through.
 */
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { startBackend, USUAL_BACKEND_PORT } from './backend/startBackend';
import { buildAside, findCacheFolder } from './library';
import { startRequestService, USUAL_PORT } from './requests/startRequestService';
import { DISCOVERY_PORT } from './server/answerDiscovery';
import { startSample } from './server/startSample';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8096' },
    host: { type: 'string', default: '127.0.0.1' },
    folder: { type: 'string', default: 'dist/sample-library' },
    media: { type: 'string', default: findCacheFolder() },
    titles: { type: 'string', default: '0' },
  },
});
const sample = await startSample({
  port: Number(values.port),
  host: values.host,
  discoveryPort: DISCOVERY_PORT,
  stateFile: join(values.folder, 'state.json'),
});
/**
 * Only "0" as the port lets the system pick free ones here too; with another `--port`, this
 * service and the backend keep their usual ports.
 */
const requests = await startRequestService({ port: values.port === '0' ? 0 : USUAL_PORT, host: values.host });
const backend = await startBackend({
  port: values.port === '0' ? 0 : USUAL_BACKEND_PORT,
  host: values.host,
  stateFile: join(values.folder, 'linked.json'),
});
const stop = () => Promise.all([sample.stop(), requests.stop(), backend.stop()]);
const end = () => stop().finally(process.exit);
process.once('SIGINT', end).once('SIGTERM', end);

// Where an app has started this server, it ends with it, and so does what makes films here, in the same process group.
const endAll = () => stop().finally(() => process.kill(-process.pid, 'SIGKILL'));
// The channel may have closed during the starts above, before anyone listened for it. Without a
// parent's channel the value is undefined, so a start from a terminal goes on.
if (process.connected === false) await endAll();
process.once('disconnect', endAll);

console.log(`To try Quorvin: "Sample library" at ${sample.address}, name "anna", password "sample".`);
console.log(`To request what it lacks: the same name and password at ${requests.address}.`);
console.log(`For Trakt, start Quorvin with QUORVIN_BACKEND=${backend.address}`);
try {
  await buildAside(values.media, { titles: Number(values.titles), show: sample.open });
  sample.tell('LibraryChanged', {}); // whoever has signed in meanwhile sees only what there was
  console.log('The sample library is complete.');
} catch (error) {
  console.error(`The sample library could not be made: ${(error as Error).message}`);
  // Sets only the code, so that the services can still stop in order before the process ends.
  process.exitCode = 1;
  await stop();
}
