import { expect, it, vi } from 'vitest';
import { store } from './core/host';

const modules = import.meta.glob([
  './{core,ui,pages,session,playback,downloads,features}/**/*.{ts,tsx}',
  '!./**/*.test.*',
  '!./**/*Worker.ts', // a program of its own
  '!./features/books/pages/openPdf.ts', // the package that it loads wants a page
]);

it('starts nothing: the app does that, in an order that it knows', async () => {
  const begun = [vi.spyOn(store, 'sub'), vi.spyOn(store, 'set'), vi.spyOn(globalThis, 'setTimeout')];
  const failures: string[] = [];
  for (const [path, load] of Object.entries(modules)) await load().catch(error => failures.push(`${path}: ${error}`));
  expect(failures).toEqual([]); // there is no page here whose window and document they could reach for
  for (const call of begun) expect(call).not.toHaveBeenCalled();
});
