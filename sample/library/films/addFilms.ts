import { createItem } from '../createItem';
import { describeMedia } from '../describeMedia';
import { describePictures } from '../describePictures';
import { findSource } from '../findSource';
import type { AddPart } from '../LibraryPart';
import { makeId } from '../makeId';
import { runProgram } from '../runProgram';
import type { Workshop } from '../Workshop';
import { FILMS, type Film } from './films';

export async function addFilms(workshop: Workshop, add: AddPart): Promise<void> {
  await Promise.all(FILMS.map(film => addFilm(workshop, add, film)));
}

async function addFilm(workshop: Workshop, add: AddPart, film: Film): Promise<void> {
  const year = Number(film.released.slice(0, 4));
  const title = `${film.name} (${year})`;
  const place = `Movies/${title}`;
  const pictures = await describePictures(workshop, { Primary: [findSource(`art/poster-${film.art}.webp`)] });
  const poster = pictures.images.Primary![0]!;
  const args = ['-vf', 'scale=1280:720,format=yuv420p,loop=-1:1,setpts=N/24/TB', '-r', '24', '-t', '60'];
  const path = await workshop.keep(`${title}.mkv`, [poster, args], file =>
    runProgram('ffmpeg', ['-v', 'error', '-y', '-i', poster, ...args, '-c:v', 'libx264', '-preset', 'ultrafast', file]),
  );
  const source = await describeMedia(workshop, path, { id: makeId(place) });
  const item = createItem(place, {
    Name: film.name,
    Type: 'Movie',
    ParentId: makeId('Views/Movies'),
    Path: path,
    PremiereDate: `${film.released}T00:00:00.0000000Z`,
    ProductionYear: year,
    Overview: film.plot,
    Taglines: [film.tagline],
    Genres: film.genres,
    studios: [film.studio],
    OfficialRating: film.rating,
    CommunityRating: film.score,
    IsFolder: false,
    MediaType: 'Video',
    VideoType: 'VideoFile',
    Container: source.Container,
    RunTimeTicks: source.RunTimeTicks,
    MediaSources: [source],
    MediaStreams: source.MediaStreams,
    ...pictures.fields,
  });
  add({ items: [item], extras: { [item.Id]: { images: pictures.images } } });
}
