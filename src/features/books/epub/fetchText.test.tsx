import { expect, it, vi } from 'vitest';
import { fetchText } from './fetchText';

it('reads an old book in the letters that it names', async () => {
  const page = [...'<?xml version="1.0" encoding="windows-1251"?><p>'].map(letter => letter.charCodeAt(0));
  vi.stubGlobal('fetch', async () => new Response(Uint8Array.of(...page, 0xcc, 0xee, 0xf0, 0xe5)));
  expect(await fetchText('chapter')).toMatch(/<p>Море$/);
});
