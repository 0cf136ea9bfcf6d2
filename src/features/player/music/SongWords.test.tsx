import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { cleanup, render } from 'vitest-browser-react';
import { createMediaEntry } from '../../../playback/queue/QueueEntry';
import '../../../ui/theme/base.css';
import '../../../ui/theme/tokens.css';
import { SongWords } from './SongWords';

const ARABIC = 'السيمفونية الثالثة في سلم مي بيمول الكبير، الحركة الرابعة';

it.each([
  ['Symphony No. 3 in E-flat major, Op. 55: IV. Finale', 'right'],
  [ARABIC, 'left'],
] as const)('moves a long title until its end is there: %s', async (title, end) => {
  const words = await show(title);
  const place = words.parentElement!;
  await expect.poll(() => words.getAnimations().length).toBe(1);
  const [movement] = words.getAnimations();
  const edgeOf = (element: Element) => element.getBoundingClientRect()[end];
  expect(Math.abs(edgeOf(words) - edgeOf(place))).toBeGreaterThan(50);
  movement!.pause();
  movement!.currentTime = Number(movement!.effect!.getComputedTiming().duration) * 0.6;
  expect(Math.abs(edgeOf(words) - edgeOf(place))).toBeLessThan(15); // where it fades
  expect(place.parentElement!.getBoundingClientRect().width).toBe(200);
  await cleanup();
  expect(movement!.playState).toBe('idle'); // else the browser goes on with it for ever
});

it('leaves a title alone that has room, also where its letters are higher than the line', async () => {
  const words = await show('Gulls at Four');
  expect(words.getAnimations()).toEqual([]);
});

it('names only the song that plays, also after one that is called as its artist', async () => {
  const songs = ['Heron', 'Gulls at Four'].map(title => {
    const song = createMediaEntry({ id: title, title, url: '', durationSeconds: 200, isVideo: false });
    return { ...song, artist: 'Heron' };
  });
  const { container, rerender } = await render(<SongWords entry={songs[0]!} />);
  await rerender(<SongWords entry={songs[1]!} />);
  expect(container.textContent).toBe('Gulls at FourHeron');
});

async function show(title: string): Promise<Element> {
  const entry = createMediaEntry({ id: '1', title, url: '', durationSeconds: 200, isVideo: false });
  await render(
    <div style={{ width: 200, lineHeight: 0.8 }}>
      <SongWords entry={entry} />
    </div>,
  );
  const paint = () => new Promise(requestAnimationFrame);
  await paint();
  await document.fonts.ready;
  for (let frame = 0; frame < 2; frame++) await paint(); // it has been measured by then
  return page.getByText(title).element();
}
