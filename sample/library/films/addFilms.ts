import { basename } from 'node:path';
import type { Item, ItemExtras } from '../../catalogue/Library';
import { addEach } from '../addEach';
import { createVideoItem } from '../createVideoItem';
import { describeMedia } from '../describeMedia';
import { describePictures } from '../describePictures';
import { filmNumber } from '../filmDatabase';
import { findSource } from '../findSource';
import type { AddPart } from '../LibraryPart';
import { makeId } from '../makeId';
import { listCast } from '../people/listCast';
import type { Workshop } from '../Workshop';
import { FILMS, type Film } from './films';
import { placeFilm } from './placeFilm';
import { shootFilm } from './shootFilm';

const NEWEST_ADDED_AT = Date.UTC(2026, 0, 1, 12);
const DAY_MS = 24 * 60 * 60 * 1000;

export async function addFilms(workshop: Workshop, add: AddPart, films = FILMS): Promise<void> {
  await addEach(films, (film, index) => makeFilm(workshop, film, index), add);
}

async function makeFilm(workshop: Workshop, film: Film, index: number) {
  const place = placeFilm(film);
  const title = basename(place);
  const art = (kind: string) => [findSource(`art/${kind}-${film.art}.webp`)];
  const posters = { Primary: art('poster'), Backdrop: art('backdrop'), Logo: art('logo') };
  const pictures = await describePictures(workshop, posters);
  const fields = describeFilm(film, index);
  const shoot = (name: string, chapters = film.chapters, isLarge = false) =>
    shootFilm(workshop, film, { name, chapters, isLarge, images: pictures.images });
  const describe = async (reel: ReturnType<typeof shoot>, id: string, name?: string) => {
    const { path, subtitles } = await reel;
    return describeMedia(workshop, path, { id, name, subtitles });
  };

  if (film.parts) {
    const middle = Math.ceil(film.chapters.length / 2);
    const secondPlace = `${place}/part2`;
    const [first, second] = await Promise.all([
      describe(shoot(`${title}-part1`, film.chapters.slice(0, middle)), makeId(place)),
      describe(shoot(`${title}-part2`, film.chapters.slice(middle)), makeId(secondPlace)),
    ]);
    const { Name, ProductionYear } = fields;
    const rest = await createVideoItem(workshop, {
      place: secondPlace,
      sources: [second],
      pictures,
      fields: { Name, ProductionYear, Type: 'Video', IsFolder: false },
    });
    const main = await createVideoItem(workshop, {
      place,
      sources: [first],
      pictures,
      watched: film.watched,
      fields: { ...fields, PartCount: 2 },
      extras: { parts: [rest.item.Id] },
    });
    return { items: [main.item, rest.item], extras: { ...main.extras, ...rest.extras } };
  }

  const [name, largeName] = film.versions ?? [];
  const versions = [describe(shoot(name ? `${title} - ${name}` : title), makeId(place), name)];
  if (largeName) {
    const large = shoot(`${title} - ${largeName}`, film.chapters.slice(0, 3), true);
    versions.push(describe(large, makeId(`${place}/${largeName}`), largeName));
  }
  const main = { place, sources: await Promise.all(versions), pictures, watched: film.watched, fields };
  const { item, extras }: { item: Item; extras: Record<string, ItemExtras> } = await createVideoItem(workshop, main);
  return { items: [item], extras };
}

function describeFilm(film: Film, index: number) {
  const number = filmNumber(index);
  return {
    Name: film.name,
    ...(film.originalTitle && { OriginalTitle: film.originalTitle }),
    Type: 'Movie',
    ParentId: makeId('Views/Movies'),
    IsFolder: false,
    DateCreated: new Date(NEWEST_ADDED_AT - index * DAY_MS).toISOString().replace('Z', '0000Z'),
    PremiereDate: `${film.released}T00:00:00.0000000Z`,
    ProductionYear: Number(film.released.slice(0, 4)),
    ProductionLocations: [film.country],
    Overview: film.plot,
    Taglines: [film.tagline],
    Genres: film.genres,
    studios: [film.studio],
    OfficialRating: film.rating,
    CommunityRating: film.score,
    ...(film.critics && { CriticRating: film.critics }),
    ProviderIds: { Tmdb: String(number), Imdb: `tt${number}` },
    People: listCast(film),
  };
}
