import { atom, useAtom, useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { clientSettingsAtom } from '../core/clientSettings';
import { isOfferingNoticesAtom } from '../core/notices';
import { texts } from '../l10n';
import { isFilmPlayingAtom } from '../playback/isFilmPlayingAtom';
import { isUnderWay } from '../playback/PlaybackState';
import { playback } from '../playback/playback';
import { Button } from '../ui/controls/Button';
import { Icon } from '../ui/Icon';
import styles from './HostNotices.module.css';

const isPlayingAtom = atom(get => get(isFilmPlayingAtom) || isUnderWay(get(playback.stateAtom)));

/** Asks in passing whether the desktop may show the app's notices, but never while something plays. */
export function NoticeQuestion() {
  const [isOffering, setIsOffering] = useAtom(isOfferingNoticesAtom);
  const [{ systemNotices: isWanted }, choose] = useAtom(clientSettingsAtom);
  const isShown = !useAtomValue(isPlayingAtom) && isOffering && !isWanted;
  useEffect(() => {
    if (isShown) void choose({ systemNotices: false }); // whoever leaves it unanswered isn't asked again
  }, [isShown, choose]);
  if (!isShown) return null;
  const answer = (systemNotices: boolean) => () => {
    setIsOffering(false);
    void choose({ systemNotices });
  };
  return (
    <div className={styles.notice}>
      <Icon name="notifications" />
      <p className={styles.sentence}>{texts.wantsNotices}</p>
      <Button kind="text" onClick={answer(false)}>
        {texts.no}
      </Button>
      <Button kind="text" onClick={answer(true)}>
        {texts.yes}
      </Button>
    </div>
  );
}
