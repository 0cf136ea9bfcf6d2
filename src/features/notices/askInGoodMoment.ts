import { store } from '../../core/host';
import { isOfferingNoticesAtom } from '../../core/notices';
import { isUnderWay } from '../../playback/PlaybackState';
import { playback } from '../../playback/playback';

const REST_MS = 60 * 60_000;

interface Moment {
  isPlaying: boolean;
  /** Something lies over the page: another question, a menu, a film, a book or a tour. */
  isPageCovered: boolean;
  /** A line beside the page asks something. */
  isAsking: boolean;
  msSinceLastQuestion: number;
}

export const isGoodMoment = ({ isPlaying, isPageCovered, isAsking, msSinceLastQuestion }: Moment): boolean =>
  !isPlaying && !isPageCovered && !isAsking && msSinceLastQuestion >= REST_MS;

let lastQuestionAt = Number.NEGATIVE_INFINITY;

/**
 * Every question that the app asks of its own accord goes through here, so that nobody is disturbed, nor asked one thing
 * after another. Without an answer it was not asked, and waits for its next occasion.
 */
export const askInGoodMoment = async <Answer>(ask: () => Promise<Answer>): Promise<Answer | undefined> => {
  const moment = {
    isPlaying: isUnderWay(store.get(playback.stateAtom)),
    isPageCovered: document.querySelector(':modal, [popover=auto]:popover-open') !== null,
    isAsking: store.get(isOfferingNoticesAtom),
    msSinceLastQuestion: performance.now() - lastQuestionAt,
  };
  if (!isGoodMoment(moment)) return undefined;
  try {
    return await ask();
  } finally {
    lastQuestionAt = performance.now();
  }
};

export type AskInGoodMoment = typeof askInGoodMoment;
