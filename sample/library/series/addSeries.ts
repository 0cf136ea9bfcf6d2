/*
 * Builds the library entries of all series: an item for the series, one for each season and one
 * for each episode, with every parent ahead of its children. The pictures of the series are
 * described first, because seasons and episodes borrow their tags and hashes, and the stills of
 * the episodes are made from its backdrops. Within a season, files, stills and episodes are
 * matched by index alone. In the end, all items stand in one flat list and all extras in one
 * object.
 */
import { join } from 'node:path';
import type { Item } from '../../catalogue/Library';
import { addEach } from '../addEach';
import { createItem } from '../createItem';
import { createVideoItem } from '../createVideoItem';
import { describeMedia } from '../describeMedia';
import { type DescribedPictures, describeEach, describePictures } from '../describePictures';
import { seriesNumber } from '../filmDatabase';
import { findSource } from '../findSource';
import type { AddPart, LibraryPart } from '../LibraryPart';
import { makeId } from '../makeId';
import { listCast } from '../people/listCast';
import { SCENE_SECONDS } from '../video/makeScenes';
import { makeStills } from '../video/makeStills';
import type { View } from '../video/views';
import type { Workshop } from '../Workshop';
import { SERIES, type Season, type Series } from './series';
import { CREDITS_SCENE, INTRO_SCENE, nameEpisode, shootSeason } from './shootSeason';

const WEEK_MS = 7 * 24 * 60 * 60 * 1000;

export async function addSeries(workshop: Workshop, add: AddPart): Promise<void> {
  await addEach(SERIES, series => makeSeries(workshop, series), add);
}

async function makeSeries(workshop: Workshop, series: Series): Promise<LibraryPart> {
  const art = (kind: string) => findSource(`art/${kind}-${series.art}.webp`);
  const looks = series.looks.map(look => findSource(`art/${look}.webp`));
  // The backdrop comes first and the looks follow, so a series with three looks has four pictures
  // from which planStills chooses by index.
  const files = { Primary: [art('poster')], Backdrop: [art('backdrop'), ...looks], Logo: [art('logo')] };
  const pictures = await describePictures(workshop, files);
  const item = describeSeries(workshop, series, pictures);
  // Seasons are made at the same time, but Promise.all keeps them in the order of the series.
  const seasons = await Promise.all(
    series.seasons.map(season => makeSeason(workshop, series, season, { item, pictures })),
  );
  return {
    items: [item, ...seasons.flatMap(({ items }) => items)],
    extras: Object.assign({ [item.Id]: { images: pictures.images } }, ...seasons.map(({ extras }) => extras)),
  };
}

function describeSeries(workshop: Workshop, series: Series, pictures: DescribedPictures): Item {
  // Season 1 dates the series, not the first in the list, which may be specials: with specials
  // from 2018 and a season 1 from 2016, the folder ends in "(2016)". Every series therefore needs
  // a season with the number 1.
  const { released } = series.seasons.find(({ number }) => number === 1)!;
  const place = `Shows/${series.name} (${released.slice(0, 4)})`;
  return createItem(place, {
    ...pictures.fields,
    Name: series.name,
    Type: 'Series',
    ParentId: makeId('Views/Shows'),
    IsFolder: true,
    Path: join(workshop.folder, place),
    Status: series.endedIn ? 'Ended' : 'Continuing',
    AirDays: [],
    DateCreated: readDate(released),
    DateLastMediaAdded: readDate(series.seasons.at(-1)!.released),
    PremiereDate: readDate(released),
    ...(series.endedIn && { EndDate: `${series.endedIn}-12-31T00:00:00.0000000Z` }),
    ProductionYear: Number(released.slice(0, 4)),
    ProductionLocations: [series.country],
    Overview: series.plot,
    Taglines: [series.tagline],
    Genres: series.genres,
    studios: [series.studio],
    OfficialRating: series.rating,
    CommunityRating: series.score,
    ProviderIds: { Tmdb: String(seriesNumber(SERIES.indexOf(series))) },
    People: listCast(series),
    ChildCount: series.seasons.length,
    RecursiveItemCount: series.seasons.reduce((sum, { episodes }) => sum + episodes.length, 0),
  });
}

interface Parent {
  item: Item;
  pictures: DescribedPictures;
}

async function makeSeason(
  workshop: Workshop,
  series: Series,
  season: Season,
  { item, pictures }: Parent,
): Promise<LibraryPart> {
  const { Backdrop, Logo } = pictures.images as { Backdrop: string[]; Logo: [string] };
  const [files, stills] = await Promise.all([
    shootSeason(workshop, series, season, { backdrops: Backdrop, logo: Logo[0] }),
    makeStills(workshop, planStills(season, Backdrop)).then(paths => describeEach(workshop, paths)),
  ]);
  // Cuts the workshop's folder and the slash after it from the path, which gives back the place of
  // the series, such as "Shows/Copper Street (2018)", here followed by "/Season 01".
  const place = `${String(item.Path).slice(workshop.folder.length + 1)}/Season ${pad(season.number, 2)}`;
  const inSeries = {
    SeriesName: series.name,
    SeriesId: item.Id,
    ...borrowPictures(item),
  };
  const seasonItem = createItem(place, {
    ...inSeries,
    Name: season.number === 0 ? 'Specials' : `Season ${season.number}`,
    SortName: pad(season.number, 4),
    Type: 'Season',
    ParentId: item.Id,
    IsFolder: true,
    Path: join(workshop.folder, place),
    IndexNumber: season.number,
    PrimaryImageAspectRatio: item.PrimaryImageAspectRatio,
    DateLastMediaAdded: readDate(season.released, season.episodes.length - 1),
    PremiereDate: readDate(season.released),
    ProductionYear: Number(season.released.slice(0, 4)),
    ChildCount: season.episodes.length,
    RecursiveItemCount: season.episodes.length,
  });

  const before = series.seasons.filter(({ number }) => number > 0 && number < season.number);
  // What is left of the watched episodes after the earlier seasons. With 8 watched and seasons of
  // 5, 6 and 4 episodes, this is 8, 3 and -3: all of the first season, three episodes of the
  // second and none of the third.
  const watched = (series.watched ?? 0) - before.reduce((sum, { episodes }) => sum + episodes.length, 0);
  const episodes = await Promise.all(
    season.episodes.map(async ([name, plot], index) => {
      // The id of the media is made from this place, so another name for the series or the episode
      // also gives another id.
      const episodePlace = `${place}/${nameEpisode(series, season, index)}`;
      // Copied on both levels, since the season and its other episodes share these objects.
      // Primary then holds the hashes of the poster and of the episode's own still.
      const pictureHashes = { ...inSeries.ImageBlurHashes };
      pictureHashes.Primary = { ...pictureHashes.Primary, ...stills[index]!.fields.ImageBlurHashes.Primary };
      // The ratings of the episodes scatter a little below the score of the series, the same way
      // each time: from 8.7 they go 8.7, 8.5, 8.3, 8.6, 8.4 and then start over.
      return createVideoItem(workshop, {
        place: episodePlace,
        sources: [await describeMedia(workshop, files[index]!, { id: makeId(episodePlace) })],
        pictures: stills[index]!,
        watched: season.number > 0 && index < watched ? 1 : 0,
        fields: {
          ...inSeries,
          ImageBlurHashes: pictureHashes,
          Name: name,
          SortName: `${pad(season.number, 3)} - ${pad(index + 1, 4)} - ${name}`,
          Type: 'Episode',
          ParentId: seasonItem.Id,
          IsFolder: false,
          ParentPrimaryImageItemId: item.Id,
          ParentPrimaryImageTag: inSeries.SeriesPrimaryImageTag,
          SeasonId: seasonItem.Id,
          SeasonName: seasonItem.Name,
          IndexNumber: index + 1,
          ParentIndexNumber: season.number,
          DateCreated: readDate(season.released, index),
          PremiereDate: readDate(season.released, index),
          ProductionYear: Number(season.released.slice(0, 4)),
          Overview: plot,
          OfficialRating: series.rating,
          CommunityRating: Math.round(series.score * 10 - ((index * 7) % 5)) / 10,
          People: listCast(series),
        },
        extras: {
          segments: [
            { Type: 'Intro', ...segment(INTRO_SCENE) },
            { Type: 'Outro', ...segment(CREDITS_SCENE) },
          ],
        },
      });
    }),
  );
  return {
    items: [seasonItem, ...episodes.map(episode => episode.item)],
    extras: Object.assign({}, ...episodes.map(({ extras }) => extras)),
  };
}

/** What a part of a series tells of the pictures of the whole. */
function borrowPictures({ Id, ImageTags, BackdropImageTags, ImageBlurHashes }: Item) {
  const { Primary, Logo } = ImageTags as Record<string, string>;
  return {
    SeriesPrimaryImageTag: Primary,
    ParentLogoItemId: Id,
    ParentLogoImageTag: Logo,
    ParentBackdropItemId: Id,
    ParentBackdropImageTags: BackdropImageTags as string[],
    ImageBlurHashes: ImageBlurHashes as Record<string, Record<string, string>>,
  };
}

/** Another look for each episode of a season. */
function planStills({ number, episodes }: Season, backdrops: string[]): View[] {
  // Lists of different lengths, stepped through together, so that neighbours differ in all three.
  // With four backdrops, season 1 starts with the second picture, "toLeft" and "evening", and
  // season 2 with the third picture, "upwards" and "dawn". The same combination returns only after
  // 60 episodes.
  const moves = ['toRight', 'closeToLeft', 'toLeft', 'closeToRight', 'upwards'] as const;
  const lights = ['day', 'evening', 'dawn'] as const;
  return episodes.map((_, index) => ({
    picture: backdrops[(index + number) % backdrops.length]!,
    move: moves[(index + 2 * number) % moves.length]!,
    light: lights[(index + number) % lights.length]!,
  }));
}

function segment(scene: number) {
  // A tick is a ten-millionth of a second. Scenes count from 0 and are all equally long, so scene
  // 2 starts after two lengths and ends after three.
  const ticks = SCENE_SECONDS * 10_000_000;
  return { StartTicks: scene * ticks, EndTicks: (scene + 1) * ticks };
}

function readDate(day: string, weeksLater = 0): string {
  // A day without a time is read as UTC, so no change of the clocks shifts the weeks. Four more
  // zeros turn the three decimals into seven: "2021-11-05" and 2 weeks give
  // "2021-11-19T00:00:00.0000000Z".
  return new Date(Date.parse(day) + weeksLater * WEEK_MS).toISOString().replace('Z', '0000Z');
}

function pad(value: number, digits: number): string {
  // Zeros in front make names sort like numbers, "0002" before "0010". Longer values stay whole.
  return String(value).padStart(digits, '0');
}
