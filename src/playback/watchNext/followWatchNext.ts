import { ask } from '../../api/ask';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { takeTurns } from '../../common/takeTurns';
import { secondsToTicks } from '../../common/ticks';
import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import type { SystemMessages } from '../../platform/SystemPlayer';
import { accountAtom } from '../../session/accountAtom';
import { onUserDataChanged } from '../../session/userData';
import { currentEntryOf } from '../PlaybackState';
import { playback } from '../playback';
import { connectSystem } from '../targets/system/connectSystem';
import { Entry } from '../targets/system/messageBytes';
import { describeProgram } from './describeProgram';

/** Keeps the row of a television's launcher in which the user goes on with what they have begun. */
export function followWatchNext(messages: SystemMessages): void {
  const system = connectSystem(messages);
  const inTurn = takeTurns();
  let hasLauncher = true;
  store.sub(accountAtom, () => void tellBegun());
  void tellBegun();
  // By then the server knows how far the user has come, here or elsewhere.
  onUserDataChanged(changed => {
    for (const { itemId } of changed) if (itemId) void tell(itemId);
  });
  const isPaused = () => store.get(playback.stateAtom).status === 'Paused';
  let wasPaused = isPaused();
  store.sub(playback.stateAtom, () => {
    const entry = currentEntryOf(store.get(playback.stateAtom));
    if (isPaused() && !wasPaused && entry?.isVideo && entry.item) void tell(entry.id, playback.readSeconds());
    wasPaused = isPaused();
  });

  async function tellBegun(): Promise<void> {
    const account = store.get(accountAtom);
    if (!account) return;
    const { server, userId } = account;
    const wishes = { userId, fields: [], mediaTypes: ['video'], enableImageTypes: [] } as const;
    const begun = await ask(server, operations.getResumeItems, wishes).catch(logFailure);
    for (const { id } of begun?.items ?? []) if (id) void tell(id);
  }

  /** `pausedAtSeconds`: the server hears of it only now. */
  function tell(itemId: string, pausedAtSeconds?: number): Promise<void> {
    return inTurn(async () => {
      const account = store.get(accountAtom);
      if (!account || !hasLauncher) return;
      const { server, userId } = account;
      const item = await ask(server, operations.getItem, { itemId, userId });
      if (item?.mediaType !== 'video') return;
      const { next, upcomingIds } = await findNext(item);
      const shown = pausedAtSeconds === undefined ? describeProgram(item) : describePaused(item, pausedAtSeconds);
      const following = next ? new Entry(describeProgram(next)) : null;
      await system.call('LeanbackApi.updateWatchNext', new Entry(shown), following, upcomingIds);
    }).catch(error => {
      if (error.code === 'channel-error') hasLauncher = false;
      logFailure(error);
    });
  }
}

function describePaused(item: BaseItemDto, seconds: number): unknown[] {
  const playbackPositionTicks = secondsToTicks(seconds);
  return describeProgram({ ...item, userData: { ...item.userData, playbackPositionTicks } }, Date.now());
}

async function findNext({ id, type, seriesId }: BaseItemDto): Promise<{ next?: BaseItemDto; upcomingIds?: string[] }> {
  const account = store.get(accountAtom);
  if (type !== 'episode' || !seriesId || !account) return {};
  const { server, userId } = account;
  const [following, upcoming] = await Promise.all([
    ask(server, operations.getNextUp, { userId, seriesId, fields: ['overview'], enableRewatching: true }),
    ask(server, operations.getUpcomingEpisodes, { userId, parentId: seriesId }),
  ]);
  const upcomingIds = upcoming?.items?.flatMap(episode => episode.id ?? []);
  return {
    next: following?.items?.find(episode => episode.id !== id), // one that is begun is its own next
    upcomingIds: upcomingIds?.length ? upcomingIds : undefined,
  };
}

const logFailure = (error: unknown) => appLogger.warning('The launcher of the television may be behind', error);
