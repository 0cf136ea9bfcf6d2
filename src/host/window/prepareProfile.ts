import { mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { isDeepStrictEqual } from 'node:util';
import { writeFileSafely } from '../../storage/writeFileSafely';

/** As the browser's settings write it. */
const NEVER = 2;
/** The browser's name for the window: host and path of the page that opens first. */
const WINDOW = '127.0.0.1_/';
/** The browser itself would begin with half a screen. It moves this in where the screen is smaller. */
const FIRST_PLACE = {
  ...{ left: 240, top: 90, right: 1680, bottom: 990, maximized: false },
  ...{ work_area_left: 0, work_area_top: 0, work_area_right: 1920, work_area_bottom: 1080 },
};

interface Settings {
  net?: object;
  browser?: { app_window_placement?: Places };
}
type Places = { [name: string]: Places };

/** Changes the settings for which the browser has no flag, before it starts. */
export function prepareProfile(profileFolder: string): void {
  const folder = join(profileFolder, 'Default');
  const file = join(folder, 'Preferences');
  const settings = readSettings(file);
  const places = settings.browser?.app_window_placement;
  const lastPlace = WINDOW.split('.').reduce<Places | undefined>((level, part) => level?.[part], places);
  const wanted = {
    ...settings,
    // Has it connect to nobody before something is really fetched there. It would do so even for what a page may not
    // fetch, and thus tell whoever has written a book that it is open.
    net: { ...settings.net, network_prediction_options: NEVER },
    credentials_enable_service: false, // it would offer to save passwords, while the app keeps sign-ins itself
    translate: { enabled: false }, // it would offer English to whoever has the app in another language
    // It takes the dots in the name for levels when it notes the window's place, but not when it looks for that.
    browser: { ...settings.browser, app_window_placement: { ...places, [WINDOW]: lastPlace ?? FIRST_PLACE } },
  };
  if (isDeepStrictEqual(wanted, settings)) return;
  try {
    mkdirSync(folder, { recursive: true, mode: 0o700 }); // only the user may read it
    writeFileSafely(file, JSON.stringify(wanted));
  } catch {
    // The disk is full, of which others tell. The window opens all the same.
  }
}

function readSettings(file: string): Settings {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    return {}; // none yet, or the browser would begin anew too
  }
}
