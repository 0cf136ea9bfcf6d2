import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import type { DisplayPreferences, Marks, Sample, SamplePlaylist, SampleSession } from './Sample';

const SAVE_EVERY_MS = 10_000;

/** What a server knows again at its next start. */
interface State {
  sessions: (Omit<SampleSession, 'user' | 'playing'> & { userId: string })[];
  deviceNames: [id: string, name: string][];
  displayPreferences: [key: string, preferences: DisplayPreferences][];
  playlists: SamplePlaylist[];
  deletedItems: string[];
  marks: [userId: string, [itemId: string, marks: Marks][]][];
}

/** Takes over what an earlier server left in the file, and keeps it there. Gives the way to save it a last time. */
export function keepState(sample: Sample, file: string): () => void {
  mkdirSync(dirname(file), { recursive: true });
  let saved = existsSync(file) ? readFileSync(file, 'utf8') : '';
  if (saved) takeOver(sample, JSON.parse(saved));
  const timer = setInterval(save, SAVE_EVERY_MS).unref();
  return () => {
    clearInterval(timer);
    save();
  };

  function save(): void {
    const state = JSON.stringify(readState(sample));
    if (state === saved) return;
    writeFileSync(`${file}.new`, state, { mode: 0o600 });
    renameSync(`${file}.new`, file);
    saved = state;
  }
}

function readState(sample: Sample): State {
  return {
    sessions: sample.sessions.map(({ user, playing, ...session }) => ({ ...session, userId: user.id })),
    deviceNames: [...sample.deviceNames],
    displayPreferences: [...sample.displayPreferences],
    playlists: sample.playlists,
    deletedItems: [...sample.deletedItems],
    marks: [...sample.marks].map(([userId, marks]) => [userId, [...marks]]),
  };
}

function takeOver(sample: Sample, state: State): void {
  sample.sessions = state.sessions.flatMap(({ userId, ...session }) => {
    const user = sample.users.find(({ id }) => id === userId);
    return user ? [{ ...session, user }] : [];
  });
  sample.deviceNames = new Map(state.deviceNames);
  sample.displayPreferences = new Map(state.displayPreferences);
  sample.playlists = state.playlists;
  sample.deletedItems = new Set(state.deletedItems);
  sample.marks = new Map(state.marks.map(([userId, marks]) => [userId, new Map(marks)]));
}
