import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { expect, it } from 'vitest';
import { usePostFrameEffect } from './usePostFrameEffect';

it('runs once for each set of keys, and not for a view that is gone', async () => {
  const ran: string[] = [];
  const View = ({ name }: { name: string }) => {
    usePostFrameEffect(() => ran.push(name), [name]);
    return null;
  };
  const root = createRoot(document.body);
  for (const name of ['first', 'first', 'second']) {
    flushSync(() => root.render(<View name={name} />));
    await Promise.resolve();
  }
  expect(ran).toEqual(['first', 'second']);

  flushSync(() => root.render(<View name="third" />));
  flushSync(() => root.unmount());
  await Promise.resolve();
  expect(ran).toEqual(['first', 'second']);
});
