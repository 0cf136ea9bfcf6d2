import type { Atom, createStore } from 'jotai';
import { ask } from '../../api/ask';
import { fromServer } from '../../api/http/fromServer';
import type { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { askedAt } from '../../api/jellyfin/operations/askedAt';
import { appLogger } from '../../core/appLogger';
import type { Account } from '../Account';

const NOTHING: UserItemDataDto = Object.freeze({});
/** So that the question for them stays short enough for an address. */
const MOST_IDS_AT_ONCE = 100;
/** Nobody waits longer for a place than for the film itself. */
const PLACE_WITHIN_MS = 500;
/** The server takes its time with what it has just been told. */
const PLACE_HOLDS_MS = 5000;
/** A film gets its heart also where nothing is heard of its marks. */
const MARKS_WITHIN_MS = 3000;

interface Surroundings {
  store: ReturnType<typeof createStore>;
  accountAtom: Atom<Account | undefined>;
  /** A mark has not been set. */
  tellFailure(wish: Partial<UserItemDataDto>, error?: unknown): void;
}

/** What has changed since the item was fetched. */
interface Entry {
  /** What the server has told last. */
  known: UserItemDataDto;
  toldAt: number;
  /** What the user has asked for and the server not yet answered, the latest last. */
  wishes: readonly Wish[];
  /** Both together. */
  shown: UserItemDataDto;
  /** One request after the other, so that the last one counts on the server too. */
  lastRequest: Promise<unknown>;
}

type Wish = Partial<UserItemDataDto>;

/** The marks and positions of the current user, for all who show them. */
export function createUserData({ store, accountAtom, tellFailure }: Surroundings) {
  const entries = new Map<string, Entry>();
  const watchers = new Map<string, Set<() => void>>();

  const userData = {
    read({ id = '', userData = NOTHING }: BaseItemDto): UserItemDataDto {
      const entry = entries.get(id);
      const isNewer = entry && (entry.wishes.length > 0 || entry.toldAt >= askedAt(userData));
      return isNewer ? entry.shown : userData;
    },

    /** Gives the way to stop. */
    watch({ id = '' }: BaseItemDto, onChange: () => void): () => void {
      const those = watchers.get(id) ?? new Set();
      watchers.set(id, those.add(onChange));
      return () => {
        those.delete(onChange);
        if (those.size === 0 && watchers.get(id) === those) watchers.delete(id);
      };
    },

    toggleFavourite(item: BaseItemDto, isFavorite = !userData.read(item).isFavorite): Promise<void> {
      return mark(item, { isFavorite }, isFavorite ? operations.markFavorite : operations.unmarkFavorite);
    },

    togglePlayed(item: BaseItemDto, played = !userData.read(item).played): Promise<void> {
      const wish = { played, playbackPositionTicks: 0, playedPercentage: undefined };
      return mark(item, wish, played ? operations.markPlayed : operations.unmarkPlayed);
    },

    /** The user has left it there. What the server tells before it has heard of that is of an earlier place. */
    leaveAt(item: BaseItemDto, playbackPositionTicks: number, telling: Promise<unknown>): void {
      const { id } = item;
      if (!id) return;
      const playedPercentage = item.runTimeTicks && (100 * playbackPositionTicks) / item.runTimeTicks;
      const place = { playbackPositionTicks, playedPercentage };
      const [known, toldAt] = [userData.read(item), performance.now()];
      const entry = entries.get(id) ?? createEntry(id);
      // A mark must not overtake it: it can take a server seconds to hear where a converted film was left.
      const lastRequest = Promise.allSettled([entry.lastRequest, telling]);
      change(id, entry, { known, toldAt, wishes: [...entry.wishes, place], lastRequest });
      const settle = () => {
        const wishes = entry.wishes.filter(other => other !== place);
        if (entry.lastRequest !== lastRequest) return change(id, entry, { wishes }); // the user has marked it since
        change(id, entry, { known: { ...entry.known, ...place }, toldAt: performance.now(), wishes });
      };
      telling.then(settle, settle);
    },

    /**
     * The marks with the place where the user is now. While another device plays it, or rests there, the server knows more
     * than it has told.
     */
    async askMarks(item: BaseItemDto): Promise<UserItemDataDto> {
      const { id = '' } = item;
      const account = store.get(accountAtom);
      const { toldAt = -Infinity } = entries.get(id) ?? {};
      if (account && id && performance.now() - toldAt > PLACE_HOLDS_MS) {
        const { server, userId } = account;
        const question = ask(server, operations.getItems, { userId, ids: [id], enableTotalRecordCount: false });
        const answer = question.then(
          found => account === store.get(accountAtom) && found?.items?.forEach(learnFrom),
          () => {}, // what is known has to do
        );
        await Promise.race([answer, new Promise(resolve => setTimeout(resolve, PLACE_WITHIN_MS))]);
      }
      return userData.read(item);
    },

    /** Asks the server for the marks of an item anew: with the item itself it may tell older ones. */
    async renewMarks(itemId: string): Promise<void> {
      await askFor([itemId]);
    },

    /** Takes over what the server has told. */
    learn(told: readonly UserItemDataDto[]): void {
      for (const marks of told) learn(marks.itemId, marks);
      askAgain(told).catch(error => appLogger.warning('The marks may be old', error));
    },

    /** Asks the server for all that is shown or was changed: its messages may have been missed. */
    async refresh(): Promise<void> {
      await askFor([...watchers.keys(), ...entries.keys()]);
    },

    /** Another user has marks of their own. */
    forget(): void {
      entries.clear();
      for (const id of watchers.keys()) notify(id);
    },
  };
  return userData;

  async function mark(item: BaseItemDto, wish: Wish, operation: typeof operations.markFavorite): Promise<void> {
    const account = store.get(accountAtom);
    const { id } = item;
    if (!account || !id) return tellFailure(wish);
    const { server, userId } = account;

    const marks = userData.read(item); // an entry that is new would know better, though it knows nothing
    const entry = entries.get(id) ?? createEntry(id);
    if (entry.wishes.length === 0) entry.known = marks;
    change(id, entry, { wishes: [...entry.wishes, wish] });
    const isHeartOfFilm = wish.isFavorite !== undefined && item.mediaType === 'video';
    const request = entry.lastRequest.then(() =>
      isHeartOfFilm ? markFilm(account, id, operation) : ask(server, operation, { itemId: id, userId }),
    );
    entry.lastRequest = request.catch(() => {});
    const settle = (told: Partial<Entry> = {}) =>
      change(id, entry, { ...told, wishes: entry.wishes.filter(other => other !== wish) });
    try {
      const known = await request;
      settle(known && { known, toldAt: performance.now() });
    } catch (error) {
      appLogger.error('A mark was not set', error);
      settle();
      if (entries.get(id) !== entry) return; // it was for a user who has gone
      tellFailure(wish, error);
      const found = await ask(server, operations.getItem, { itemId: id, userId }).catch(() => undefined);
      if (found && entries.get(id) === entry) learnFrom(found);
    }
  }

  /**
   * Where a film has played while newer servers looked through their libraries, they store with its heart the place and the
   * mark from before that. Then they are told again what they had.
   */
  async function markFilm({ server, userId }: Account, itemId: string, operation: typeof operations.markFavorite) {
    const those = { userId, ids: [itemId], enableTotalRecordCount: false };
    const limit = AbortSignal.timeout(MARKS_WITHIN_MS);
    const found = await ask(fromServer(server), operations.getItems, those, limit).catch(() => undefined);
    const told = await ask(server, operation, { itemId, userId });
    const { played, playbackPositionTicks, lastPlayedDate } = found?.items?.[0]?.userData ?? told ?? {};
    if (told?.played === played && told?.playbackPositionTicks === playbackPositionTicks) return told;
    const body = { played, playbackPositionTicks, lastPlayedDate };
    return ask(server, operations.updateUserData, { itemId, userId, body }).catch(() => told);
  }

  /**
   * With an episode, a server tells the marks of the folder that it lies in: of its season or its series, which both count
   * it. Of a song that has just begun it may tell older marks than it has.
   */
  async function askAgain(told: readonly UserItemDataDto[]): Promise<void> {
    const found = await askFor(told.map(({ itemId = '' }) => itemId));
    await askFor(found.flatMap(({ seasonId = '', seriesId = '' }) => [seasonId, seriesId]));
  }

  /** Asks the server for these items, and takes over their marks. */
  async function askFor(itemIds: readonly string[]): Promise<readonly BaseItemDto[]> {
    const account = store.get(accountAtom);
    if (!account) return [];
    const { server, userId } = account;
    const ids = [...new Set(itemIds)].filter(Boolean);
    const found: BaseItemDto[] = [];
    for (let start = 0; start < ids.length; start += MOST_IDS_AT_ONCE) {
      const some = { userId, ids: ids.slice(start, start + MOST_IDS_AT_ONCE), enableTotalRecordCount: false };
      const { items = [] } = (await ask(server, operations.getItems, some)) ?? {};
      if (account !== store.get(accountAtom)) return [];
      items.forEach(learnFrom);
      found.push(...items);
    }
    return found;
  }

  /** Takes over the marks of an item, unless the server has told newer ones since it was asked. */
  function learnFrom({ id = '', userData }: BaseItemDto): void {
    const { toldAt = 0 } = entries.get(id) ?? {};
    if (userData && askedAt(userData) >= toldAt) learn(id, userData, askedAt(userData));
  }

  function learn(id: string | undefined, known: UserItemDataDto, toldAt = performance.now()): void {
    if (id) change(id, entries.get(id) ?? createEntry(id), { known, toldAt });
  }

  function createEntry(id: string): Entry {
    const entry = { known: NOTHING, toldAt: 0, wishes: [], shown: NOTHING, lastRequest: Promise.resolve() };
    entries.set(id, entry);
    return entry;
  }

  function change(id: string, entry: Entry, changes: Partial<Entry>): void {
    Object.assign(entry, changes);
    entry.shown = Object.assign({}, entry.known, ...entry.wishes);
    notify(id);
  }

  function notify(id: string): void {
    for (const onChange of watchers.get(id) ?? []) onChange();
  }
}
