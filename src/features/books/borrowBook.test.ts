import { expect, it, onTestFinished, vi } from 'vitest';
import { host } from '../../core/host';
import { createItemEntry } from '../../playback/queue/QueueEntry';
import { borrowBook } from './borrowBook';

vi.mock('../../core/host', async load => ({
  ...(await load<object>()),
  host: {
    openBook: () => new Promise(() => {}),
    keepBookPlace: vi.fn(async () => {}),
    closeBook: async () => {},
  },
}));
vi.mock('../../session/accountAtom', async () => ({ accountAtom: (await import('jotai')).atom() }));

it('keeps the last page of whoever closes the window right after turning it', () => {
  const window = new EventTarget();
  vi.stubGlobal('window', window);
  onTestFinished(() => void vi.unstubAllGlobals());
  const { key, keepPlace, giveBack } = borrowBook(createItemEntry({ id: 'harbour' }));
  keepPlace({ progress: 0.4 });
  keepPlace({ progress: 0.5 });
  window.dispatchEvent(new Event('pagehide'));
  expect(host.keepBookPlace).toHaveBeenLastCalledWith(key, { progress: 0.5 });
  giveBack();
});
