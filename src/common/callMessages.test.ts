import { createBirpc } from 'birpc';
import { expect, it, vi } from 'vitest';
import { callMessages } from './callMessages';

it('brings errors over with their kind and causes', async () => {
  const cause = Object.assign(new Error('No space left on device'), { code: 'ENOSPC' });
  const failure = Object.assign(new TypeError('The disk is full', { cause }), { kind: 'full', socket: process.stdout });
  const { caller } = connect({ store: () => Promise.reject(failure) });

  const error = (await caller.store().catch(error => error)) as Error;
  expect(error).toBeInstanceOf(Error);
  expect(error).toMatchObject({ name: 'TypeError', message: 'The disk is full', kind: 'full' });
  expect(error.cause).toMatchObject({ message: 'No space left on device', code: 'ENOSPC' });
  expect(error).not.toHaveProperty('socket');
});

it('leaves out what the caller has left out', async () => {
  const store = vi.fn();
  await connect({ store }).caller.store('theme', undefined);
  expect(store).toHaveBeenCalledExactlyOnceWith('theme');
});

/** Two ends, and only text between them. */
function connect(functions: { store(...args: unknown[]): unknown }) {
  const receivers: Record<'caller' | 'callee', (text: string) => void> = { caller: () => {}, callee: () => {} };
  const end = (own: 'caller' | 'callee', other: 'caller' | 'callee') => ({
    post: (text: string) => receivers[other](text),
    on: (receive: (text: string) => void) => {
      receivers[own] = receive;
    },
    ...callMessages,
  });
  const caller = createBirpc<typeof functions>({}, end('caller', 'callee'));
  return { caller, callee: createBirpc(functions, end('callee', 'caller')) };
}
