import { once } from 'node:events';
import { existsSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Program, startProgram } from './startProgram';

export type App = Program & {
  dataFolder: string;
  /** What it has printed so far. */
  output(): string;
  /** Where to open it, which it tells when it has no window. */
  address(): Promise<string>;
};

type AppOptions = {
  args?: string[];
  /** Without a screen named here the app opens no window. */
  env?: NodeJS.ProcessEnv;
  /** Another app's, to start a second one beside it. Else the app gets its own, until it ends. */
  dataFolder?: string;
  /** Is shown around, while everybody else knows the app already. */
  isNewcomer?: boolean;
};

const SEEN_TOURS = {
  'keyOnboardedFirstLaunch1.10.0': true,
  keyHomepageOnboarded: true,
  keyLibraryPageOnboarded: true,
  keySettingsPageOnboarded: true,
  keyMiniAudioPlayerOnboarded: true,
  'keyLargeAudioPlayerOnboarded1.8.3': true,
};

/** Starts the built app. */
export function runApp({ args = [], env = {}, dataFolder, isNewcomer }: AppOptions = {}): App {
  const ownFolder = dataFolder ? undefined : mkdtempSync(join(tmpdir(), 'quorvin-'));
  const folder = dataFolder ?? ownFolder!;
  const preferences = join(folder, 'preferences.json');
  if (!isNewcomer && !existsSync(preferences)) writeFileSync(preferences, JSON.stringify(SEEN_TOURS));
  const program = startProgram(process.execPath, ['dist/host/main.js', ...args], {
    env: { DISPLAY: '', WAYLAND_DISPLAY: '', QUORVIN_DATA: folder, ...env },
    folder: ownFolder,
  });
  const { stdout } = program.process;
  let output = '';
  stdout!.setEncoding('utf8').on('data', text => {
    output += text;
  });
  return {
    ...program,
    dataFolder: folder,
    output: () => output,
    async address() {
      for (;;) {
        const [address] = /http:\S+(?=\s)/.exec(output) ?? [];
        if (address) return address;
        if (program.process.exitCode !== null) throw new Error(`The app ended at its start. It printed: ${output}`);
        await Promise.race([once(stdout!, 'data'), once(program.process, 'exit')]);
      }
    },
  };
}
