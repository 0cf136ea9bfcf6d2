import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';

export type Program = {
  process: ChildProcess;
  /** Ends the program in order, then whatever it left running, and removes its folder. */
  end(): Promise<void>;
};

/** Waits until nobody holds its input any more, then ends the process group $1 and removes the folder $2. */
const KEEPER = 'read -r _; kill -s KILL -- "-$1"; [ -z "$2" ] || rm -rf -- "$2"';

/**
 * Starts a program that never outlives this process, not even one that is killed: the keeper beside it notices, as the
 * system closes the pipe between them.
 */
export function startProgram(
  file: string,
  args: string[],
  { folder = '', env = {} }: { folder?: string; env?: NodeJS.ProcessEnv } = {},
): Program {
  const program = spawn(file, args, {
    detached: true, // a process group of its own, so that all of it can be ended
    env: { ...process.env, ...env },
    stdio: ['ignore', 'pipe', 'inherit', 'pipe', 'pipe'],
  });
  const keeper = spawn('sh', ['-c', KEEPER, 'sh', String(program.pid), folder], {
    detached: true,
    stdio: ['pipe', 'ignore', 'ignore'],
  });
  let ending: Promise<void> | undefined;
  return {
    process: program,
    end() {
      ending ??= end();
      return ending;
    },
  };

  async function end(): Promise<void> {
    if (program.exitCode === null && program.signalCode === null) {
      program.kill();
      await once(program, 'exit');
    }
    keeper.stdin.end();
    await once(keeper, 'exit');
  }
}
