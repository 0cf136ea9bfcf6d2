// A process of its own: unpacking takes its thread for as long as it lasts, and a broken file may end it.
import { rmSync } from 'node:fs';
import { createBirpc } from 'birpc';
import { createExtractorFromFile } from 'node-unrar-js';

const [path = '', folder = ''] = process.argv.slice(2);
process.once('disconnect', () => {
  rmSync(folder, { recursive: true, force: true }); // the host may have ended without a word
  process.exit();
});

let count = 0;
const archive = await createExtractorFromFile({
  filepath: path,
  targetPath: folder,
  filenameTransform: () => `${++count}`, // what the archive calls it may lead out of the folder
});
const { arcHeader, fileHeaders } = archive.getFileList();
const files = [...fileHeaders].filter(({ flags }) => !flags.directory);

/** In a solid archive a file needs all before it, so they come in order, and each only once. */
const inOrder = arcHeader.flags.solid ? archive.extract({ files: ({ flags }) => !flags.directory }).files : undefined;
/** @type {Map<string, string>} */
const unpacked = new Map();

/** @type {import('./openRar').Unpacker} */
const calls = {
  listFiles: () => files.map(({ name, unpSize }) => [name, unpSize]),
  unpack(name) {
    for (;;) {
      const done = unpacked.get(name);
      if (done) return done;
      const next = inOrder ? inOrder.next().value : [...archive.extract({ files: [name] }).files][0];
      if (!next) throw new Error('It is not whole');
      unpacked.set(next.fileHeader.name, `${count}`);
    }
  },
};
createBirpc(calls, { post: message => process.send?.(message), on: hear => process.on('message', hear) });
