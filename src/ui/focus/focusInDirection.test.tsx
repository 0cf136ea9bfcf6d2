import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { focusInDirection } from './focusInDirection';

it('goes down a column to its end before it changes to the one beside', async () => {
  await render(
    <div style={{ display: 'flex' }}>
      <div data-column="">
        <button type="button">Genre</button>
        <p style={{ height: 200 }}>A plot</p>
        <button type="button">Episode</button>
      </div>
      <div data-column="" style={{ display: 'grid', gap: 20, paddingBlockStart: 40 }}>
        {['Director', 'Writer', 'Actor'].map(name => (
          <button key={name} type="button" style={{ height: 80 }}>
            {name}
          </button>
        ))}
        <button type="button">Similar</button>
      </div>
    </div>,
  );
  (page.getByRole('button', { name: 'Genre' }).element() as HTMLElement).focus();
  const visited = [1, 2].map(() => {
    focusInDirection('down');
    return document.activeElement?.textContent;
  });
  expect(visited).toEqual(['Episode', 'Similar']);
});

it('stays in its column at the top, and crosses to what is in sight beside it', async () => {
  await render(
    <div style={{ display: 'flex', alignItems: 'start' }}>
      <div data-column="">
        <h1 style={{ height: 100 }}>A title</h1>
        <button type="button">Play</button>
      </div>
      <div data-column="">
        <div style={{ position: 'relative', display: 'flex', alignItems: 'start' }}>
          <button type="button" data-fills="">
            Director
          </button>
          <button type="button" style={{ height: 80 }}>
            More
          </button>
        </div>
      </div>
    </div>,
  );
  (page.getByRole('button', { name: 'Play' }).element() as HTMLElement).focus();
  const visited = (['up', 'right', 'left'] as const).map(direction => {
    focusInDirection(direction);
    return document.activeElement?.textContent;
  });
  expect(visited).toEqual(['Play', 'Director', 'Play']);
});

it('passes over what a list beside it has scrolled away', async () => {
  await render(
    <>
      <button type="button">Back</button>
      <div style={{ height: 100 }} />
      <button type="button">Today</button>
      <div data-scroller="" style={{ height: 60, overflow: 'auto' }}>
        {['First', 'Second', 'Third'].map(name => (
          <button key={name} type="button" style={{ display: 'block', height: 50 }}>
            {name}
          </button>
        ))}
      </div>
    </>,
  );
  page.getByRole('button', { name: 'Third' }).element().scrollIntoView();
  (page.getByRole('button', { name: 'Today' }).element() as HTMLElement).focus();
  focusInDirection('up');
  expect(document.activeElement?.textContent).toBe('Back');
});

it('goes through a list that still scrolls before it comes to what stands above it', async () => {
  await render(
    <>
      <button type="button" style={{ display: 'block', height: 50 }}>
        Account
      </button>
      <nav data-scroller="" style={{ height: 100, overflow: 'auto' }}>
        {['Home', 'Films', 'Series', 'Search'].map(name => (
          <button key={name} type="button" style={{ display: 'block', height: 50 }}>
            {name}
          </button>
        ))}
      </nav>
    </>,
  );
  (page.getByRole('button', { name: 'Search' }).element() as HTMLElement).focus();
  const visited = [1, 2, 3, 4].map(() => {
    focusInDirection('up');
    return document.activeElement?.textContent;
  });
  expect(visited).toEqual(['Series', 'Films', 'Home', 'Account']);
});

it('comes to a row before the buttons at its end, however short its words are', async () => {
  await render(
    <>
      <button type="button" style={{ marginInlineStart: 300 }}>
        Genre
      </button>
      <div style={{ position: 'relative', display: 'flex', alignItems: 'center', width: 600, height: 120 }}>
        <button type="button" data-fills="" style={{ marginInlineEnd: 'auto' }}>
          Song
        </button>
        <button type="button" style={{ height: 100 }}>
          Favourite
        </button>
      </div>
    </>,
  );
  (page.getByRole('button', { name: 'Genre' }).element() as HTMLElement).focus();
  focusInDirection('down');
  expect(document.activeElement?.textContent).toBe('Song');
});

it('comes to what begins on the same edge, or stands in the same middle', async () => {
  const buttons = (names: string[], width: number) =>
    names.map(name => (
      <button key={name} type="button" style={{ width }}>
        {name}
      </button>
    ));
  await render(
    <div style={{ width: 400 }}>
      <div style={{ display: 'flex' }}>{buttons(['Play', 'More info'], 100)}</div>
      <div style={{ display: 'flex' }}>{buttons(['Films', 'Series'], 200)}</div>
      {buttons(['Next episode'], 400)}
      <div style={{ display: 'flex', justifyContent: 'center' }}>{buttons(['Previous', 'Pause', 'Next'], 60)}</div>
    </div>,
  );
  (page.getByRole('button', { name: 'Pause' }).element() as HTMLElement).focus();
  const visited = (['up', 'up', 'up', 'down', 'down', 'down'] as const).map(direction => {
    focusInDirection(direction);
    return document.activeElement?.textContent;
  });
  expect(visited).toEqual(['Next episode', 'Films', 'Play', 'Films', 'Next episode', 'Pause']);
});

it('goes through words that are longer than the view before it leaves them, and back', async () => {
  await render(
    <div data-scroller="" style={{ height: 200, overflow: 'auto' }}>
      <button type="button">Play</button>
      <p data-words="" style={{ height: 500 }}>
        A life
      </p>
      <button type="button">Films</button>
    </div>,
  );
  const play = page.getByRole('button', { name: 'Play' }).element() as HTMLElement;
  const scroller = play.parentElement!;
  play.focus();
  const walk = (direction: 'up' | 'down', to: string) => {
    const places = [scroller.scrollTop];
    while (document.activeElement?.textContent !== to && places.length < 9) {
      focusInDirection(direction, true);
      places.push(scroller.scrollTop);
    }
    return places.map((place, index) => Math.abs(place - (places[index - 1] ?? place)));
  };
  for (const steps of [walk('down', 'Films'), walk('up', 'Play')]) {
    expect(steps.length).toBeGreaterThan(3);
    expect(Math.max(...steps)).toBeLessThan(200);
  }
});

it('meets what ends the title of a row only straight on', async () => {
  const cards = (names: string[]) => (
    <div style={{ display: 'flex' }}>
      {names.map(name => (
        <button key={name} type="button" style={{ width: 100, height: 50 }}>
          {name}
        </button>
      ))}
    </div>
  );
  await render(
    <>
      {cards(['One', 'Two'])}
      <button type="button" data-aside="" style={{ marginInlineStart: 120, height: 30 }}>
        See all
      </button>
      {cards(['Three', 'Four'])}
    </>,
  );
  (page.getByRole('button', { name: 'One' }).element() as HTMLElement).focus();
  const visited = (['down', 'up', 'right', 'down', 'down'] as const).map(direction => {
    focusInDirection(direction);
    return document.activeElement?.textContent;
  });
  expect(visited).toEqual(['Three', 'One', 'Two', 'See all', 'Four']);
});
