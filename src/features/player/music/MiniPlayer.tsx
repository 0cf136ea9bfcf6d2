import { useAtom, useAtomValue, useSetAtom } from 'jotai';
import { type CSSProperties, type MouseEvent, useEffect } from 'react';
import { usageLogAtom } from '../../../core/createUsageLog';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { FocusArea, type FocusAreaProps } from '../../../ui/focus';
import { useTour } from '../../../ui/tour/useTour';
import { useRootMark } from '../../../ui/useRootMark';
import { CastButton } from '../../cast';
import { ItemMenuButton } from '../../items';
import { NextEntryButton } from '../controls/NextEntryButton';
import { PreviousEntryButton } from '../controls/PreviousEntryButton';
import { RepeatModeButton } from '../controls/RepeatModeButton';
import { SeekBar } from '../controls/SeekBar';
import { ShuffleButton } from '../controls/ShuffleButton';
import { TimeLabel } from '../controls/TimeLabel';
import { Cover } from './Cover';
import { coverColoursAtom } from './coverColoursAtom';
import { hearPlayerKey } from './hearPlayerKey';
import { isQueueOpenAtom } from './isQueueOpenAtom';
import { largeMusicPlayerVisibilityAtom } from './largeMusicPlayerVisibilityAtom';
import { listMiniStops } from './listTourStops';
import { MainButton } from './MainButton';
import styles from './MiniPlayer.module.css';
import { ProgressLine } from './ProgressLine';
import { SongWords } from './SongWords';
import { besidePagesAtom } from './songAtom';
import { useHasComeIn } from './useHasComeIn';
import { useLargePlayerAsPage } from './useLargePlayerAsPage';
import { useLeaving } from './useLeaving';
import { useLowerEdge } from './useLowerEdge';
import { usePauseKey } from './usePauseKey';
import { useSwipe } from './useSwipe';

/** Stands at the lower edge of every page while something plays beside it. A press on it opens the large player. */
export function MiniPlayer({ left, up }: Pick<FocusAreaProps, 'left' | 'up'>) {
  const beside = useAtomValue(besidePagesAtom);
  const entry = useLeaving(beside);
  const { queue } = useAtomValue(playback.stateAtom);
  const [isLarge, setLarge] = useAtom(largeMusicPlayerVisibilityAtom);
  const isShown = beside !== undefined && !isLarge;
  const setQueueOpen = useSetAtom(isQueueOpenAtom);
  const edge = useLowerEdge(isShown);
  useRootMark('song', isShown ? 'mini' : undefined);
  const colours = useAtomValue(coverColoursAtom);
  const log = useAtomValue(usageLogAtom);
  useEffect(() => {
    if (isShown) void log?.logScreenView('MiniAudioPlayer', 'MiniAudioPlayer');
  }, [isShown, log]);
  usePauseKey(beside?.item?.mediaType === 'audio');
  const maximize = () => (beside?.isVideo ? playback.setAside(false) : setLarge(true));
  const swipe = useSwipe(isUp => isUp && maximize());
  const isLargeOneAPage = useLargePlayerAsPage();
  useTour('keyMiniAudioPlayerOnboarded', useHasComeIn(isShown && !beside.isVideo), () =>
    listMiniStops(isLargeOneAPage),
  );
  if (!entry) return null;

  const isSong = !entry.isVideo;
  const isAmongOthers = isSong || queue.length > 1;
  const openQueue = () => {
    setQueueOpen(true);
    maximize();
  };
  const press = ({ target }: MouseEvent) => {
    if (!(target as Element).closest('button, input, dialog, [popover]')) maximize();
  };
  return (
    <FocusArea
      ref={edge}
      name="miniPlayer"
      left={left}
      up={up}
      down="notices"
      className={`${styles.mini} ${isShown ? '' : styles.away}`}
      style={colours as CSSProperties}
      aria-label={texts.nowPlaying}
      inert={!isShown}
      onClick={press}
      {...swipe}
      onKeyDown={hearPlayerKey}
    >
      <ProgressLine className={styles.progress} />
      <div className={styles.inner}>
        {/* Left and Right lead along these, not onto the time line below them, which needs both keys for itself. */}
        <div className={styles.line} data-line="">
          <button
            type="button"
            className={`${styles.cover} ${isSong ? '' : styles.poster}`}
            aria-label={texts.maximize}
            data-tour="miniCover"
            onClick={maximize}
          >
            <Cover entry={entry} />
          </button>
          <SongWords entry={entry} className={styles.words} />
          <div className={styles.buttons}>
            {isSong && <ShuffleButton className={styles.wide} />}
            {isAmongOthers && <PreviousEntryButton className={styles.wide} />}
            <MainButton className={styles.main} />
            {isAmongOthers && <NextEntryButton />}
            {isSong && <RepeatModeButton className={styles.wide} />}
          </div>
          <div className={styles.tail}>
            <IconButton icon="stop" label={texts.stop} isOn onClick={playback.close} />
            <CastButton className={styles.wide} />
            {isSong && (
              <IconButton icon="queue_music" label={texts.queue} className={styles.wide} onClick={openQueue} />
            )}
            <IconButton
              icon="open_in_full"
              label={texts.maximize}
              className={styles.wide}
              data-tour="maximize"
              onClick={maximize}
            />
            {entry.item && (
              <span className={styles.wide}>
                <ItemMenuButton item={entry.item} isInPlayer />
              </span>
            )}
          </div>
        </div>
        <div className={styles.times}>
          <SeekBar />
          <TimeLabel />
        </div>
      </div>
    </FocusArea>
  );
}
