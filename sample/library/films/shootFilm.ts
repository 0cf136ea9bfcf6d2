import type { ExternalSubtitle } from '../describeMedia';
import { joinScenes } from '../video/joinScenes';
import { makeScenes, SCENE_SECONDS } from '../video/makeScenes';
import type { Workshop } from '../Workshop';
import type { Film } from './films';
import { makeTracks } from './makeTracks';
import { planScenes } from './planScenes';

interface Reel {
  /** Of the file, without its ending. */
  name: string;
  chapters: string[];
  /** 4K. */
  isLarge: boolean;
  images: Record<string, string[]>;
}

/** One file of a film, and the subtitles that lie beside it. */
export async function shootFilm(
  workshop: Workshop,
  film: Film,
  { name, chapters, isLarge, images }: Reel,
): Promise<{ path: string; subtitles?: ExternalSubtitle[] }> {
  const pictures = { backdrop: images.Backdrop![0]!, logo: images.Logo![0]! };
  const different = isLarge ? 1 : film.file?.video ? 2 : 4; // what takes long to encode has to do with less
  const plan = planScenes({ ...film, chapters }, pictures, different);
  const [{ audio, subtitles, beside }, scenes] = await Promise.all([
    makeTracks(workshop, film, name, plan.length * SCENE_SECONDS),
    makeScenes(workshop, plan, { codec: film.file?.video, isLarge }),
  ]);
  const path = await joinScenes(workshop, {
    name: `${name}.${film.file?.ending ?? 'mkv'}`,
    scenes,
    audio,
    subtitles,
    chapters: chapters.map((chapter, index) => ({ name: chapter, scene: index * 2 })),
  });
  return { path, subtitles: beside };
}
