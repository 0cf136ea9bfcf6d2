import { useAtom, useAtomValue, useSetAtom } from 'jotai';
import { type CSSProperties, useEffect, useEffectEvent } from 'react';
import { clientInfoAtom } from '../../../core/ClientInfo';
import { usageLogAtom } from '../../../core/createUsageLog';
import { texts } from '../../../l10n';
import { pageEntriesAtom } from '../../../pages';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { bookmark, FocusArea, focusArea, focusStart } from '../../../ui/focus';
import { useTour } from '../../../ui/tour/useTour';
import { useRootMark } from '../../../ui/useRootMark';
import { ItemMenuButton } from '../../items';
import { VolumeControl } from '../controls/VolumeControl';
import { PlaybackInfoButton } from '../panels/info/PlaybackInfoButton';
import { areLyricsShownAtom } from './areLyricsShownAtom';
import { Cover } from './Cover';
import { CoverLight } from './CoverLight';
import { coverColoursAtom } from './coverColoursAtom';
import { hearPlayerKey } from './hearPlayerKey';
import { isQueueOpenAtom } from './isQueueOpenAtom';
import styles from './LargeMusicPlayer.module.css';
import { largeMusicPlayerVisibilityAtom } from './largeMusicPlayerVisibilityAtom';
import { listLargeStops } from './listTourStops';
import { Lyrics } from './lyrics/Lyrics';
import { LyricsPageButton } from './lyrics/LyricsPageButton';
import { SongDeck } from './SongDeck';
import { SongQueue } from './SongQueue';
import { SongWords } from './SongWords';
import { songAtom } from './songAtom';
import { useHasComeIn } from './useHasComeIn';
import { useLargePlayerAsPage } from './useLargePlayerAsPage';
import { useLeaving } from './useLeaving';
import { useSwipe } from './useSwipe';

const AREA = 'musicPanel';

interface LargeMusicPlayerProps {
  /** In a window without pages there is nothing that it could make room for. */
  isAlone?: boolean;
}

/** Beside the pages where there is room for both, else over them. */
export function LargeMusicPlayer({ isAlone = false }: LargeMusicPlayerProps) {
  const song = useAtomValue(songAtom);
  const [isWanted, setWanted] = useAtom(largeMusicPlayerVisibilityAtom);
  const isShown = (isWanted || isAlone) && song !== undefined;
  const entry = useLeaving(isShown ? song : undefined);
  const isPage = useLargePlayerAsPage() || isAlone;
  const { isTv = false, isDesktop = true } = useAtomValue(clientInfoAtom) ?? {};
  const state = useAtomValue(playback.stateAtom);
  const isElsewhere = useAtomValue(playback.isElsewhereAtom);
  const colours = useAtomValue(coverColoursAtom);
  const [isQueueOpen, setQueueOpen] = useAtom(isQueueOpenAtom);
  const [areLyricsShown, showLyrics] = useAtom(areLyricsShownAtom);
  const swipe = useSwipe(isUp => {
    if (isUp || isQueueOpen) setQueueOpen(isUp);
    else if (!isAlone) setWanted(false);
  });
  useEffect(() => {
    if (!isShown) return;
    return () => {
      setQueueOpen(false);
      showLyrics(false);
    };
  }, [isShown, setQueueOpen, showLyrics]);
  const form = isPage ? 'page' : 'panel';
  useRootMark('song', isShown ? form : undefined);
  useFocusInside(isShown);
  useMusicLog(isShown);
  useTour('keyLargeAudioPlayerOnboarded1.8.3', useHasComeIn(isShown && !isAlone && !isQueueOpen), listLargeStops);
  useStepBack(song !== undefined, isPage);

  if (!entry) return null;
  const minimize = () => (isAlone ? void playback.close() : setWanted(false));
  return (
    <FocusArea
      name={AREA}
      left={isPage ? undefined : 'page'}
      className={`${styles.player} ${styles[form]} ${isShown ? '' : styles.away}`}
      style={colours as CSSProperties}
      aria-label={texts.nowPlaying}
      data-music={form}
      data-still={state.status !== 'Playing' || undefined}
      inert={!isShown}
      tabIndex={-1} // a press on its words leaves the focus here, so that Back still reaches it
      onBackUp={minimize}
      onKeyDown={hearPlayerKey}
    >
      <CoverLight entry={entry} />
      <div
        className={styles.content}
        data-queue={isQueueOpen || undefined}
        data-lyrics={areLyricsShown || undefined}
        {...swipe}
      >
        <header className={styles.top}>
          {!isAlone && (
            <IconButton
              icon="keyboard_arrow_down"
              label={texts.minimize}
              className={styles.minimize}
              data-tour="minimize"
              onClick={minimize}
            />
          )}
          {areLyricsShown && !isAlone && <LyricsPageButton />}
          {((isDesktop && !isTv) || isElsewhere) && <VolumeControl {...state} isOpen={!isDesktop} />}
          {!isElsewhere && <PlaybackInfoButton />}
          {entry.item && !isAlone && <ItemMenuButton item={entry.item} isInPlayer />}
        </header>
        <SongWords entry={entry} className={styles.words} />
        <div className={styles.place}>
          <div className={styles.cover}>
            <Cover entry={entry} />
          </div>
        </div>
        {areLyricsShown && (
          <div className={styles.lyrics} data-column="">
            <Lyrics />
          </div>
        )}
        <SongDeck entry={entry} />
        <SongQueue />
      </div>
    </FocusArea>
  );
}

/** The next song plays beside the pages again, and whoever opens a page wants to see it. */
function useStepBack(hasSong: boolean, isPage: boolean): void {
  const setWanted = useSetAtom(largeMusicPlayerVisibilityAtom);
  const openPageId = useAtomValue(pageEntriesAtom).at(-1)?.id;
  const makeRoom = useEffectEvent(() => {
    if (isPage) setWanted(false);
  });
  useEffect(() => makeRoom(), [openPageId]);
  useEffect(() => {
    if (!hasSong) setWanted(false);
  }, [hasSong, setWanted]);
}

/** The player has the focus from the start. If it still has it at the end, it gives it back. */
function useFocusInside(isShown: boolean): void {
  useEffect(() => {
    if (!isShown) return;
    const giveBack = bookmark();
    focusStart(AREA);
    return () => {
      const { activeElement } = document;
      const isElsewhere = activeElement !== document.body && !activeElement?.closest(`[data-area=${AREA}]`);
      if (!isElsewhere && !giveBack()) focusArea('page');
    };
  }, [isShown]);
}

function useMusicLog(isShown: boolean): void {
  const log = useAtomValue(usageLogAtom);
  useEffect(() => {
    if (!isShown) return;
    void log?.logScreenView('MusicPlaybackPage', 'MusicPlaybackPage');
    void log?.logAnalyticsEvent('music_playback_started');
  }, [isShown, log]);
}
