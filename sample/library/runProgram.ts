import { execFile } from 'node:child_process';
import { availableParallelism } from 'node:os';

const waiting: (() => void)[] = [];
let free = availableParallelism();

/** Runs ffmpeg or the like and answers what it printed. No more of them run at once than the machine has cores. */
export async function runProgram(name: string, args: string[]): Promise<Buffer> {
  if (free > 0) free--;
  else await new Promise<void>(start => waiting.push(start));
  try {
    return await run(name, args);
  } finally {
    const next = waiting.shift();
    if (next) next();
    else free++;
  }
}

function run(name: string, args: string[]): Promise<Buffer> {
  return new Promise((resolve, reject) => {
    const options = { encoding: 'buffer', maxBuffer: 64 * 1024 * 1024 } as const;
    execFile(name, args, options, (error, stdout, stderr) => {
      if (error) reject(new Error(`${name} failed: ${stderr.toString().trim() || error.message}`, { cause: error }));
      else resolve(stdout);
    });
  });
}
