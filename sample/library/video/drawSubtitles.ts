/*
 * Turns timed texts into one PGS stream. ffmpeg draws each text as a grey strip, whose pixels are
 * mapped to a palette of 32 colours and packed as runs. Each subtitle becomes two groups of
 * segments, one that shows the picture at its start and one that takes it away at its end, and the
 * groups are written in the order of the subtitles.
 */
import { writeFile } from 'node:fs/promises';
import { findSource } from '../findSource';
import { runProgram } from '../runProgram';
import type { Workshop } from '../Workshop';
import { quoteForFilter } from './quoteForFilter';
import type { Subtitle } from './Subtitle';

const SCREEN = { width: 1280, height: 720 };
const STRIP_HEIGHT = 64;
/**
 * The strip ends at 620 + 64 = 684, so it stays inside the 720 rows of the screen.
 */
const STRIP_TOP = 620;
const TICKS_A_MILLISECOND = 90;

/** Subtitles as pictures, in the format of Blu-ray discs (PGS). */
export async function drawSubtitles(workshop: Workshop, subtitles: Subtitle[]): Promise<string> {
  const font = await workshop.copy(findSource('art/titles.woff'));
  return workshop.keep('drawn.sup', subtitles, async file => {
    // Promise.all keeps the order of the list, whichever drawing is done first. Numbers go up by
    // two per subtitle, as showing and clearing each take one.
    const drawn = await Promise.all(
      subtitles.map(async ({ from, to, text }, index) => {
        const pixels = await drawText(text, font);
        return [...showPicture(from, index * 2, pixels), ...clear(to, index * 2 + 1)];
      }),
    );
    await writeFile(file, Buffer.concat(drawn.flat()));
  });
}

/** White letters with a black edge on grey, which stands for nothing. */
function drawText(text: string, font: string): Promise<Buffer> {
  const letters = `fontfile=${quoteForFilter(font)}:fontsize=40:fontcolor=white:borderw=3:bordercolor=black`;
  // Without `expansion=none`, drawtext would read percent signs in the text as its own codes.
  const draw = `drawtext=text=${quoteForFilter(text)}:expansion=none:${letters}:x=(w-text_w)/2:y=10`;
  const strip = `color=0x808080:s=${SCREEN.width}x${STRIP_HEIGHT},format=gray,${draw}`;
  // The colour source has no end, so one frame has to be asked for. It comes as 1280 * 64 = 81,920
  // bytes, one per pixel, which compress relies on.
  return runProgram('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', strip, '-frames:v', '1', '-f', 'rawvideo', '-']);
}

/** Colour 0 is clear, 1 to 15 are black and ever less clear, 16 to 31 go from grey to white. */
const PALETTE = Array.from({ length: 32 }, (_, index) => {
  const brightness = index < 16 ? 16 : 128 + (index - 16) * 7;
  const opacity = index < 16 ? index * 17 : 255;
  return [index, brightness, 128, 128, opacity];
});

/**
 * Greys from 121 to 135 count as background. Black would give 16 and white 32, so both are capped
 * to stay in their half of the palette: 0 becomes 15 and 255 becomes 31.
 */
function toColour(grey: number): number {
  if (Math.abs(grey - 128) < 8) return 0;
  return grey < 128 ? Math.min(15, Math.round((128 - grey) / 8)) : Math.min(31, 16 + Math.round((grey - 128) / 8));
}

function showPicture(seconds: number, number: number, pixels: Buffer): Buffer[] {
  const { width } = SCREEN;
  // The length written below counts the two words of width and height too, and goes out as three
  // bytes, without the top one.
  const picture = Buffer.concat([words(width, STRIP_HEIGHT), compress(pixels, width)]);
  const length = Buffer.alloc(4);
  length.writeUInt32BE(picture.length);
  return [
    segment(0x16, seconds, compose(number, 0x80, [words(0), Buffer.from([0, 0]), words(0, STRIP_TOP)])),
    segment(0x17, seconds, window()),
    segment(0x14, seconds, Buffer.from([0, 0, ...PALETTE.flat()])),
    segment(0x15, seconds, Buffer.concat([words(0), Buffer.from([0, 0xc0]), length.subarray(1), picture])),
    segment(0x80, seconds, Buffer.alloc(0)),
  ];
}

function clear(seconds: number, number: number): Buffer[] {
  return [
    segment(0x16, seconds, compose(number, 0, [])),
    segment(0x17, seconds, window()),
    segment(0x80, seconds, Buffer.alloc(0)),
  ];
}

function compose(number: number, state: number, picture: Buffer[]): Buffer {
  const frameRate = 0x10;
  const head = [words(SCREEN.width, SCREEN.height), Buffer.from([frameRate]), words(number)];
  return Buffer.concat([...head, Buffer.from([state, 0, 0, picture.length ? 1 : 0]), ...picture]);
}

function window(): Buffer {
  return Buffer.concat([Buffer.from([1, 0]), words(0, STRIP_TOP, SCREEN.width, STRIP_HEIGHT)]);
}

function segment(kind: number, seconds: number, content: Buffer): Buffer {
  const head = Buffer.alloc(13);
  head.write('PG');
  // Time in ticks of a 90 kHz clock: 1.5 seconds become 135,000. Bytes 6 to 9, the decoding time,
  // stay zero.
  head.writeUInt32BE(Math.round(seconds * 1000) * TICKS_A_MILLISECOND, 2);
  head.writeUInt8(kind, 10);
  // Two bytes hold the length, so content above 65,535 bytes throws here, a compressed picture
  // included.
  head.writeUInt16BE(content.length, 11);
  return Buffer.concat([head, content]);
}

function words(...values: number[]): Buffer {
  return Buffer.from(values.flatMap(value => [value >> 8, value & 0xff]));
}

/** Each row as runs of one colour. */
function compress(pixels: Buffer, width: number): Buffer {
  const bytes: number[] = [];
  for (let row = 0; row < pixels.length; row += width) {
    for (let start = 0; start < width; ) {
      const colour = toColour(pixels[row + start]!);
      let end = start + 1;
      while (end < width && toColour(pixels[row + end]!) === colour) end++;
      const run = end - start;
      // Six bits hold a short run; longer ones take a flag and 14 bits. A full row of 1280 is
      // 0x45, 0x00.
      const length = run < 64 ? [run] : [0x40 | (run >> 8), run & 0xff];
      // A zero byte opens a code, so colour 0 can't be written plainly, even for one pixel. Other
      // colours are coded from three pixels on, where the code is no longer than the pixels.
      if (colour === 0) bytes.push(0, ...length);
      else if (run < 3) for (let i = 0; i < run; i++) bytes.push(colour);
      else bytes.push(0, length[0]! | 0x80, ...length.slice(1), colour);
      start = end;
    }
    // Ends the row. No run has length zero, so this pair can't be mistaken for one.
    bytes.push(0, 0);
  }
  return Buffer.from(bytes);
}
