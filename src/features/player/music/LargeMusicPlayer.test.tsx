import { Provider } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { store } from '../../../core/host';
import { Preferences, preferencesAtom } from '../../../core/Preferences';
import { STOPPED } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { createItemEntry } from '../../../playback/queue/QueueEntry';
import { MessageBar } from '../../../ui/controls/MessageBar';
import { startFocus } from '../../../ui/focus';
import '../../../ui/theme/base.css';
import '../../../ui/theme/tokens.css';
import { LargeMusicPlayer } from './LargeMusicPlayer';
import { largeMusicPlayerVisibilityAtom } from './largeMusicPlayerVisibilityAtom';

vi.mock('./lyrics/lyricsAtom', async () => {
  const [{ atom }, { songAtom }] = await Promise.all([import('jotai'), import('./songAtom')]);
  return { lyricsAtom: atom(get => (get(songAtom)?.item?.hasLyrics ? [{ seconds: 0, text: 'A blue light' }] : [])) };
});

it('draws the queue over the cover, from where Back leads to the player first, and then to the page', async () => {
  await page.viewport(390, 800);
  await openPlayer();
  const pause = page.getByRole('button', { name: 'Pause' });
  const next = page.getByRole('listitem').filter({ hasText: 'Gulls at Four' });
  await expect.element(pause).toBeVisible();
  await expect.element(next).not.toBeInTheDocument();

  await page.getByRole('button', { name: 'Swipe up here to view queue' }).click();
  await expect.element(next).toBeVisible();
  await expect.element(pause).not.toBeInTheDocument();
  await userEvent.keyboard('{Escape}');
  await expect.element(pause).toBeVisible();
  expect(store.get(largeMusicPlayerVisibilityAtom)).toBe(true);
  await expect.poll(() => document.activeElement?.matches('button:not(li *)')).toBe(true);
  await userEvent.keyboard('{Escape}');
  expect(store.get(largeMusicPlayerVisibilityAtom)).toBe(false);
});

it('follows a finger up to the queue, and down to the player and the page', async () => {
  await page.viewport(390, 800);
  await openPlayer();
  const title = page.getByRole('heading', { name: 'Harbour Blue' });
  const next = page.getByRole('listitem').filter({ hasText: 'Gulls at Four' });
  const swipe = async (way: number) => {
    await expect.element(title).toBeInTheDocument();
    const finger = { pointerType: 'touch', isPrimary: true, bubbles: true };
    const [start, end] = [300, 300 + way].map(clientY => ({ ...finger, clientY }));
    title.element().dispatchEvent(new PointerEvent('pointerdown', start));
    title.element().dispatchEvent(new PointerEvent('pointermove', end));
  };
  await swipe(-60);
  await expect.element(next).toBeVisible();
  await swipe(60);
  await expect.element(next).not.toBeInTheDocument();
  expect(store.get(largeMusicPlayerVisibilityAtom)).toBe(true);
  await swipe(60);
  expect(store.get(largeMusicPlayerVisibilityAtom)).toBe(false);
});

it('shows the cover of a song without lyrics among others that have them, and of each when it opens', async () => {
  await page.viewport(390, 800);
  await openPlayer();
  const words = page.getByText('A blue light');
  const title = page.getByRole('heading', { name: 'Harbour Blue' });
  const playSong = (currentItemIndex: number) => store.set(playback.stateAtom, it => ({ ...it, currentItemIndex }));
  await page.getByRole('button', { name: 'Lyrics' }).click();
  await expect.element(words).toBeVisible();
  playSong(1);
  await expect.element(words).not.toBeInTheDocument();
  await expect.element(page.getByRole('heading', { name: 'Gulls at Four' })).toBeVisible();
  playSong(0);
  await expect.element(words).toBeVisible();

  store.set(largeMusicPlayerVisibilityAtom, false);
  await expect.element(title).not.toBeInTheDocument();
  store.set(largeMusicPlayerVisibilityAtom, true);
  await expect.element(title).toBeVisible();
  await expect.element(words).not.toBeInTheDocument();
});

it('keeps its buttons free of a message on a phone', async () => {
  await page.viewport(390, 800);
  await openPlayer();
  await render(<MessageBar text="Download paused" kind="success" onEnd={() => {}} />);
  const message = page.getByText('Download paused').element().closest('[popover]')!;
  const pause = page.getByRole('button', { name: 'Pause' });
  await expect.poll(() => pause.element().getBoundingClientRect().bottom).toBeLessThan(800); // it has come in
  expect(message.getBoundingClientRect().bottom).toBeLessThan(pause.element().getBoundingClientRect().top);
});

it('keeps the words of the row in hand apart from its fill on a television', async () => {
  document.documentElement.dataset.device = 'tv';
  onTestFinished(() => document.documentElement.removeAttribute('data-device'));
  await page.viewport(390, 800);
  await openPlayer();
  await page.getByRole('button', { name: 'Swipe up here to view queue' }).click();
  for (const name of ['Harbour Blue', 'Gulls at Four']) {
    const song = page.getByRole('listitem').getByRole('button', { name });
    await expect.element(song).toBeVisible();
    song.element().focus();
    await userEvent.keyboard('{Shift}'); // the focus shows for those who use keys
    const row = song.element().closest('li')!;
    await expect.poll(() => getComputedStyle(row).backgroundColor).not.toBe('rgba(0, 0, 0, 0)');
    expect(getComputedStyle(song.element()).color).not.toBe(getComputedStyle(row).backgroundColor);
  }
});

it('leaves the button for the volume under the mouse that rests on it', async () => {
  await page.viewport(390, 800);
  await openPlayer();
  const volume = page.getByRole('button', { name: 'Volume' });
  await expect.element(volume).toBeVisible();
  const read = () => volume.element().getBoundingClientRect();
  const measureStep = async () => read().top - (await new Promise(requestAnimationFrame).then(read)).top;
  await expect.poll(measureStep).toBe(0); // the player has come in
  const { left } = read();
  await userEvent.hover(volume);
  await expect.poll(() => page.getByRole('slider', { name: 'Volume' }).element().clientWidth).toBeGreaterThan(70);
  expect(read().left).toBe(left);
  await userEvent.unhover(volume);
});

async function openPlayer() {
  startFocus(); // it stays in the player when the queue leaves
  const songs = ['Harbour Blue', 'Gulls at Four'].map(name =>
    createItemEntry({ id: name, name, mediaType: 'audio', hasLyrics: name === 'Harbour Blue' }),
  );
  store.set(playback.stateAtom, { ...STOPPED, queue: songs, currentItemIndex: 0, status: 'Playing' });
  const loadPreferences = async () => ({ 'keyLargeAudioPlayerOnboarded1.8.3': true });
  store.set(preferencesAtom, await Preferences.load({ loadPreferences, storePreference: async () => {} }));
  await render(
    <Provider store={store}>
      <div style={{ position: 'relative', height: '100vh' }}>
        <LargeMusicPlayer />
      </div>
    </Provider>,
  );
  store.set(largeMusicPlayerVisibilityAtom, true);
}
