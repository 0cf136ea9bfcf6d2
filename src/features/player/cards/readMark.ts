import type { Intro } from '../../../api/jellyfin/models';
import type { Segment } from './Segment';

/** What a plugin of the server has found, if it has. */
export function readMark(kind: Segment['kind'], intro: Intro | null | undefined): Segment[] {
  if (!intro) return [];
  const { showSkipPromptAt = 0, hideSkipPromptAt = 0, introEnd = hideSkipPromptAt } = intro;
  const endSeconds = Math.min(hideSkipPromptAt, introEnd); // later on, skipping would lead back
  return [{ kind, startSeconds: showSkipPromptAt, endSeconds, skipToSeconds: introEnd }];
}
