import { createStore, Provider } from 'jotai';
import { type CSSProperties, useEffect, useState } from 'react';
import { beforeAll, expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { type ClientInfo, clientInfoAtom } from '../core/ClientInfo';
import { Modal } from '../ui/controls/Modal';
import { TextField } from '../ui/controls/TextField';
import { FocusArea, focusArea, isBack, pressBack, startFocus } from '../ui/focus';
import { PageLink } from '../ui/PageLink';
import { type PageStack, PageStackContext } from '../ui/PageStack';
import '../ui/theme/base.css';
import '../ui/theme/tokens.css';
import { createPageStack, later, Pages, type Screens } from '.';

const SESSION = {
  hasServers: true,
  hasCurrentServer: true,
  isSignedIn: true,
  mustSignInForDownloads: false,
};
const CARD_WIDTH = 160;
const FILMS = Array.from({ length: 40 }, (_, i) => `Film ${i + 1}`);

let pages: PageStack;
beforeAll(async () => {
  await page.viewport(1000, 600);
  startFocus();
  window.addEventListener('keyup', event => {
    if (isBack(event) && !event.defaultPrevented) pages.back();
  });
});

it('goes on from the neighbour when the focused card is removed, also by a reload', async () => {
  function Home() {
    const [films, setFilms] = useState(FILMS.slice(0, 5));
    const remove = (film: string) => setFilms(films.filter(other => other !== film));
    const reload = () => {
      setFilms([]);
      setTimeout(() => setFilms(FILMS.slice(0, 5)));
    };
    return (
      <>
        <Row films={films} onPick={film => (film === 'Film 4' ? reload() : remove(film))} />
        <button type="button">Below</button>
      </>
    );
  }
  await open({ home: Home });
  await press('ArrowRight', 'Enter');
  expect(focused()).toBe('Film 3');
  await press('ArrowRight', 'Enter');
  await expect.poll(focused).toBe('Film 4');
});

it('comes back to the last card of an earlier page, even when that loads late', async () => {
  function Home() {
    const [films, setFilms] = useState(FILMS.slice(0, 5));
    useEffect(() => {
      const timer = setTimeout(() => setFilms(FILMS.slice(0, 5)), 50);
      return () => {
        clearTimeout(timer);
        setFilms([]); // as a list does that reads anew each time it is shown
      };
    }, []);
    return <Row films={films} />;
  }
  await open({ home: Home, item: Item });
  await press('ArrowRight', 'ArrowRight', 'Enter');
  expect(focused()).toBe('Play Film 3');
  await press('Escape');
  await expect.poll(focused).toBe('Film 3');
});

it('goes into a page that is opened before its code is there', async () => {
  let arrive: (screen: typeof Item) => void;
  const LateItem = later(() => new Promise<typeof Item>(resolve => (arrive = resolve)));
  await open({ home: () => <Row films={FILMS.slice(0, 5)} />, item: LateItem });
  await press('Enter');
  arrive!(Item);
  await expect.poll(focused).toBe('Play Film 1');
});

it('comes back to a page as the user has left it, however many were opened on top', async () => {
  function Home() {
    const [isOpen, setIsOpen] = useState(false);
    return (
      <>
        <input aria-label="Filter" />
        <button type="button" style={{ display: 'block', height: 1500 }} onClick={() => setIsOpen(true)}>
          {isOpen ? 'Less' : 'More'}
        </button>
        <Row films={FILMS} />
      </>
    );
  }
  await open({ home: Home, item: Item });
  await page.getByRole('textbox', { name: 'Filter' }).fill('lamp');
  await page.getByRole('button', { name: 'More' }).click();
  const film = page.getByRole('link', { name: 'Film 20' });
  film.element().scrollIntoView({ block: 'start', inline: 'center' });
  (film.element() as HTMLElement).focus();
  const readPlaces = () => [document.querySelector('main')!.scrollTop, film.element().parentElement!.scrollLeft];
  const places = readPlaces();
  expect(Math.min(...places)).toBeGreaterThan(500);

  await press('Enter');
  pages.push('/item/other');
  await expect.element(film).not.toBeInTheDocument();
  await press('Escape', 'Escape');
  await expect.poll(focused).toBe('Film 20');
  expect(readPlaces()).toEqual(places);
  await expect.element(page.getByRole('textbox', { name: 'Filter' })).toHaveValue('lamp');
  await expect.element(page.getByRole('button', { name: 'Less' })).toBeInTheDocument();
});

it('keeps the focus in view while a key is held, and stops at the end of the row', async () => {
  await open({ home: () => <Row films={FILMS} /> });
  let furthestPx = 0;
  let frame = requestAnimationFrame(function watch() {
    furthestPx = Math.max(furthestPx, document.activeElement!.getBoundingClientRect().right - window.innerWidth);
    frame = requestAnimationFrame(watch);
  });
  while (focused() !== 'Film 40') await userEvent.keyboard('{ArrowRight>50}');
  await userEvent.keyboard('{/ArrowRight}');
  await expect.poll(isFocusInView).toBe(true);
  cancelAnimationFrame(frame);
  expect(furthestPx).toBeLessThanOrEqual(CARD_WIDTH);

  (page.getByRole('link', { name: 'Film 3', exact: true }).element() as HTMLElement).focus();
  await userEvent.keyboard('{ArrowLeft>200}{/ArrowLeft}');
  expect(focused()).toBe('Film 1');
  await press('ArrowLeft');
  expect(focused()).toBe('Home');
});

it('presses only what Select was both pressed and released on', async () => {
  const pressed: string[] = [];
  await open({
    home: () => (
      <>
        <button
          type="button"
          onKeyDown={event => event.currentTarget.nextElementSibling?.querySelector('button')?.focus()}
        >
          Moves on
        </button>
        <Row films={['Film 1']} onPick={film => pressed.push(film)} />
      </>
    ),
  });
  await press('Enter');
  expect(focused()).toBe('Film 1');
  expect(pressed).toEqual([]);
  await press('Enter');
  expect(pressed).toEqual(['Film 1']);
});

it('goes on with the arrow keys after the mouse', async () => {
  await open({
    home: () => (
      <>
        <h1>Films</h1>
        <div style={{ display: 'grid', gridAutoRows: 200 }}>
          {FILMS.map(film => (
            <button key={film} type="button">
              {film}
            </button>
          ))}
        </div>
      </>
    ),
  });
  await press('ArrowDown');
  await userEvent.click(page.getByRole('heading'));
  expect(document.activeElement).toBe(document.body);
  await press('ArrowDown');
  expect(focused()).toBe('Film 2');

  const scroller = document.querySelector('main')!;
  scroller.dispatchEvent(new WheelEvent('wheel', { bubbles: true }));
  scroller.scrollTop = 4000;
  await press('ArrowDown');
  expect(isFocusInView()).toBe(true);
  expect(scroller.scrollTop).toBeGreaterThan(3500);
});

it('brings the words above and below the controls into view', async () => {
  await open({
    home: () => (
      <>
        <h1 style={{ height: 300 }}>Films</h1>
        {['One', 'Two', 'Three'].map(name => (
          <button key={name} type="button" style={{ display: 'block', height: 250 }}>
            {name}
          </button>
        ))}
        <p style={{ height: 800 }}>A long story</p>
      </>
    ),
  });
  const scroller = document.querySelector('main')!;
  await press('ArrowDown', 'ArrowDown');
  expect(focused()).toBe('Three');
  await expect.poll(isFocusInView).toBe(true);
  const { scrollTop } = scroller;
  await press('ArrowDown');
  await expect.poll(() => scroller.scrollTop).toBeGreaterThan(scrollTop + 100);
  expect(isFocusInView()).toBe(true);
  await press('ArrowUp', 'ArrowUp');
  await expect.poll(() => scroller.scrollTop).toBe(0);
});

it('closes one dialog after the other and gives the focus back each time', async () => {
  function Question({ depth }: { depth: number }) {
    const [isOpen, setIsOpen] = useState(false);
    return (
      <>
        <button type="button">{`Other ${depth}`}</button>
        <button type="button" onClick={() => setIsOpen(true)}>{`Ask ${depth}`}</button>
        {isOpen && (
          <Modal title={`Question ${depth}`} onClose={() => setIsOpen(false)}>
            {depth < 2 && <Question depth={depth + 1} />}
            <button type="button">{`Yes ${depth}`}</button>
          </Modal>
        )}
      </>
    );
  }
  await open({ home: () => <Question depth={0} /> });
  await press('ArrowRight', 'Enter', 'ArrowRight', 'Enter');
  await expect.element(page.getByRole('dialog', { name: 'Question 1' })).toBeVisible();
  await press('ArrowLeft', 'ArrowUp', 'ArrowDown'); // nothing outside can be reached
  expect(document.activeElement?.closest('dialog')).toHaveAccessibleName('Question 1');
  await press('Escape');
  await expect.element(page.getByText('Yes 1')).not.toBeInTheDocument();
  expect(focused()).toBe('Ask 1');
  await press('Escape');
  await expect.element(page.getByText('Yes 0')).not.toBeInTheDocument();
  expect(focused()).toBe('Ask 0');
});

it('moves to the next row when one empties, and out of an area that goes away', async () => {
  function Home() {
    const [films, setFilms] = useState(['Film 1']);
    const [hasPlayer, setHasPlayer] = useState(true);
    return (
      <>
        <Row films={['Film 0']} />
        <Row films={films} onPick={() => setFilms([])} />
        {hasPlayer && (
          <FocusArea name="player" up="page">
            <button type="button" onClick={() => setHasPlayer(false)}>
              Stop
            </button>
          </FocusArea>
        )}
      </>
    );
  }
  await open({ home: Home });
  await press('ArrowDown', 'Enter');
  expect(focused()).toBe('Stop');
  await press('Enter');
  expect(focused()).toBe('Film 0');
});

it('passes the text fields of a television until one is chosen, and leads back out of everything', async () => {
  const Form = () => (
    <>
      <TextField label="Name" />
      <TextField label="Address" />
    </>
  );
  await open({ home: () => <Row films={['Film 1']} />, item: Form }, true);
  await press('Enter', 'ArrowDown');
  const address = page.getByRole('textbox', { name: 'Address' });
  await expect.element(address).toHaveFocus();
  await press('Enter');
  await userEvent.keyboard('tv');
  await press('ArrowLeft');
  await userEvent.keyboard('.');
  await expect.element(address).toHaveValue('t.v');

  await press('Escape', 'ArrowLeft');
  expect(focused()).toBe('Home');
  await press('Escape');
  await expect.element(address).toHaveFocus();
  await press('Escape');
  expect(focused()).toBe('Film 1');
});

it('leaves the keys to whoever writes, and keeps the words when Escape is pressed once', async () => {
  await open({ home: () => <Row films={['Film 1']} />, item: () => <input aria-label="Note" /> });
  await press('Enter');
  const note = page.getByRole('textbox', { name: 'Note' });
  await userEvent.keyboard('ab');
  await press('ArrowLeft');
  await userEvent.keyboard('-');
  await expect.element(note).toHaveValue('a-b');

  // Such as a choice among Japanese words.
  const choose = new KeyboardEvent('keydown', { key: 'ArrowLeft', isComposing: true, bubbles: true, cancelable: true });
  document.activeElement!.dispatchEvent(choose);
  expect(choose.defaultPrevented).toBe(false);

  await press('Escape');
  await expect.element(note).toHaveFocus();
  await press('Escape');
  expect(focused()).toBe('Film 1');

  await press('Enter');
  await userEvent.keyboard('ab');
  pressBack(); // by the mouse, or with a swipe
  await expect.poll(focused).toBe('Film 1');
});

async function open(screens: Screens, isTv = false) {
  const store = createStore();
  store.set(clientInfoAtom, { isTv } as ClientInfo);
  pages = createPageStack(store, () => SESSION);
  pages.go('/');
  await render(
    <Provider store={store}>
      <PageStackContext value={pages}>
        <div style={{ display: 'grid', gridTemplate: '100dvh / 100%', '--drawer': '80px' } as CSSProperties}>
          <FocusArea
            name="drawer"
            right="page"
            onBackUp={() => focusArea('page')}
            style={{ position: 'absolute', zIndex: 1 }}
          >
            <button type="button">Home</button>
          </FocusArea>
          <Pages screens={screens} left="drawer" />
        </div>
      </PageStackContext>
    </Provider>,
  );
}

function Row({ films, onPick }: { films: string[]; onPick?(film: string): void }) {
  return (
    <div data-line="" style={{ display: 'flex', overflowX: 'auto' }}>
      {films.map(film =>
        onPick ? (
          <button
            key={film}
            type="button"
            data-key={film}
            style={{ flex: `0 0 ${CARD_WIDTH}px` }}
            onClick={() => onPick(film)}
          >
            {film}
          </button>
        ) : (
          <PageLink key={film} to={`/item/${film}`} data-key={film} style={{ flex: `0 0 ${CARD_WIDTH}px` }}>
            {film}
          </PageLink>
        ),
      )}
    </div>
  );
}

function Item({ itemId }: { itemId: string }) {
  return (
    <>
      <button type="button">Favourite</button>
      <button type="button" data-first="">{`Play ${itemId}`}</button>
    </>
  );
}

const press = async (...keys: string[]) => {
  for (const key of keys) await userEvent.keyboard(`{${key}}`);
};
const focused = () => document.activeElement?.textContent;

function isFocusInView() {
  const { left, right, top, bottom } = document.activeElement!.getBoundingClientRect();
  return left >= 0 && top >= 0 && Math.floor(right) <= window.innerWidth && Math.floor(bottom) <= window.innerHeight;
}
