import { expect, it, vi } from 'vitest';
import { findNextHere } from './findItemHere';
import { listHeldHere } from './listHeldHere';

vi.mock('./listHeldHere', async load => ({ ...(await load<object>()), listHeldHere: vi.fn() }));

it.each([
  ['the one behind what was seen', [true, false], 'Two'],
  ['nothing where all was seen', [true, true], undefined],
  ['nothing where none lies there', [], undefined],
])('finds what comes next on this device: %s', async (_, seen, name) => {
  const episodes = seen.map((played, index) => ({ id: `${index}`, name: ['One', 'Two'][index], userData: { played } }));
  vi.mocked(listHeldHere).mockResolvedValue(episodes.map(item => ({ item })) as never);
  expect((await findNextHere('series'))?.[0]?.name).toBe(name);
});
