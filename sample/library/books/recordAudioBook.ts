import { appendFileSync } from 'node:fs';
import { rm, writeFile } from 'node:fs/promises';
import { composeSong } from '../music/composeSong';
import { playSong } from '../music/playSong';
import { describeInput, gainOf } from '../music/recordSong';
import type { Style } from '../music/Style';
import { runProgram } from '../runProgram';
import type { Workshop } from '../Workshop';

export const AUDIO_BOOK = {
  title: 'High Water, Low Water',
  author: 'Edda Marsh',
  year: 2020,
  about: 'A book without words, for those who fall asleep after the second page anyway. Five harbours, one tide.',
  chapters: ['Port Ellery, Slack Tide', 'The Sandbar', 'Halden, After the Ferry', 'Lighthouse Steps', 'Low Water'],
};

const STYLE: Style = {
  beatsPerMinute: [60, 66],
  scale: 'lydian',
  progressions: ['1514', '1636', '4152'],
  chords: { instrument: 'pad', pattern: 'held', level: 0.1 },
  melody: { instrument: 'vibraphone', rhythms: 'calm', level: 0.12 },
  second: 'bell',
  room: 1,
  air: 'sea',
};

export function recordAudioBook(workshop: Workshop, cover: string): Promise<string> {
  const { title, author, year, chapters } = AUDIO_BOOK;
  return workshop.keep(`${title}.m4b`, [AUDIO_BOOK, STYLE, cover], async file => {
    const sound = `${file}.pcm`;
    const marks = `${file}.txt`;
    const words = [';FFMETADATA1', `title=${title}`, `album=${title}`, `artist=${author}`, `date=${year}`];
    let gain = 0;
    let seconds = 0;
    for (const chapter of chapters) {
      const song = composeSong(chapter, STYLE);
      const played = playSong(song, STYLE.air);
      gain ||= gainOf(played) / 2;
      appendFileSync(sound, new Uint8Array(played.buffer, 0, played.byteLength)); // before the next chapter takes its place
      const end = seconds + song.seconds;
      const times = [seconds, end].map(time => Math.round(time * 1000));
      words.push('[CHAPTER]', 'TIMEBASE=1/1000', `START=${times[0]}`, `END=${times[1]}`, `title=${chapter}`);
      seconds = end;
    }
    await writeFile(marks, words.join('\n'));
    const input = [...describeInput(sound), '-i', cover, '-i', marks, '-map_metadata', '2', '-map_chapters', '2'];
    const format = [
      '-af',
      `volume=${gain},aecho=1:1:61|97|151:0.3|0.2|0.2`,
      '-c:a',
      'aac',
      '-ar',
      '24000',
      '-b:a',
      '48k',
    ];
    const picture = ['-map', '0', '-map', '1', '-c:v', 'copy', '-disposition:v', 'attached_pic'];
    await runProgram('ffmpeg', ['-v', 'error', '-y', ...input, ...picture, ...format, file]);
    await Promise.all([rm(sound), rm(marks)]);
  });
}
