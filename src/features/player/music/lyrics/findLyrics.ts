import { ask } from '../../../../api/ask';
import { backendOperations } from '../../../../api/backend/backendOperations';
import { ApiError } from '../../../../api/http/ApiError';
import type { ApiClient } from '../../../../api/http/createApiClient';
import type { BaseItemDto, LyricDto } from '../../../../api/jellyfin/models';
import { operations } from '../../../../api/jellyfin/operations';
import { TICKS_PER_MS, TICKS_PER_SECOND } from '../../../../common/ticks';
import { parseLrcLyrics } from './parseLrcLyrics';
import type { Words } from './Words';

/** More than any song has. A file that holds more shall not hold up the page. */
const MOST_LINES = 2000;
const LONGEST_LINE = 500;

interface Sources {
  server: ApiClient;
  /** The maker's own, where one is set. */
  backend?: ApiClient;
  log(message: string, error: unknown): void;
}

/** What is sung in a song; empty where nobody knows. Fails where a server can't be reached. */
export async function findLyrics(
  song: BaseItemDto,
  { server, backend, log }: Sources,
  signal?: AbortSignal,
): Promise<Words> {
  const answer = await ask(server, operations.getLyrics, { itemId: song.id! }, signal).catch(error => {
    if (!(error instanceof ApiError && ['status', 'unknown'].includes(error.kind))) throw error;
    if (error.kind === 'unknown') log('The lyrics of the server can not be read', error);
    return undefined;
  });
  const words = (answer && readServerLyrics(answer)) || [];
  return limit(words.length > 0 || !backend ? words : await askBackend(song, backend, signal));
}

const readServerLyrics = ({ lyrics = [] }: LyricDto): Words =>
  lyrics.map(({ start = 0, text = '' }) => ({ seconds: Math.trunc(start / TICKS_PER_MS) / 1000, text }));

async function askBackend(song: BaseItemDto, backend: ApiClient, signal?: AbortSignal): Promise<Words> {
  const ticks = song.runTimeTicks ?? song.mediaSources?.[0]?.runTimeTicks;
  if (ticks === undefined) return [];
  const { albumArtist: artistName = '', name: trackName = '', album: albumName = '' } = song;
  const duration = Math.trunc(ticks / TICKS_PER_SECOND);
  const answer = await ask(
    backend,
    backendOperations.getLyrics,
    { artistName, trackName, albumName, duration },
    signal,
  );
  return (answer?.synced && parseLrcLyrics(answer.lyrics ?? '')) || [];
}

const limit = (words: Words): Words =>
  words.slice(0, MOST_LINES).map(({ seconds, text }) => ({ seconds, text: text.slice(0, LONGEST_LINE) }));
