import { execFile } from 'node:child_process';
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import type { Item, Library } from '../catalogue/Library';

export const FILM = 'a'.repeat(32);
export const OLD_FILM = 'b'.repeat(32);
export const SONG = 'c'.repeat(32);

const run = promisify(execFile);

/** Short films and a song, made by ffmpeg in the folder. */
export async function makeTestLibrary(folder: string): Promise<Library> {
  const film = join(folder, "A film: what's [left].mkv");
  const old = join(folder, 'Old.avi');
  const song = join(folder, 'Song.flac');
  await writeFile(
    join(folder, 'Film.en.srt'),
    '1\n00:00:01,000 --> 00:00:04,000\nThe tide is out.\n\n2\n00:00:05,000 --> 00:00:09,000\nÄpfel,\nnaïve\n',
  );
  const lavfi = (source: string) => ['-f', 'lavfi', '-i', source];
  const picture = lavfi('testsrc2=s=640x360:r=24:d=40');
  await run('ffmpeg', [
    '-v',
    'error',
    ...picture,
    ...lavfi('sine=f=440:d=40'),
    ...lavfi('sine=f=880:d=40'),
    '-i',
    join(folder, 'Film.en.srt'),
    '-map',
    '0',
    '-map',
    '1',
    '-map',
    '2',
    '-map',
    '3',
    '-c:v',
    'libx264',
    '-preset',
    'ultrafast',
    '-g',
    '100',
    '-c:a',
    'aac',
    film,
  ]);
  await run('ffmpeg', ['-v', 'error', ...picture, ...lavfi('sine=f=440:d=40'), '-c:v', 'mpeg4', '-c:a', 'mp3', old]);
  await run('ffmpeg', ['-v', 'error', ...lavfi('sine=f=440:d=20'), song]);
  const item = (Id: string, Path: string, Container: string, MediaStreams: object[], seconds: number): Item => ({
    Id,
    Name: 'A title',
    Type: 'Movie',
    Path,
    Container,
    MediaSources: [
      {
        Id,
        Path,
        Container,
        Bitrate: 500_000,
        RunTimeTicks: seconds * 10_000_000,
        MediaStreams: MediaStreams.map((stream, Index) => ({ Index, ...stream })),
      },
    ],
  });
  return {
    views: [],
    artists: [],
    people: [],
    genres: [],
    studios: [],
    items: [
      item(
        FILM,
        film,
        'mkv',
        [
          {
            Type: 'Subtitle',
            Codec: 'subrip',
            IsExternal: true,
            IsTextSubtitleStream: true,
            Path: join(folder, 'Film.en.srt'),
          },
          {
            Type: 'Video',
            Codec: 'h264',
            Width: 640,
            Height: 360,
            AverageFrameRate: 24,
            Profile: 'High',
            Level: 30,
            BitDepth: 8,
          },
          { Type: 'Audio', Codec: 'aac', Channels: 1, Language: 'eng' },
          { Type: 'Audio', Codec: 'aac', Channels: 1, Language: 'deu' },
          { Type: 'Subtitle', Codec: 'subrip', IsTextSubtitleStream: true },
        ],
        40,
      ),
      item(
        OLD_FILM,
        old,
        'avi',
        [
          { Type: 'Video', Codec: 'mpeg4', Width: 640, Height: 360 },
          { Type: 'Audio', Codec: 'mp3', Channels: 1 },
        ],
        40,
      ),
      item(SONG, song, 'flac', [{ Type: 'Audio', Codec: 'flac', Channels: 1, BitRate: 200_000 }], 20),
    ],
    extras: {},
  };
}
