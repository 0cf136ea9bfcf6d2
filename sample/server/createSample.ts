import { EMPTY_LIBRARY } from '../catalogue/EMPTY_LIBRARY';
import { listChangedMarks } from '../catalogue/listChangedMarks';
import { makeId } from '../library/makeId';
import { createUsers } from './createUsers';
import type { Marks, Sample, SampleUser } from './Sample';

const NO_MARKS: Marks = { PlaybackPositionTicks: 0, PlayCount: 0, IsFavorite: false, Played: false };

/** Changes that come together are told together. */
const TELL_MARKS_AFTER_MS = 100;

const NAME = 'Sample library';

/**
 * The state of a server that has just been started, before it has its library. Servers with different names have
 * different users, who only share their names and passwords.
 */
export function createSample(tell: (type: string, data: unknown, user?: SampleUser) => void, name = NAME): Sample {
  const idHere = (id: string) => (name === NAME ? id : makeId(`${name} ${id}`));
  const untold = new Map<SampleUser, Set<string>>();
  const sample: Sample = {
    id: idHere('b1f6a40c6a8f4f0f9f5f2d6d0c1c7e52'),
    name,
    address: '',
    library: EMPTY_LIBRARY,
    isReady: false,
    misbehaviour: {},
    users: createUsers().map(user => ({ ...user, id: idHere(user.id) })),
    sessions: [],
    deviceNames: new Map(),
    displayPreferences: new Map(),
    quickConnects: [],
    playlists: [],
    deletedItems: new Set(),
    marks: new Map(),
    marksOf(user) {
      const marks = sample.marks.get(user.id) ?? new Map<string, Marks>();
      sample.marks.set(user.id, marks);
      return marks;
    },
    changeMarks(user, itemId, change, { isTold = true } = {}) {
      sample.marksOf(user).set(itemId, { ...NO_MARKS, ...sample.marksOf(user).get(itemId), ...change });
      if (!isTold) return;
      if (untold.size === 0) setTimeout(tellMarks, TELL_MARKS_AFTER_MS).unref();
      untold.set(user, (untold.get(user) ?? new Set()).add(itemId));
    },
    tellAll: (type, data) => tell(type, data),
    tellUser: (user, type, data) => tell(type, data, user),
  };
  return sample;

  function tellMarks(): void {
    for (const [user, ids] of untold) {
      tell('UserDataChanged', { UserId: user.id, UserDataList: listChangedMarks(sample, user, ids) }, user);
    }
    untold.clear();
  }
}
