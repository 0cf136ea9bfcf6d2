import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { en } from '../l10n/en';
import { writeFileSafely } from '../storage/writeFileSafely';
import { findIcon } from './notices/findIcon';
import { SHORTCUTS } from './readStartArguments';
import { placeForApps } from './takeDataFolder';

const NAME = 'quorvin.desktop';
/** On Wayland, the browser names its window after the first page's address and the profile, whatever class it is told. */
const WINDOW_ON_WAYLAND = 'chrome-127.0.0.1__-Default';

/** Links into the app open with it from now on, so that a web page can lead back here. Only Linux keeps that in files. */
export function registerLinks(): void {
  const { DISPLAY, WAYLAND_DISPLAY, QUORVIN_DATA } = process.env;
  const hasDesktop = process.platform === 'linux' && (DISPLAY || WAYLAND_DISPLAY);
  if (!hasDesktop || QUORVIN_DATA) return; // an app with a folder of its own leaves nothing outside
  const folder = join(placeForApps(), 'applications');
  const file = join(folder, NAME);
  const entry = describeApp([process.execPath, process.argv[1]!], findIcon());
  try {
    if (existsSync(file) && readFileSync(file, 'utf8') === entry) return;
    mkdirSync(folder, { recursive: true });
    writeFileSafely(file, entry);
    spawn('xdg-mime', ['default', NAME, 'x-scheme-handler/quorvin'], { stdio: 'ignore' }).on('error', () => {});
  } catch {
    // Then the user comes back to the app by themselves.
  }
}

/** As desktops read it. Some know no quotes, so only what needs them has some. */
export function describeApp(command: string[], icon?: string): string {
  const start = command.map(word => (/^[\w./-]+$/.test(word) ? word : quote(word))).join(' ');
  const shortcuts = Object.keys(SHORTCUTS) as (keyof typeof SHORTCUTS)[];
  const actions = shortcuts.map(word => `\n[Desktop Action ${word}]\nName=${en[word]}\nExec=${start} ${word}\n`);
  return `[Desktop Entry]
Type=Application
Name=Quorvin
Exec=${start} %u
${icon ? `Icon=${fileURLToPath(icon)}\n` : ''}MimeType=x-scheme-handler/quorvin;
StartupWMClass=${process.env.WAYLAND_DISPLAY ? WINDOW_ON_WAYLAND : 'Quorvin'}
Categories=AudioVideo;Video;Player;
Actions=${shortcuts.join(';')};
${actions.join('')}`;
}

/** A backslash is read twice: in the line, and in the quotes. */
const quote = (word: string) =>
  `"${word
    .replace(/["`$\\]/g, '\\$&')
    .replaceAll('\\', '\\\\')
    .replaceAll('%', '%%')}"`;
