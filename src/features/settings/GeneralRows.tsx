import { useAtom, useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';
import { clientSettingsAtom } from '../../core/clientSettings';
import { MAKER } from '../../core/MAKER';
import { texts } from '../../l10n';
import { openOverlay } from '../../ui/controls/openOverlay';
import { SettingRow } from '../../ui/rows/SettingRow';
import { DownloadFolderDialog } from './DownloadFolderDialog';
import { openHomeSectionsEditor } from './homeSections/openHomeSectionsEditor';
import { LearnMoreLink } from './LearnMoreLink';
import { THEMES } from './THEMES';
import { ThemeDialog } from './ThemeDialog';

const ABOUT_DIRECT_PLAY = '/getting-started/supported-codec-direct-play';

export function GeneralRows() {
  const { isTv, isXrHeadset } = useAtomValue(clientInfoAtom) ?? {};
  const [settings, choose] = useAtom(clientSettingsAtom);
  const { requireLoginToViewDownloads, downloadFolder, themeMode } = settings;
  return (
    <>
      <SettingRow
        icon="smart_display"
        label={texts.forceDirectPlay}
        description={
          <>
            {texts.directPlayExplained}{' '}
            {!isTv && <LearnMoreLink address={MAKER.website && MAKER.website + ABOUT_DIRECT_PLAY} />}
          </>
        }
        isOn={settings.forceDirectPlay}
        onTurn={isOn => choose({ forceDirectPlay: isOn })}
      />
      <SettingRow
        icon="hd"
        label={texts.hdImagesPosters}
        description={texts.useHigherQualityImagesForPosters}
        isOn={settings.hqPosters}
        onTurn={isOn => choose({ hqPosters: isOn })}
      />
      {isXrHeadset && !isTv && (
        <SettingRow
          icon="menu"
          label={texts.floatingSidebar}
          isOn={settings.floatingDrawerEnabled}
          onTurn={isOn => choose({ floatingDrawerEnabled: isOn })}
        />
      )}
      <SettingRow
        icon="lock"
        label={texts.secureDownloads}
        description={requireLoginToViewDownloads ? texts.onlyLoggedInUsersCanAccess : texts.anyoneCanAccessDownloads}
        isOn={requireLoginToViewDownloads}
        onTurn={isOn => choose({ requireLoginToViewDownloads: isOn })}
      />
      <SettingRow
        icon="folder"
        label={texts.downloadFolder}
        value={downloadFolder || texts.withAppData}
        onOpen={() => openOverlay(close => <DownloadFolderDialog folder={downloadFolder} onClose={close} />)}
      />
      <SettingRow
        icon="contrast"
        label={texts.theme}
        value={THEMES[themeMode].title()}
        onOpen={() => openOverlay(close => <ThemeDialog onClose={close} />)}
      />
      <SettingRow
        icon="dashboard_customize"
        label={texts.customizeHomeScreen}
        onOpen={openHomeSectionsEditor}
        data-tour="homeSections"
      />
    </>
  );
}
