import { ask } from '../api/ask';
import type { ApiClient } from '../api/http/createApiClient';
import type { Intro } from '../api/jellyfin/models';
import { introSkipper, operations } from '../api/jellyfin/operations';
import { ticksToMilliseconds } from '../common/ticks';

/** So that it can be skipped without the server: as its plugin tells it, or as it keeps it by itself. */
export async function findIntro(server: ApiClient, itemId: string): Promise<Intro | undefined> {
  const intro = await ask(server, introSkipper.getIntroTimestamps, { itemId }).catch(() => {}); // most have no plugin
  if (intro) return intro;
  const answer = await ask(server, operations.getMediaSegments, { itemId }).catch(() => {}); // it plays without
  const mark = answer?.items?.find(({ type }) => type === 'intro');
  if (!mark) return undefined;
  const [start = 0, end = 0] = [mark.startTicks, mark.endTicks].map((ticks = 0) => ticksToMilliseconds(ticks) / 1000);
  return { episodeId: itemId, introStart: start, introEnd: end, showSkipPromptAt: start, hideSkipPromptAt: end };
}
