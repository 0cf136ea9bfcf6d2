import { ask } from '../../../api/ask';
import type { ApiClient } from '../../../api/http/createApiClient';
import { isMissing } from '../../../api/http/isMissing';
import type { BaseItemDto, MediaSegmentDto } from '../../../api/jellyfin/models';
import { introSkipper, operations } from '../../../api/jellyfin/operations';
import { ticksToMilliseconds } from '../../../common/ticks';
import { appLogger } from '../../../core/appLogger';
import { readMark } from './readMark';
import type { Segment } from './Segment';

type Kind = Segment['kind'];
const SERVER_KINDS: Partial<Record<NonNullable<MediaSegmentDto['type']>, Kind>> = { intro: 'intro', outro: 'credits' };

/** The marks of the server's plugin, else those that the server keeps by itself. The film plays without them. */
export async function findSegments(
  server: ApiClient,
  { id: itemId = '', name }: BaseItemDto,
  signal?: AbortSignal,
): Promise<Segment[]> {
  /** Nothing, where the server doesn't know the question. */
  const orNone = async <T>(answer: Promise<readonly T[]>): Promise<readonly T[] | undefined> => {
    try {
      return await answer;
    } catch (error) {
      if (isMissing(error)) return undefined;
      if (!signal?.aborted) appLogger.error(`Could not get intro timestamps for ${name}`, error);
      return [];
    }
  };
  const [intro, credits] = await Promise.all([
    orNone(ask(server, introSkipper.getIntroTimestamps, { itemId }, signal).then(intro => readMark('intro', intro))),
    orNone(ask(server, introSkipper.getSegments, { itemId }, signal).then(all => readMark('credits', all?.Credits))),
  ]);
  const marks = [...(intro ?? []), ...(credits ?? [])];
  const texts = marks.length > 0 ? await ask(server, introSkipper.getTexts, {}, signal).catch(() => {}) : undefined;
  const labels = { intro: texts?.skipButtonIntroText, credits: texts?.skipButtonEndCreditsText };
  const found = marks.map(mark => ({ ...mark, label: labels[mark.kind] || undefined }));
  if (intro && credits) return found;

  const known = await orNone(ask(server, operations.getMediaSegments, { itemId }, signal).then(it => it?.items ?? []));
  const isOpen = { intro: !intro, credits: !credits };
  return [...found, ...(known ?? []).flatMap(readServerMark).filter(({ kind }) => isOpen[kind])];
}

function readServerMark({ type, startTicks = 0, endTicks = 0 }: MediaSegmentDto): Segment[] {
  const kind = type && SERVER_KINDS[type];
  const endSeconds = ticksToMilliseconds(endTicks) / 1000;
  const startSeconds = ticksToMilliseconds(startTicks) / 1000;
  return kind ? [{ kind, startSeconds, endSeconds, skipToSeconds: endSeconds }] : [];
}
