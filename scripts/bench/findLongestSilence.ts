export interface HeardPiece {
  bytes: Buffer;
  atMs: number;
}

/** The sound is made of samples of 4 bytes for two channels. */
const SAMPLE_BYTES = 8;
const SAMPLES_PER_MS = 44.1;
/** What a packer adds to a tone is far below. */
const AUDIBLE = 0.02;
/** A device that takes nothing for so long stands still. Less is the machine's own unrest. */
const STANDS_STILL_MS = 400;

/** Between the first and the last tone. */
export function findLongestSilence(heard: readonly HeardPiece[]): { ms: number; toneSeconds: number } {
  const sound = Buffer.concat(heard.map(({ bytes }) => bytes));
  let first: number | undefined;
  let last = 0;
  let longest = 0;
  for (let sample = 0; (sample + 1) * SAMPLE_BYTES <= sound.length; sample++) {
    if (Math.abs(sound.readFloatLE(sample * SAMPLE_BYTES)) < AUDIBLE) continue;
    first ??= sample;
    longest = Math.max(longest, sample - Math.max(first, last) - 1);
    last = sample;
  }
  const waits = heard.map(({ atMs }, index) => atMs - (heard[index - 1]?.atMs ?? atMs));
  const standstill = Math.max(0, ...waits.filter(ms => ms > STANDS_STILL_MS));
  return { ms: longest / SAMPLES_PER_MS + standstill, toneSeconds: (last - (first ?? last)) / SAMPLES_PER_MS / 1000 };
}
