import { beforeAll, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { enterAt } from './enterAt';
import { FocusArea } from './FocusArea';
import { focusArea } from './places';
import { startFocus } from './startFocus';

beforeAll(startFocus);

it('leads from a page that offers nothing to the menu beside it, whichever arrow is pressed', async () => {
  await render(
    <>
      <FocusArea name="menu">
        <button type="button">Home</button>
      </FocusArea>
      <FocusArea name="page" left="menu">
        You have not downloaded anything yet.
      </FocusArea>
    </>,
  );
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(page.getByRole('button', { name: 'Home' })).toHaveFocus();
});

it('enters a menu at the page that is open, and anything else where it was left', async () => {
  const show = (current?: string) => (
    <>
      {['Home', 'Films'].map(name => (
        <a
          key={name}
          href={`#${name}`}
          aria-current={name === current ? 'page' : undefined}
          data-first={name === current || undefined}
        >
          {name}
        </a>
      ))}
    </>
  );
  const { rerender } = await render(<FocusArea name="menu">{show('Home')}</FocusArea>);
  page.getByRole('link', { name: 'Films' }).element().focus();
  focusArea('menu');
  await expect.element(page.getByRole('link', { name: 'Home' })).toHaveFocus();
  page.getByRole('link', { name: 'Films' }).element().focus();
  await rerender(<FocusArea name="menu">{show()}</FocusArea>);
  focusArea('menu');
  await expect.element(page.getByRole('link', { name: 'Films' })).toHaveFocus();
});

it('waits beside an empty page when the button that has opened it is gone, until the page has something', async () => {
  const show = (isOpen: boolean, content?: string) => (
    <>
      <FocusArea name="page">
        {content && (
          <button type="button" data-first="">
            {content}
          </button>
        )}
      </FocusArea>
      <FocusArea name="bar" up="page">
        {!isOpen && <button type="button">Downloads</button>}
        <button type="button">Language</button>
      </FocusArea>
    </>
  );
  const { rerender } = await render(show(false));
  page.getByRole('button', { name: 'Downloads' }).element().focus();
  focusArea('page');
  await rerender(show(true));
  await expect.element(page.getByRole('button', { name: 'Language' })).toHaveFocus();
  await rerender(show(true, 'Salt'));
  await expect.element(page.getByRole('button', { name: 'Salt' })).toHaveFocus();
});

it('keeps what has the focus in sight where something comes up below the page, also while one is elsewhere', async () => {
  const { container } = await render(
    <>
      <button type="button">Elsewhere</button>
      <div data-scroller="" style={{ height: 300, overflow: 'auto' }}>
        {['One', 'Two', 'Three', 'Four', 'Five'].map(name => (
          <button key={name} type="button" style={{ display: 'block', height: 100 }}>
            {name}
          </button>
        ))}
      </div>
    </>,
  );
  const view = container.querySelector<HTMLElement>('[data-scroller]')!;
  const focus = (name: string) => page.getByRole('button', { name }).element().focus({ preventScroll: true });
  focus('Three');
  view.style.height = '200px';
  await expect.poll(() => view.scrollTop).toBe(100);
  focus('Elsewhere');
  view.style.height = '100px';
  focus('Three');
  await expect.poll(() => view.scrollTop).toBe(200);
});

it('leaves in its place what the mouse presses in a page that has got lower meanwhile', async () => {
  const { container } = await render(
    <>
      <button type="button">Elsewhere</button>
      <div data-scroller="" style={{ height: 200, overflow: 'auto' }}>
        <button type="button" style={{ display: 'block', height: 100 }}>
          One
        </button>
        <button type="button" style={{ display: 'block', height: 100 }}>
          Two
        </button>
      </div>
    </>,
  );
  const view = container.querySelector<HTMLElement>('[data-scroller]')!;
  const button = (name: string) => page.getByRole('button', { name }).element();
  button('One').focus();
  await new Promise(requestAnimationFrame);
  button('Elsewhere').focus();
  view.style.height = '150px';
  button('Two').dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
  button('Two').focus({ preventScroll: true });
  for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
  expect(view.scrollTop).toBe(0);
});

it('stays in its row when a film leaves it that stands in another one too', async () => {
  const rows = (begun: string[]) => (
    <FocusArea name="page">
      {Object.entries({ begun, latest: ['Harbour', 'Salt'] })
        .filter(([, names]) => names.length > 0)
        .map(([row, names]) => (
          <section key={row} aria-label={row}>
            {names.map(name => (
              <button key={name} type="button" data-key={name}>
                {name}
              </button>
            ))}
          </section>
        ))}
    </FocusArea>
  );
  const { rerender } = await render(rows(['Salt', 'Fathom Line']));
  page.getByRole('button', { name: 'Salt' }).first().element().focus();
  await rerender(rows(['Fathom Line']));
  await expect.element(page.getByRole('button', { name: 'Fathom Line' })).toHaveFocus();

  await rerender(rows(['Salt']));
  page.getByRole('button', { name: 'Salt' }).first().element().focus();
  await rerender(rows([])); // the row goes with its last film
  await expect.element(page.getByRole('button', { name: 'Harbour' })).toHaveFocus();
});

it('waits in a page that is empty while it is tried again, and leaves the menu closed', async () => {
  const menu = vi.fn();
  const show = (content?: string) => (
    <>
      <FocusArea name="menu" onFocus={menu}>
        <button type="button">Home</button>
      </FocusArea>
      <FocusArea name="page" left="menu">
        {content && <button type="button">{content}</button>}
      </FocusArea>
    </>
  );
  const { rerender } = await render(show('Retry'));
  page.getByRole('button', { name: 'Retry' }).element().focus();
  await rerender(show());
  await new Promise(requestAnimationFrame);
  await rerender(show('Salt'));
  await expect.element(page.getByRole('button', { name: 'Salt' })).toHaveFocus();
  expect(menu).not.toHaveBeenCalled();
});

it('comes back to the button that the focus was led on to', async () => {
  const enter = enterAt('[data-first]');
  await render(
    <FocusArea name="page">
      <fieldset onFocus={event => event.relatedTarget && enter(event)}>
        <button type="button">Favourite</button>
        <button type="button" data-first="">
          Play
        </button>
      </fieldset>
      <button type="button">Version</button>
    </FocusArea>,
  );
  const play = page.getByRole('button', { name: 'Play' });
  page.getByRole('button', { name: 'Version' }).element().focus();
  await userEvent.keyboard('{ArrowUp}');
  await expect.element(play).toHaveFocus();
  play.element().blur(); // as where a film covers the page
  focusArea('page');
  await expect.element(play).toHaveFocus();
});
