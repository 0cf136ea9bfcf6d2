import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Item, Library } from '../../sample/catalogue/Library';
import { makeMedia } from './makeMedia';

const SECONDS = 100;
const [SHOWS, SERIES, SEASON] = ['1', '2', '3'].map(digit => digit.repeat(32)) as [string, string, string];
const ticks = (seconds: number) => seconds * 10_000_000;

/** A series whose episodes have two languages, subtitles and an intro. */
export async function makeSeries(folder: string, titles: readonly string[]): Promise<Library> {
  const text = join(folder, 'Text.srt');
  await writeFile(text, `1\n00:00:00,000 --> 00:01:30,000\nThe tide is out.\n`);
  const sounds = ['330', '440'].flatMap(tone => ['-f', 'lavfi', '-i', `sine=f=${tone}:d=${SECONDS}`]);
  const streams = ['0', '1', '2', '3'].flatMap(input => ['-map', input]);
  const Path = await makeMedia(
    join(folder, 'Episode.mkv'),
    `testsrc2=s=320x180:r=10:d=${SECONDS}`,
    ...sounds,
    ...['-i', text, ...streams, '-preset', 'ultrafast', '-c:a', 'aac', '-c:s', 'srt'],
  );
  const sound = { Type: 'Audio', Codec: 'aac', Channels: 1 };
  const MediaStreams = [
    { Index: 0, Type: 'Video', Codec: 'h264', Width: 320, Height: 180 },
    { ...sound, Index: 1, Language: 'eng', DisplayTitle: 'English', IsDefault: true },
    { ...sound, Index: 2, Language: 'deu', DisplayTitle: 'German' },
    { Index: 3, Type: 'Subtitle', Codec: 'subrip', Language: 'eng', DisplayTitle: 'Words', IsTextSubtitleStream: true },
  ];
  const episodes = titles.map((Name, index): Item => {
    const Id = `${index}`.padStart(32, 'e');
    const place = {
      ParentId: SEASON,
      SeasonId: SEASON,
      SeriesId: SERIES,
      ParentIndexNumber: 1,
      IndexNumber: index + 1,
    };
    const source = {
      Id,
      Path,
      Container: 'mkv',
      RunTimeTicks: ticks(SECONDS),
      MediaStreams,
      DefaultAudioStreamIndex: 1,
    };
    return {
      ...{ Id, Name, ...place, Path, Type: 'Episode', MediaType: 'Video', SeriesName: 'Harbour' },
      ...{ SortName: String(index), RunTimeTicks: source.RunTimeTicks, MediaSources: [source] },
    };
  });
  const intro = { Type: 'Intro' as const, StartTicks: ticks(2), EndTicks: ticks(85) };
  return {
    ...{ artists: [], people: [], genres: [], studios: [] },
    views: [{ Id: SHOWS, Name: 'Shows', Type: 'CollectionFolder', CollectionType: 'tvshows', IsFolder: true }],
    items: [
      { Id: SERIES, Name: 'Harbour', Type: 'Series', ParentId: SHOWS, IsFolder: true },
      {
        Id: SEASON,
        Name: 'Season 1',
        Type: 'Season',
        ParentId: SERIES,
        SeriesId: SERIES,
        IndexNumber: 1,
        IsFolder: true,
      },
      ...episodes,
    ],
    extras: Object.fromEntries(episodes.map(({ Id }) => [Id, { segments: [intro] }])),
  };
}
