/*
 * Turns timed lines of speech into subtitle files, either numbered plain text blocks or ASS events
 * under one fixed style. Both writers build their text first and hand it to the workshop with a
 * callback that writes it to the path it gets. They share one clock format, which the styled
 * writer shortens.
 */
import { writeFile } from 'node:fs/promises';
import type { Workshop } from '../Workshop';
import type { Subtitle } from './Subtitle';

/** A file of plain text subtitles. Its name ends as servers expect: "The Salt Lantern (2024).en.srt". */
export function writeTextSubtitles(workshop: Workshop, name: string, subtitles: Subtitle[]): Promise<string> {
  const blocks = subtitles.map(
    ({ from, to, text }, index) => `${index + 1}\n${time(from)} --> ${time(to)}\n${text}\n\n`,
  );
  return workshop.keep(name, blocks, file => writeFile(file, blocks.join('')));
}

/** Subtitles with colours, places and movement of their own. Text in braces is ASS. */
export function writeStyledSubtitles(workshop: Workshop, subtitles: Subtitle[]): Promise<string> {
  // ASS wants one digit for the hour and hundredths after a point: 62.5 seconds are "00:01:02,500"
  // in plain text and "0:01:02.50" here. Further digits are cut, not rounded.
  const stamp = (seconds: number) => time(seconds).slice(1, 11).replace(',', '.');
  const events = subtitles.map(
    ({ from, to, text }) => `Dialogue: 0,${stamp(from)},${stamp(to)},Said,,0,0,0,,${text}\n`,
  );
  const content = STYLES + events.join('');
  return workshop.keep('styled.ass', content, file => writeFile(file, content));
}

function time(seconds: number): string {
  // The clock part of a date counted from 1970 in UTC, so it starts anew after 24 hours.
  return new Date(seconds * 1000).toISOString().slice(11, 23).replace('.', ',');
}

const STYLES = `[Script Info]
ScriptType: v4.00+
PlayResX: 1280
PlayResY: 720

[V4+ Styles]
Format: Name, Fontname, Fontsize, PrimaryColour, SecondaryColour, OutlineColour, BackColour, Bold, Italic, Underline, StrikeOut, ScaleX, ScaleY, Spacing, Angle, BorderStyle, Outline, Shadow, Alignment, MarginL, MarginR, MarginV, Encoding
Style: Said,Serif,46,&H00C8F0FF,&H000000FF,&H00402010,&H80000000,0,0,0,0,100,100,1,0,1,2.5,1,2,60,60,44,1

[Events]
Format: Layer, Start, End, Style, Name, MarginL, MarginR, MarginV, Effect, Text
`;
