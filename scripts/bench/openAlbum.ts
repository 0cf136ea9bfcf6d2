import { findCacheFolder } from '../../sample/library';
import { createItem } from '../../sample/library/createItem';
import { describeSound } from '../../sample/library/describeSound';
import { makeId } from '../../sample/library/makeId';
import { FORMATS } from '../../sample/library/music/recordSong';
import { runProgram } from '../../sample/library/runProgram';
import { Workshop } from '../../sample/library/Workshop';
import { startSample } from '../../sample/server/startSample';

export interface AlbumPlan {
  name: string;
  songs: number;
  songSeconds: number;
  format: keyof typeof FORMATS;
}

interface Server {
  address: string;
  stop(): Promise<void>;
}

/** A media server with nothing but an album whose songs are a tone from the first sample to the last. */
export async function openAlbum({ name, songs, songSeconds, format }: AlbumPlan): Promise<Server> {
  const about = { Name: 'Tones', Type: 'CollectionFolder', CollectionType: 'music', IsFolder: true };
  const view = createItem('Tones', about);
  const album = createItem(name, { Name: name, Type: 'MusicAlbum', IsFolder: true, ParentId: view.Id });
  const { ending, args } = FORMATS[format];
  const tone = ['-f', 'lavfi', '-i', `aevalsrc=0.5*cos(2000*t):s=44100:d=${songSeconds}`, '-ac', '2', ...args];
  const workshop = new Workshop(findCacheFolder());
  const Path = await workshop.keep(`Tone.${ending}`, tone, file =>
    runProgram('ffmpeg', ['-v', 'error', '-y', ...tone, file]),
  );
  const createSong = async (number: number) => {
    const place = `${name}/${number}`;
    const source = await describeSound(workshop, Path, makeId(place));
    const { RunTimeTicks, MediaStreams } = source;
    const song = createItem(place, { Name: `Tone ${number}`, Type: 'Audio', MediaType: 'Audio', IsFolder: false });
    const inAlbum = { Album: name, AlbumId: album.Id, ParentId: album.Id, IndexNumber: number };
    return { ...song, ...inAlbum, Path, RunTimeTicks, MediaSources: [source], MediaStreams };
  };
  const items = [album, ...(await Promise.all(Array.from({ length: songs }, (_, index) => createSong(index + 1))))];
  const none = { artists: [], people: [], genres: [], studios: [], extras: {} };
  return startSample({ library: { ...none, views: [view], items } });
}
