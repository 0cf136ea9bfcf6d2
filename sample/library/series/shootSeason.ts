/*
 * Renders what a season's episodes share in one go, then joins one film per episode. Intro,
 * credits and backdrop views come from one call, title cards from a second and the sound from a
 * third, all at once. Each episode is then assembled from those files in a fixed order of eight
 * scenes.
 */
import { listCredits } from '../people/listCredits';
import { joinScenes } from '../video/joinScenes';
import { makeScenes, SCENE_SECONDS, type Scene } from '../video/makeScenes';
import { makeSound } from '../video/makeSound';
import type { Workshop } from '../Workshop';
import type { Season, Series } from './series';

/** Where an episode's intro and credits begin, by the number of the scene. */
export const INTRO_SCENE = 1;
/**
 * Must match the order of `scenes` below: view, intro, card, four views, credits. The sound length
 * also follows from it: (7 + 1) * 8 = 64 seconds.
 */
export const CREDITS_SCENE = 7;

/** The files of a season's episodes. What all episodes of a series have in common is made once. */
export async function shootSeason(
  workshop: Workshop,
  series: Series,
  season: Season,
  { backdrops, logo }: { backdrops: string[]; logo: string },
): Promise<string[]> {
  const views = backdrops.map((picture, index): Scene => {
    return index % 2 ? { picture, move: 'closeToLeft', light: 'evening' } : { picture, move: 'toRight', light: 'day' };
  });
  const picture = backdrops[0]!;
  const intro: Scene = { picture, move: 'toLeft', light: 'dim', title: logo };
  const credits: Scene = { picture, move: 'toRight', light: 'dark', lines: listCredits(series) };
  const titles = season.episodes.map(([name], index): Scene => {
    return { picture: pick(backdrops, index), move: 'upwards', light: 'dim', lines: [name] };
  });
  const [common, cards, sound] = await Promise.all([
    makeScenes(workshop, [intro, credits, ...views]),
    makeScenes(workshop, titles),
    makeSound(workshop, { mood: series.mood, seconds: (CREDITS_SCENE + 1) * SCENE_SECONDS }),
  ]);
  // Relies on makeScenes giving files in the order of its plan, so intro and credits must stay
  // first there.
  const [introFile, creditsFile, ...viewFiles] = common as [string, string, ...string[]];

  return Promise.all(
    season.episodes.map(([name], index) => {
      // Shifts the views by one per episode: with three backdrops, the second episode opens on
      // view 1 and goes on with 2, 0, 1, 2.
      const view = (number: number) => pick(viewFiles, index + number);
      const middle = [1, 2, 3, 4].map(view);
      return joinScenes(workshop, {
        name: `${nameEpisode(series, season, index)} - ${name}.mkv`,
        scenes: [view(0), introFile, cards[index]!, ...middle, creditsFile],
        audio: [{ file: sound }],
      });
    }),
  );
}

/** "Copper Street S01E02" for the second one. */
export function nameEpisode({ name }: Series, { number }: Season, index: number): string {
  const digits = (value: number) => String(value).padStart(2, '0');
  return `${name} S${digits(number)}E${digits(index + 1)}`;
}

/**
 * Starts over at the end of the list, which must not be empty.
 */
function pick<T>(list: T[], index: number): T {
  return list[index % list.length]!;
}
