import { useAtomValue } from 'jotai';
import { type KeyboardEvent, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { clientInfoAtom } from '../../../core/ClientInfo';
import { windowNumber } from '../../../core/host';
import type { PlaybackState } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { ListState } from '../../../ui/cards';
import { Announcement } from '../../../ui/controls/Announcement';
import { Spinner } from '../../../ui/controls/Spinner';
import { bookmark, focusStart, isForOthers } from '../../../ui/focus';
import { coverAtom } from '../../../ui/player/coverAtom';
import { useControls } from '../../../ui/player/useControls';
import { usePlayerLayout } from '../../../ui/player/usePlayerLayout';
import { useCoverTitle } from '../../../ui/usePageTitle';
import { useRootMark } from '../../../ui/useRootMark';
import { FilmCards } from '../cards/FilmCards';
import { isKeyOfCard } from '../cards/isKeyOfCard';
import { describeTrouble } from '../controls/describeTrouble';
import { Elsewhere } from './Elsewhere';
import { FilmControls } from './FilmControls';
import { JumpSigns } from './JumpSigns';
import styles from './PlayerScreen.module.css';
import { smallWindowAtom } from './pictureInPicture';
import { pressFilmKey } from './pressFilmKey';
import { RemoteControls } from './RemoteControls';
import { StartPlaceholder } from './StartPlaceholder';
import { SubtitleLines } from './SubtitleLines';
import { toggleFullscreen } from './toggleFullscreen';
import { useFilmLog } from './useFilmLog';
import { useLiftedSubtitles } from './useLiftedSubtitles';
import { usePresses } from './usePresses';
import { useRestInBackground } from './useRestInBackground';
import { VideoPictures } from './VideoPictures';
import { FilmWindowControls } from './window/FilmWindowControls';

const AREA = 'player';

/**
 * The film fills the window, and all else lies over it while it is needed. While the film has a small window of its own,
 * only the element that feeds it is left here.
 */
export function PlayerScreen({ entry, state }: { entry: QueueEntry; state: PlaybackState }) {
  const { status, trouble } = state;
  const layout = usePlayerLayout();
  const dialog = useRef<HTMLDialogElement>(null);
  const isApart = useAtomValue(smallWindowAtom) !== undefined;
  const isElsewhere = useAtomValue(playback.isElsewhereAtom);
  const isInWindow = useAtomValue(playback.playerTypeAtom) === 'window'; // which has cards of its own
  const isXrHeadset = useAtomValue(clientInfoAtom)?.isXrHeadset;
  const cover = useAtomValue(coverAtom);
  const isCovered = cover !== undefined;
  const hasStarted = useHasStarted(entry, status);
  useFilmLog(entry, hasStarted);
  const hasFailed = status === 'Error';
  const { hear, areShown, listeners } = useControls({
    isPaused: state.isPaused ?? false,
    isAlone: hasFailed || isElsewhere,
    isCovered,
    startHidden: true,
  });
  const presses = usePresses(hear);
  useRestInBackground((layout !== 'pointer' || isXrHeadset === true) && !isApart);

  useRootMark('film', isApart ? undefined : '');
  useCoverTitle(isApart ? undefined : entry.title);
  useLayoutEffect(() => {
    if (isApart) return;
    const element = dialog.current!;
    const giveFocusBack = bookmark();
    element.showModal();
    return () => {
      element.close();
      giveFocusBack();
      toggleFullscreen(false);
    };
  }, [isApart]);

  // On a device in the hand a film has all of the screen. Only at first, while the browser takes the press for a wish.
  const isInHand = layout === 'touch';
  useEffect(() => {
    if (isInHand) toggleFullscreen(true);
  }, [isInHand]);

  const showsWait = layout !== 'touch' || !areShown; // else the play button in the middle does

  useLiftedSubtitles(dialog, areShown && !isApart);

  // Hidden controls can't hold the focus: until they are back, the screen itself hears the keys.
  const first = !isApart && areShown && (hasFailed ? 'retry' : 'play');
  const reached = useRef<HTMLElement>(undefined); // the control that Tab has led to, which gets it back
  const noteReached = ({ key }: KeyboardEvent) => {
    const control = document.activeElement as HTMLElement;
    const isReached = key === 'Tab' && control.matches('[data-bars] :not([data-main], [data-seek])');
    if (control !== reached.current) reached.current = isReached ? control : undefined;
  };
  const forgetReached = () => {
    reached.current = undefined; // it has done its work: a later key must not do it again
  };
  useLayoutEffect(() => {
    const control = first === 'play' ? reached.current : undefined;
    control?.focus();
    if (control && control === document.activeElement) return;
    if (first) focusStart(AREA);
    else if (!isApart) dialog.current!.focus();
  }, [first, isApart]);

  const hearKey = (event: KeyboardEvent) => {
    if (isKeyOfCard(event, layout === 'tv')) return;
    hear('used');
    if (isForOthers(event) || (event.target as Element).closest('[popover]')) return;
    const isTaken = pressFilmKey(event, areShown || reached.current !== undefined, layout === 'tv');
    const bringsControls = !areShown && /^(Arrow|Tab)/.test(event.key); // and does nothing else
    if (isTaken || bringsControls) event.preventDefault();
  };
  const looks = [styles.player, styles[layout], !areShown && styles.quiet, cover === 'beside' && styles.covered];
  return (
    <dialog
      ref={dialog}
      className={looks.filter(Boolean).join(' ')}
      aria-label={entry.title}
      tabIndex={-1}
      data-area={AREA}
      inert={isApart}
      onCancel={event => event.preventDefault()}
      onKeyDown={hearKey}
      onKeyUp={noteReached}
      onClickCapture={forgetReached}
      onChangeCapture={forgetReached}
      {...listeners}
    >
      <Announcement />
      <VideoPictures {...presses.listeners} />
      {!isApart && (
        <>
          {isElsewhere ? (
            <Elsewhere entry={entry} />
          ) : (
            <StartPlaceholder
              key={entry.key}
              entry={entry}
              isOver={hasStarted}
              hasFailed={hasFailed}
              canClose={!areShown}
              showsWait={showsWait}
            />
          )}
          {status === 'Buffering' && hasStarted && !isElsewhere && showsWait && (
            <div className={`${styles.centre} ${styles.wait}`}>
              <Spinner isOnArt />
            </div>
          )}
          {hasFailed && (
            <div className={`${styles.centre} ${styles.trouble}`} data-first="">
              <ListState look="failed" title={describeTrouble(trouble)} onRetry={playback.retry} />
            </div>
          )}
          <JumpSigns taps={presses.taps} />
          {isElsewhere ? (
            <RemoteControls state={state} areShown={areShown} />
          ) : (
            <>
              {windowNumber === 0 && <FilmControls entry={entry} state={state} areShown={areShown} />}
              {windowNumber !== 0 && !isXrHeadset && (
                <FilmWindowControls entry={entry} state={state} areShown={areShown} />
              )}
            </>
          )}
          {!isInWindow && (
            <FilmCards
              entry={entry}
              state={state}
              isInSight={hasStarted && !hasFailed && !isCovered}
              areControlsShown={areShown}
            />
          )}
          {!isElsewhere && <SubtitleLines className={styles.subtitle} />}
        </>
      )}
    </dialog>
  );
}

/** Whether the entry's own picture has been there. */
function useHasStarted({ key }: QueueEntry, status: PlaybackState['status']): boolean {
  const [startedKey, setStartedKey] = useState<string>();
  const isRunning = status === 'Playing' || status === 'Paused';
  if (isRunning && startedKey !== key) setStartedKey(key);
  return isRunning || startedKey === key;
}
