const SECONDS = 20;
const SAMPLES_PER_SECOND = 8000;
const HEADER_BYTES = 44;
const MIDDLE = 128; // of a sample of one byte

/** A sound file in which nothing is heard. */
export function makeSilence(): Blob {
  const samples = SECONDS * SAMPLES_PER_SECOND;
  const file = new Uint8Array(HEADER_BYTES + samples).fill(MIDDLE);
  const header = new DataView(file.buffer, 0, HEADER_BYTES);
  const write = (at: number, text: string) => file.set(new TextEncoder().encode(text), at);
  write(0, 'RIFF');
  header.setUint32(4, HEADER_BYTES - 8 + samples, true);
  write(8, 'WAVEfmt ');
  header.setUint32(16, 16, true); // bytes of what follows about the samples
  header.setUint16(20, 1, true); // not packed
  header.setUint16(22, 1, true); // one channel
  header.setUint32(24, SAMPLES_PER_SECOND, true);
  header.setUint32(28, SAMPLES_PER_SECOND, true); // bytes a second
  header.setUint16(32, 1, true); // bytes a sample
  header.setUint16(34, 8, true); // bits a sample
  write(36, 'data');
  header.setUint32(40, samples, true);
  return new Blob([file], { type: 'audio/wav' });
}
