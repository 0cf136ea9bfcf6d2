import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startProgram } from '../../tests/startProgram';

/** What SDL hands over at once: 4096 samples of 4 bytes for two channels. */
const PIECE = { bytes: 32_768, ms: 4096 / 48 };
/** The tone's own zeros are shorter. */
const SILENCE_BYTES = 4 * PIECE.bytes;

export interface SoundCard {
  /** For the programs that shall play here. */
  env: NodeJS.ProcessEnv;
  /** When a tone began after a silence, by the clock of the machine. */
  tones: number[];
  end(): Promise<void>;
}

/**
 * Takes sound at the speed of a real device, on machines without one too: SDL writes it into a pipe. A piece is heard
 * when the one before it has ended, as SDL's users expect it of any device.
 */
export function openSoundCard(hear?: (bytes: Buffer) => void): SoundCard {
  const folder = mkdtempSync(join(tmpdir(), 'quorvin-'));
  const pipe = join(folder, 'sound');
  // Opened for both directions it stays open when a player goes.
  const reader = startProgram('sh', ['-c', 'mkfifo "$0" && exec cat 0<>"$0"', pipe], { folder });
  const tones: number[] = [];
  let position = 0;
  let pieceCameAt = 0;
  let silentSince = 0;
  reader.process.stdout!.on('data', (bytes: Buffer) => {
    hear?.(bytes);
    const now = Date.now();
    for (const byte of bytes) {
      if (position % PIECE.bytes === 0) pieceCameAt = now;
      if (byte !== 0) {
        const share = (position % PIECE.bytes) / PIECE.bytes;
        if (position - silentSince > SILENCE_BYTES) tones.push(pieceCameAt + (1 + share) * PIECE.ms);
        silentSince = position;
      }
      position++;
    }
  });
  return { env: { SDL_AUDIODRIVER: 'disk', SDL_DISKAUDIOFILE: pipe }, tones, end: reader.end };
}
