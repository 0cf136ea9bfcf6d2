import type { ExternalSubtitle } from '../describeMedia';
import { drawSubtitles } from '../video/drawSubtitles';
import type { AudioTrack, SubtitleTrack } from '../video/joinScenes';
import { makeSound } from '../video/makeSound';
import { writeStyledSubtitles, writeTextSubtitles } from '../video/writeSubtitles';
import type { Workshop } from '../Workshop';
import type { Film } from './films';
import { LANTERN, TRAM } from './words';

interface Tracks {
  audio: AudioTrack[];
  subtitles?: SubtitleTrack[];
  /** In files of their own. */
  beside?: ExternalSubtitle[];
}

/** All that is heard and read in a film. */
export async function makeTracks(workshop: Workshop, film: Film, title: string, seconds: number): Promise<Tracks> {
  const listen = (steps?: number) => makeSound(workshop, { mood: film.mood, steps, seconds, codec: film.file?.audio });
  const write = (name: string, words: (typeof TRAM)['english']) => writeTextSubtitles(workshop, name, words);

  if (film.art === 'salt-lantern') {
    const beside = [
      { path: await write(`${title}.de.forced.srt`, LANTERN.germanForced), language: 'deu', isForced: true },
      { path: await write(`${title}.en.srt`, LANTERN.english), language: 'eng' },
    ];
    return { audio: [{ file: await listen() }], beside };
  }
  if (film.art === 'last-tram') {
    // Each language can be told by its key.
    const [german, english, french] = await Promise.all([listen(), listen(3), listen(-4)]);
    return {
      audio: [
        { file: german, language: 'ger', title: 'Original' },
        { file: english, language: 'eng' },
        { file: french, language: 'fre' },
      ],
      subtitles: [
        { file: await write('english.srt', TRAM.english), language: 'eng' },
        { file: await write('german.srt', TRAM.german), language: 'ger' },
        { file: await writeStyledSubtitles(workshop, TRAM.styled), language: 'eng', title: 'Styled' },
        { file: await drawSubtitles(workshop, TRAM.french), language: 'fre' },
      ],
    };
  }
  return { audio: [{ file: await listen() }] };
}
