/*
 * Shows two switches whose settings only work with a plugin on the server. Switching one on first
 * opens a question, and its answer is what gets stored; switching off stores false without asking.
 * Opening a row, as opposed to turning its switch, merely explains the feature.
 */
import { useAtom } from 'jotai';
import { clientSettingsAtom } from '../../core/clientSettings';
import { texts } from '../../l10n';
import { confirm } from '../../ui/controls/confirm';
import { showInfo } from '../../ui/controls/showInfo';
import { SettingRow } from '../../ui/rows/SettingRow';
import { LearnMoreLink } from './LearnMoreLink';

const INTRO_SKIPPER = 'https://github.com/intro-skipper/intro-skipper';

/** What needs a plugin on the server, which the user is asked for before it is switched on. */
export function PluginRows() {
  const [{ enableSkipIntro, enableJellyScrub }, choose] = useAtom(clientSettingsAtom);
  // The `&&` in onTurn calls this only when isOn is true. A refusal therefore writes false, the
  // value that was there already, and the switch stays off until the question is answered.
  const askForIntroSkipper = () =>
    confirm({
      message: (
        <>
          {texts.introSkipperNeeded} <LearnMoreLink address={INTRO_SKIPPER} />
        </>
      ),
      confirmText: texts.haveItInstalled,
    });
  const askForJellyScrub = () => confirm({ message: texts.jellyScrubNeeded, confirmText: texts.haveItInstalled });
  return (
    <>
      <SettingRow
        icon="fast_forward"
        isIconLit={enableSkipIntro}
        label={texts.skipIntroButton}
        isOn={enableSkipIntro}
        onTurn={async isOn => choose({ enableSkipIntro: isOn && (await askForIntroSkipper()) })}
        onOpen={() => showInfo(texts.thisPluginMakesTheIntroSkipper, texts.skipIntroButton)}
      />
      <SettingRow
        icon="image"
        isIconLit={enableJellyScrub}
        label={texts.jellyScrub}
        isOn={enableJellyScrub}
        onTurn={async isOn => choose({ enableJellyScrub: isOn && (await askForJellyScrub()) })}
        onOpen={() => showInfo(texts.jellyscrubEnablesTrickplayOnYourJellyfin)}
      />
    </>
  );
}
