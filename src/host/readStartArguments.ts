import { parseArgs } from 'node:util';
import type { MachineDescription } from '../platform/Machine';
import type { LaunchedWindow } from '../platform/Windows';

type DeviceKind = MachineDescription['deviceKind'];

export interface StartArguments {
  /** For people who test: the kind of device to behave as. */
  deviceKind?: DeviceKind;
  /** What a link on another page or in a message opens in the app, or a shortcut of a launcher. */
  appLink?: string;
  /** What a launcher wants beside the main window. */
  window?: LaunchedWindow;
}

const DEVICE_KINDS: DeviceKind[] = ['phone', 'tablet', 'tv', 'desktop'];
/** A desktop that gives each film a window asks with this word, and with the number that it will call it by. */
const DESKTOP_WORD = 'multi_window';
/** The launchers of headsets have the others. */
const WINDOWS: Record<string, LaunchedWindow['shows']> = {
  [DESKTOP_WORD]: 'film',
  xr_video_only: 'film',
  xr_control_only: 'controls',
};
/** The page follows web addresses of its maker only. */
const APP_LINK = /^(quorvin|https):\/\//i;
/** The words of shortcuts, and where they lead. */
export const SHORTCUTS = { discoverMovies: '/discover/movie', discoverTvShows: '/discover/show' } as const;
/** A library's id follows. */
const LIBRARY_SHORTCUT = 'action_library_';

/** Others are no concern of the app: desktops add their own. */
export function readStartArguments(args: string[]): StartArguments {
  const { values, positionals } = parseArgs({
    args,
    options: { tv: { type: 'boolean' }, device: { type: 'string' } },
    allowPositionals: true,
    strict: false,
  });
  const device = values.tv ? 'tv' : values.device;
  const deviceKind = DEVICE_KINDS.find(kind => kind === device);
  if (device !== undefined && !deviceKind) throw new Error(`--device is one of ${DEVICE_KINDS.join(', ')}.`);
  return { deviceKind, appLink: positionals.map(readLink).find(Boolean), window: readWindow(args) };
}

function readLink(text: string): string | undefined {
  if (Object.hasOwn(SHORTCUTS, text)) return SHORTCUTS[text as keyof typeof SHORTCUTS];
  if (text.startsWith(LIBRARY_SHORTCUT)) return `/library/${encodeURIComponent(text.slice(LIBRARY_SHORTCUT.length))}`;
  return APP_LINK.test(text) ? text : undefined;
}

function readWindow([word = '', id, text]: string[]): LaunchedWindow | undefined {
  if (!Object.hasOwn(WINDOWS, word)) return undefined;
  if (word === DESKTOP_WORD && id === undefined) throw new Error('args must have at least 2 elements');
  return {
    shows: WINDOWS[word]!,
    number: /^[1-9]\d{0,14}$/.test(id ?? '') ? Number(id) : undefined,
    message: readMessage(text),
  };
}

/** Address and sign-in stay behind: the window uses those of this installation. */
function readMessage(text?: string): string | undefined {
  try {
    const { playbackState } = JSON.parse(text || '{}');
    return playbackState && JSON.stringify({ playbackState });
  } catch {
    console.error('What the window should play could not be read'); // the text may hold a sign-in
    return undefined;
  }
}
