import { expect, it, onTestFinished, vi } from 'vitest';
import { showLocale } from '../../l10n';
import { playedAction } from './listItemActions';

it('calls a film seen, a song heard and a book read', async () => {
  vi.stubGlobal('document', { documentElement: {} }); // which bears the language too
  onTestFinished(() => showLocale('en'));
  await showLocale('de');
  const kinds = ['series', 'musicAlbum', 'book'] as const;
  const texts = kinds.map(type => playedAction({ type }, { played: false }).text());
  expect(texts).toEqual(['Als gesehen markieren', 'Als gehört markieren', 'Als gelesen markieren']);
});
