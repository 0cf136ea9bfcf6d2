import type { PrimitiveAtom } from 'jotai';
import { beforeEach, expect, it, vi } from 'vitest';
import { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { store } from '../../core/host';
import type { Account } from '../../session/Account';
import { accountAtom } from '../../session/accountAtom';
import { onUserDataChanged } from '../../session/userData';
import { type Entry, readBytes, writeBytes } from '../targets/system/messageBytes';
import { describeProgram } from './describeProgram';
import { followWatchNext } from './followWatchNext';

vi.mock('../../session/accountAtom', async () => ({ accountAtom: (await import('jotai')).atom() }));
vi.mock('../../session/userData', () => ({ onUserDataChanged: vi.fn() }));
vi.mock('../playback', async () => ({ playback: { stateAtom: (await import('jotai')).atom({ queue: [] }) } }));
beforeEach(() => void vi.setSystemTime('2026-03-01T12:00:00Z'));

const NOW = Date.parse('2026-03-01T12:00:00Z');
const episode = (Id: string, IndexNumber: number) => ({
  ...{ Id, IndexNumber, Name: `Part ${IndexNumber}`, Type: 'Episode', MediaType: 'Video', ParentIndexNumber: 2 },
  ...{ SeriesId: 'tide', SeriesName: 'Low Tide', ParentId: 'second', RunTimeTicks: 6_000_000_000 },
});

it.each([
  [
    'an episode',
    { ...episode('a', 4), Overview: '', Taglines: ['', 'It rises'], UserData: { PlaybackPositionTicks: 1_230_000 } },
    // biome-ignore format: as the launcher counts them
    ['a', 'Low Tide', 'It rises', 'quorvin://app/item/a?autoplay=true', 'quorvin://app/item/a', null, null, null, null,
      3, 600_000, 123, 'quorvin://app/series/tide', 'Low Tide', 'quorvin://app/series/tide/season/2?season-id=second',
      4, 2, NOW],
  ],
  [
    'a film that was begun before',
    { Id: 'b', Name: 'Harbour', Type: 'Movie', UserData: { LastPlayedDate: '2026-02-01T12:00:00Z' } },
    // biome-ignore format: as the launcher counts them
    ['b', 'Harbour', '', 'quorvin://app/item/b?autoplay=true', 'quorvin://app/item/b', null, null, null, null,
      0, 0, 0, null, null, null, null, null, Date.parse('2026-02-01T12:00:00Z')],
  ],
])('describes %s', (_, item, program) => expect(describeProgram(BaseItemDto.read(item))).toEqual(program));

it('tells what comes after an episode, and asks no more where there is no launcher', async () => {
  const answers: Record<string, unknown> = {
    '/UserItems/Resume': { Items: [] },
    '/Items/{itemId}': episode('a', 4),
    '/Shows/NextUp': { Items: [episode('a', 4), episode('b', 5)] },
    '/Shows/Upcoming': { Items: [episode('c', 6)] },
  };
  const asked = vi.fn(async ({ path, read }) => ({ data: read(structuredClone(answers[path])) }));
  store.set(accountAtom as PrimitiveAtom<Account>, { server: { send: asked }, userId: 'anna' } as never);
  const send = vi.fn(async (_: string, _message?: Uint8Array): Promise<Uint8Array | undefined> => writeBytes([]));
  followWatchNext({ send, listen() {} });
  const [change] = vi.mocked(onUserDataChanged).mock.lastCall!;
  const seen = [UserItemDataDto.read({ ItemId: 'a', Key: 'a' })];
  change(seen);
  await expect.poll(() => send.mock.calls.length).toBe(1);
  const [channel, message] = send.mock.lastCall!;
  expect(channel).toMatch(/quorvin\.LeanbackApi\.updateWatchNext$/);
  const [program, next, upcoming] = readBytes(message!) as [Entry, Entry, string[]];
  expect([program, next].map(({ facts }) => facts[0])).toEqual(['a', 'b']);
  expect(upcoming).toEqual(['c']);

  vi.spyOn(console, 'warn').mockImplementation(() => {});
  send.mockResolvedValue(undefined);
  change(seen);
  await expect.poll(() => vi.mocked(console.warn).mock.calls.length).toBe(1);
  asked.mockClear();
  change(seen);
  await new Promise(resolve => setTimeout(resolve));
  expect(asked).not.toHaveBeenCalled();
});
