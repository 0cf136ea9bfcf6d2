import { createStore, Provider } from 'jotai';
import { useLayoutEffect, useRef } from 'react';
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import '../theme/base.css';
import '../theme/tokens.css';
import { Picture } from './Picture';
import { pictureTriesAtom } from './pictureTriesAtom';

it.each([
  ['http://server/Items/1/Images/Primary?tag=a', '&quality=80&fillWidth=220&fillHeight=330'],
  ['http://server/Items/1/Images/Primary', '?quality=80&fillWidth=220&fillHeight=330'],
  ['https://posters.example/1.jpg', ''],
])('takes %s from the host, in the size that is shown', async (url, size) => {
  performance.clearResourceTimings();
  await render(
    <div style={{ position: 'relative', width: 200, height: 300 }}>
      <Picture picture={{ url }} aspectRatio={2 / 3} />
    </div>,
  );
  await expect.poll(listAskedPictures).toEqual([url + size]);
});

it('is there in a dialog that opens with it', async () => {
  performance.clearResourceTimings();
  await render(<DialogWithPicture url="http://server/Items/3/Images/Primary" />);
  await expect.poll(listAskedPictures).toHaveLength(1);
});

it.each([
  ['broken', 'data:,'],
  ['so large that it would fill the memory', `data:image/svg+xml,${encodeURIComponent(drawing(10_000))}`],
])('shows the icon of its kind where a picture is %s', async (_, url) => {
  await render(
    <div style={{ position: 'relative', height: 100 }}>
      <Picture picture={{ url, blurHash: 'not a blur hash' }} icon="movie" label="Poster" />
    </div>,
  );
  await expect.element(page.getByRole('img', { name: 'Poster' })).toHaveTextContent('\ue404');
});

it('tries a picture again that could not be had once its server is back', async () => {
  const store = createStore();
  performance.clearResourceTimings();
  await render(
    <Provider store={store}>
      <div style={{ position: 'relative', width: 200, height: 300 }}>
        <Picture picture={{ url: 'http://server/Items/2/Images/Primary' }} icon="movie" label="Poster" />
      </div>
    </Provider>,
  );
  await expect.element(page.getByRole('img', { name: 'Poster' })).toHaveTextContent('\ue404');
  expect(listAskedPictures()).toHaveLength(1);
  store.set(pictureTriesAtom, 1);
  await expect.poll(listAskedPictures).toHaveLength(2);
});

it('leaves no icon behind words', async () => {
  const onMissing = vi.fn();
  const screen = await render(
    <div style={{ position: 'relative', height: 100 }}>
      <Picture picture={{ url: 'data:,' }} isBehindWords onMissing={onMissing} />
    </div>,
  );
  await expect.poll(() => onMissing.mock.calls.length).toBe(1);
  expect(screen.container.textContent).toBe('');
  expect(screen.container.querySelector('img')).toBeNull();
});

function DialogWithPicture({ url }: { url: string }) {
  const dialog = useRef<HTMLDialogElement>(null);
  useLayoutEffect(() => dialog.current!.showModal(), []);
  return (
    <dialog ref={dialog}>
      <div style={{ position: 'relative', width: 200, height: 200 }}>
        <Picture picture={{ url }} aspectRatio={1} />
      </div>
    </dialog>
  );
}

function drawing(size: number): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}"/>`;
}

const listAskedPictures = () =>
  performance
    .getEntriesByType('resource')
    .map(({ name }) => new URL(name))
    .filter(({ pathname }) => pathname.endsWith('/pictures'))
    .map(({ searchParams }) => searchParams.get('of'));
