import type { Segment } from './Segment';

interface Moment {
  readonly seconds: number;
  /** 0 for a live channel. */
  readonly length: number;
  readonly segments: readonly Segment[];
  readonly hasNext: boolean;
  /** The user wants to see this entry to its end. */
  readonly isNextHidden: boolean;
}

type Card = { readonly kind: 'skip'; readonly segment: Segment } | { readonly kind: 'next' };

const MINUTE = 60;
/** By the length of what plays: its credits are longer, too. */
const NEXT_BEFORE_END = [
  { from: 300 * MINUTE, seconds: 9 * MINUTE },
  { from: 120 * MINUTE, seconds: 4 * MINUTE },
  { from: 45 * MINUTE, seconds: 2 * MINUTE },
  { from: 0, seconds: MINUTE },
];
/** After credits that end closer to the end there is nothing more to see. */
const LAST_SCENE_SECONDS = 5;

/** What lies over the film now. It is never more than one card, wherever the user has jumped to, nor over all of a clip. */
export function pickCard({ seconds, length, segments, hasNext, isNextHidden }: Moment): Card | undefined {
  const segment = segments.find(({ startSeconds, endSeconds }) => startSeconds < seconds && seconds < endSeconds);
  const remaining = length - seconds;
  const lead = Math.min(length / 2, NEXT_BEFORE_END.find(({ from }) => length >= from)!.seconds);
  const isNextDue = hasNext && remaining > 0 && remaining < lead;
  const goesOn = segment && segment.skipToSeconds < length - LAST_SCENE_SECONDS;
  if (isNextDue && !goesOn) return isNextHidden ? undefined : { kind: 'next' };
  return segment && { kind: 'skip', segment };
}
