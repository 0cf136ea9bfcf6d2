import { randomUUID } from 'node:crypto';
import type { Item, Library } from '../catalogue/Library';
import type { Marks, Sample, SampleUser } from './Sample';
import { createUsers } from './users';

const NO_MARKS: Marks = { PlaybackPositionTicks: 0, PlayCount: 0, IsFavorite: false, Played: false };

/** The state of a server that has just been started. */
export function createSample(library: Library, send: (type: string, data: unknown, user?: SampleUser) => void): Sample {
  const marks = new Map<string, Map<string, Marks>>();
  const sample: Sample = {
    id: 'aeb0cfac1ef0489d91a332211f2d29a8',
    name: 'Sample library',
    version: '12.0.0',
    address: '',
    library,
    users: createUsers(library),
    sessions: [],
    playlists: [],
    deletedItems: new Set(),
    marksOf(user) {
      const known = marks.get(user.id) ?? readMarks(library.items);
      marks.set(user.id, known);
      return known;
    },
    changeMarks(user, itemId, change) {
      const changed = { ...NO_MARKS, ...sample.marksOf(user).get(itemId), ...change };
      sample.marksOf(user).set(itemId, changed);
      const UserDataList = [{ ...changed, Key: itemId, ItemId: itemId }];
      send('UserDataChanged', { UserId: user.id, UserDataList }, user);
    },
    tellAll: (type, data) => send(type, data),
    tellUser: (user, type, data) => send(type, data, user),
  };
  return sample;
}

function readMarks(items: Item[]): Map<string, Marks> {
  const marked = items.filter(item => item.UserData && !item.IsFolder);
  return new Map(marked.map(item => [item.Id, { ...NO_MARKS, ...(item.UserData as Partial<Marks>) }]));
}

/** As the server makes them: 32 digits. */
export function createId(): string {
  return randomUUID().replaceAll('-', '');
}
