/*
 * Lists the theme modes as a radio group, in the order of THEME_MODES and with the looks from
 * THEMES. Choosing one writes it to the client settings at once, and the mark follows from the
 * same atom, so there is no local state and nothing to save or undo on closing.
 */
import { useAtom } from 'jotai';
import { THEME_MODES } from '../../common/themeMode';
import { clientSettingsAtom } from '../../core/clientSettings';
import { texts } from '../../l10n';
import { Modal } from '../../ui/controls/Modal';
import { SettingRow } from '../../ui/rows/SettingRow';
import { THEMES } from './THEMES';

/** Stays open, so that the themes can be compared. */
export function ThemeDialog({ onClose }: { onClose(): void }) {
  const [{ themeMode }, choose] = useAtom(clientSettingsAtom);
  return (
    <Modal title={texts.theme} onClose={onClose}>
      <div role="radiogroup" aria-label={texts.theme}>
        {THEME_MODES.map(mode => (
          <SettingRow
            key={mode}
            icon={THEMES[mode].icon}
            label={THEMES[mode].title()}
            description={THEMES[mode].text()}
            isChosen={mode === themeMode}
            onOpen={() => choose({ themeMode: mode })}
          />
        ))}
      </div>
    </Modal>
  );
}
