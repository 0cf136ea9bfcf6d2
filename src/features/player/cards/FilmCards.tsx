import { useAtomValue } from 'jotai';
import { useState } from 'react';
import type { PlaybackState } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { usePlayerLayout } from '../../../ui/player/usePlayerLayout';
import { useTimes } from '../controls/useTimes';
import styles from './FilmCards.module.css';
import { findOffer } from './findOffer';
import { NowPlayingNotice } from './NowPlayingNotice';
import { pickCard } from './pickCard';
import { SkipButton } from './SkipButton';
import { UpNextCard } from './UpNextCard';
import { useSegments } from './useSegments';
import { useStory } from './useStory';

/** So that it is there when the earliest card comes. */
const STORY_BEFORE_END_SECONDS = 10 * 60;

interface FilmCardsProps {
  entry: QueueEntry;
  state: PlaybackState;
  /** Its picture is there, and nothing lies over it. */
  isInSight: boolean;
  areControlsShown: boolean;
}

/** What the player offers by itself: to skip the intro or the credits, and what comes next. */
export function FilmCards({ entry, state, isInSight, areControlsShown }: FilmCardsProps) {
  const { seconds, length, secondsLeft = Number.POSITIVE_INFINITY } = useTimes();
  const { speed } = useAtomValue(playback.timesAtom);
  const layout = usePlayerLayout();
  const segments = useSegments(entry);
  const [hiddenFor, setHiddenFor] = useState<string>();
  const next = Number.isFinite(secondsLeft) ? findOffer(entry, state) : undefined; // a channel has no end
  const story = useStory(secondsLeft < STORY_BEFORE_END_SECONDS ? next : undefined);
  const isNextHidden = hiddenFor === entry.key;
  const card = isInSight
    ? pickCard({ seconds, length, segments, hasNext: next !== undefined, isNextHidden })
    : undefined;
  return (
    <>
      <NowPlayingNotice
        entry={entry}
        hasStarted={isInSight}
        areControlsShown={areControlsShown}
        endsInSeconds={secondsLeft / speed}
      />
      {card && (
        <div className={`${styles.corner} ${styles[layout]} ${areControlsShown ? styles.above : ''}`}>
          {card.kind === 'skip' && (
            <SkipButton
              key={card.segment.kind}
              segment={card.segment}
              seconds={seconds}
              areControlsShown={areControlsShown}
            />
          )}
          {card.kind === 'next' && next && (
            <UpNextCard
              next={next}
              story={story}
              playing={entry}
              startsInSeconds={secondsLeft / speed}
              areControlsShown={areControlsShown}
              onHide={() => setHiddenFor(entry.key)}
            />
          )}
        </div>
      )}
    </>
  );
}
