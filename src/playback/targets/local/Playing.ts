import type { QueueEntry } from '../../queue/QueueEntry';
import type { OpenStream } from './openStream';

/** One entry at the player, from its choice until another one plays or it comes by another stream. */
export interface Playing {
  /** By which the player knows it. */
  readonly id: string;
  readonly entry: QueueEntry;
  /** Absent while the server looks for it. */
  stream?: OpenStream;
  /** Where the player was told to begin. */
  startSeconds: number;
  /** "open": the player has it. "running": its first picture or sound was there. */
  stage: 'coming' | 'open' | 'running';
  /** The server had to convert it because the player could not read it. */
  isLastTry: boolean;
  /** Which track of the player each file beside it has become, by the server's index. */
  readonly subtitleFiles: Map<number, number>;
}

let lastId = 0;

export const createPlaying = (entry: QueueEntry, stream?: OpenStream): Playing => ({
  id: String(++lastId),
  entry,
  stream,
  startSeconds: 0,
  stage: 'coming',
  isLastTry: false,
  subtitleFiles: new Map(),
});
