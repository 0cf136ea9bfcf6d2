import { useAtom, useAtomValue } from 'jotai';
import { ask } from '../../api/ask';
import { operations } from '../../api/jellyfin/operations';
import { THEME_MODES } from '../../common/themeMode';
import { appLogger } from '../../core/appLogger';
import { clientSettingsAtom } from '../../core/clientSettings';
import { describeFailure } from '../../core/describeFailure';
import { useHelp } from '../../features/notices/useHelp';
import { THEMES } from '../../features/settings/THEMES';
import { LOCALES, localeLanguageName, texts } from '../../l10n';
import { locationOf } from '../../pages';
import { requireAccount } from '../../session/accountAtom';
import { signOut } from '../../session/accounts';
import { currentUserAtom } from '../../session/session';
import { capitalize } from '../../ui/capitalize';
import type { MenuAction, MenuEntry } from '../../ui/controls/MenuAction';
import { showMessage } from '../../ui/controls/showMessage';
import { usePageStack } from '../../ui/PageStack';
import { useLocale } from '../../ui/useLocale';

/** What the user can do from everywhere. */
export function useAccountActions(): MenuEntry[] {
  const isAdministrator = useAtomValue(currentUserAtom)?.isAdministrator ?? false;
  const pages = usePageStack();
  const [{ themeMode }, choose] = useAtom(clientSettingsAtom);
  const languages = useLanguageActions();
  const openHelp = useHelp();

  return [
    {
      text: () => texts.scanLibraries,
      icon: 'refresh',
      isAvailable: () => isAdministrator,
      run: scanLibraries,
    },
    {
      text: () => texts.theme,
      icon: 'contrast',
      actions: THEME_MODES.map(mode => ({
        text: THEMES[mode].title,
        icon: THEMES[mode].icon,
        isChosen: () => mode === themeMode,
        run: () => choose({ themeMode: mode }),
      })),
    },
    { text: () => texts.language, icon: 'language', actions: languages },
    {
      text: () => texts.getHelpReportIssue,
      icon: 'help',
      isAvailable: () => openHelp !== undefined,
      run: () => openHelp?.(),
    },
    { text: () => texts.whatsNew, icon: 'new_releases', run: () => pages.go(locationOf('onboarding')) },
    { text: () => texts.settings, icon: 'settings', run: () => pages.push(locationOf('settings')) },
    { text: () => texts.changeServer, icon: 'dns', run: () => pages.push(locationOf('serverSelect')) },
    {
      text: () => texts.logout,
      icon: 'logout',
      async run() {
        if (await leaveAccount()) pages.go('/'); // which leads to the sign-in, also from a page that needs none
      },
    },
  ];
}

/** Each language in its own words, so that a user also finds back from one that they can't read. */
export function useLanguageActions(): MenuAction[] {
  const [current, setLocale] = useLocale();
  return LOCALES.map(locale => ({
    text: () => capitalize(localeLanguageName(locale)),
    isChosen: () => locale === current,
    run: () => setLocale(locale),
  }));
}

/** False as on a full disk: then the next start would find the user signed in, so they stay that now. */
async function leaveAccount(): Promise<boolean> {
  try {
    await signOut();
    return true;
  } catch (error) {
    appLogger.error('The user was not signed out', error);
    showMessage(describeFailure(error), { kind: 'error' });
    return false;
  }
}

async function scanLibraries(): Promise<void> {
  try {
    await ask(requireAccount().server, operations.refreshLibraries);
    showMessage(texts.libraryScanQueued);
  } catch (error) {
    appLogger.error('The libraries were not scanned', error);
    showMessage(texts.couldNotScanLibraries, { kind: 'error' });
  }
}
