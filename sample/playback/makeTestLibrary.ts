import { execFile } from 'node:child_process';
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import type { Item, Library } from '../catalogue/Library';

export const FILM = 'a'.repeat(32);
export const OLD_FILM = 'b'.repeat(32);
export const SONG = 'c'.repeat(32);

const SUBTITLES = `1
00:00:01,000 --> 00:00:04,000
The tide is out.

2
00:00:05,000 --> 00:00:09,000
Äpfel,
你好
`;

/** Two short films and a song, made by ffmpeg in the folder. */
export async function makeTestLibrary(folder: string, seconds = 20): Promise<Library> {
  const film = join(folder, "A film: what's [left].mkv");
  const oldFilm = join(folder, 'Old.nut'); // which no player names to a server
  const song = join(folder, 'Song.flac');
  const subtitles = join(folder, 'Film.en.srt');
  const poster = join(folder, 'poster.png');
  const picture = ['-f', 'lavfi', '-i', `testsrc2=s=640x360:r=24:d=${seconds}`];
  const sound = ['-f', 'lavfi', '-i', `sine=f=440:d=${seconds}`];
  const h264 = ['-c:v', 'libx264', '-preset', 'ultrafast', '-g', '100', '-c:a', 'aac'];
  await writeFile(subtitles, SUBTITLES);
  await Promise.all([
    make(film, ...picture, ...sound, '-i', subtitles, '-map', '0', '-map', '1', '-map', '1', '-map', '2', ...h264),
    make(oldFilm, ...picture, ...sound, '-c:v', 'mpeg4', '-c:a', 'mp3'),
    make(song, ...sound),
    make(join(folder, '0.jpg'), '-f', 'lavfi', '-i', 'testsrc2=s=320x180', '-frames:v', '1'),
    make(poster, '-f', 'lavfi', '-i', 'testsrc2=s=300x450', '-frames:v', '1'),
  ]);

  const text = { Type: 'Subtitle', Codec: 'subrip', IsTextSubtitleStream: true };
  const aac = { Type: 'Audio', Codec: 'aac', Channels: 1 };
  const filmStreams = [
    { ...text, IsExternal: true, Path: subtitles },
    { Type: 'Video', Codec: 'h264', Width: 640, Height: 360 },
    { ...aac, Language: 'eng' },
    { ...aac, Language: 'deu' },
    text,
  ];
  const oldStreams = [
    { Type: 'Video', Codec: 'mpeg4', Width: 640, Height: 360 },
    { Type: 'Audio', Codec: 'mp3', Channels: 1 },
  ];
  return {
    ...{ views: [], artists: [], people: [], genres: [], studios: [] },
    items: [
      describe(FILM, film, seconds, filmStreams),
      describe(OLD_FILM, oldFilm, seconds, oldStreams),
      describe(SONG, song, seconds, [{ Type: 'Audio', Codec: 'flac', Channels: 1 }]),
    ],
    extras: {
      [FILM]: {
        images: { Primary: [poster] },
        parts: [OLD_FILM],
        segments: [
          { Type: 'Intro', StartTicks: 0, EndTicks: 100_000_000 },
          { Type: 'Outro', StartTicks: 150_000_000, EndTicks: 200_000_000 },
        ],
        trickplay: folder,
      },
      [SONG]: { lyrics: [{ Text: 'La', Start: 1 }] },
    },
  };
}

async function make(file: string, ...how: string[]): Promise<void> {
  await promisify(execFile)('ffmpeg', ['-v', 'error', ...how, file]);
}

function describe(Id: string, Path: string, seconds: number, streams: object[]): Item {
  const Container = Path.split('.').at(-1)!;
  const MediaStreams = streams.map((stream, Index) => ({ Index, ...stream }));
  const RunTimeTicks = seconds * 10_000_000;
  const source = { Id, Path, Container, Bitrate: 500_000, RunTimeTicks, MediaStreams };
  return { Id, Name: 'A title', Type: 'Movie', Path, RunTimeTicks, MediaSources: [source] };
}
