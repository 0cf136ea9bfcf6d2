import type { Item, ItemExtras } from '../catalogue/Library';
import { createItem } from './createItem';
import { listChapters, type MediaSource } from './describeMedia';
import type { describePictures } from './describePictures';
import { describeTrickplay, findSheets } from './video/trickplay';
import type { Workshop } from './Workshop';

interface Video {
  place: string;
  /** The first is the one that plays unless somebody chooses another. */
  sources: MediaSource[];
  pictures: Awaited<ReturnType<typeof describePictures>>;
  /** The share that was watched until now; 1 is all of it. */
  watched?: number;
  fields: Parameters<typeof createItem>[1];
  extras?: ItemExtras;
}

/** A film or episode with all that its files tell, and the pictures of their time lines. */
export async function createVideoItem(workshop: Workshop, video: Video) {
  const { place, sources, pictures, watched = 0, fields, extras } = video;
  const main = sources[0]!;
  const timeLines = await Promise.all(
    sources.map(async ({ Id, Path, RunTimeTicks }) => [Id, await describeTrickplay(Path, RunTimeTicks)]),
  );
  const { Width, Height } = main.MediaStreams.find(({ Type }) => Type === 'Video')!;
  const item = createItem(place, {
    ...pictures.fields,
    Path: main.Path,
    MediaType: 'Video',
    VideoType: 'VideoFile',
    Container: main.Container,
    RunTimeTicks: main.RunTimeTicks,
    Width,
    Height,
    IsHD: Number(Width) >= 1280,
    ...(main.MediaStreams.some(({ Type }) => Type === 'Subtitle') && { HasSubtitles: true }),
    MediaSources: sources,
    MediaStreams: main.MediaStreams,
    ...(sources.length > 1 && { MediaSourceCount: sources.length }),
    Chapters: await listChapters(workshop, main.Path),
    Trickplay: Object.fromEntries(timeLines),
    ...fields,
  });
  if (watched) item.UserData = { ...(item.UserData as object), ...markWatched(watched, main.RunTimeTicks) };
  const found: Record<string, ItemExtras> = Object.fromEntries(
    sources.map(({ Id, Path }) => [Id, { trickplay: findSheets(Path) }]),
  );
  found[item.Id] = { ...found[item.Id], images: pictures.images, ...extras };
  return { item: item as Item, extras: found };
}

function markWatched(share: number, runTimeTicks: number) {
  const isWhole = share === 1;
  return {
    PlaybackPositionTicks: isWhole ? 0 : Math.round(share * runTimeTicks),
    ...(!isWhole && { PlayedPercentage: share * 100 }),
    PlayCount: 1,
    Played: isWhole,
    LastPlayedDate: '2026-01-02T20:15:00.0000000Z',
  };
}
