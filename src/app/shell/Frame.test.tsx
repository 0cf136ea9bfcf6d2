import axe from 'axe-core';
import { Provider } from 'jotai';
import { beforeAll, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { BaseItemDto } from '../../api/jellyfin/models';
import { showLocale } from '../../l10n';
import { pageBackdropAtom } from '../../ui/pageBackdropAtom';
import '../../ui/theme/base.css';
import '../../ui/theme/tokens.css';
import { clientSettingsAtom } from '../../core/clientSettings';
import { hostTroublesAtom } from '../../core/host';
import { MAKER } from '../../core/MAKER';
import { STOPPED } from '../../playback/PlaybackState';
import { playback } from '../../playback/playback';
import { createItemEntry } from '../../playback/queue/QueueEntry';
import { signOut } from '../../session/accounts';
import { currentUserAtom, librariesAtom, sessionAtom } from '../../session/session';
import { HostNotices } from '../HostNotices';
import { createTrial } from '../trial/createTrial';

vi.mock('../../session/accounts', { spy: true });

const DESKTOP = [1280, 720] as const;
const PHONE = [390, 844] as const;

MAKER.helpPage = 'https://maker.example/help';

let trial: Awaited<ReturnType<typeof createTrial>>;
beforeAll(async () => {
  trial = await createTrial();
});
beforeEach(() => trial.pages.go('/'));

describe.each([
  { form: 'docked', size: DESKTOP, isDrawerFloating: false },
  { form: 'phone', size: PHONE, isDrawerFloating: false },
  { form: 'floating', size: DESKTOP, isDrawerFloating: true },
])('$form', ({ size, isDrawerFloating }) => {
  beforeEach(playSongs);

  it('lets the arrow keys reach every control', async () => {
    await open(size, isDrawerFloating);
    await expect.element(page.getByRole('button', { name: 'Play' })).toHaveFocus();
    const reached = await walkByArrowKeys();
    expect(listControls().filter(control => !reached.has(control))).toEqual([]);
  });

  it('passes the accessibility check in both themes', async () => {
    await open(size, isDrawerFloating);
    for (const theme of ['light', 'dark']) {
      document.documentElement.dataset.theme = theme;
      expect(await findTroubles()).toEqual([]);
    }
    await page.getByTitle('Account Menu').click();
    expect(await findTroubles()).toEqual([]);
  });
});

it('makes room for the large music player beside the page, and lies under it where there is none', async () => {
  playSongs();
  await open([1440, 900]);
  const main = page.getByRole('main');
  const mini = page.getByRole('region', { name: 'Now playing' });
  const player = page.getByRole('button', { name: 'Minimize' });
  await mini.getByText('Low Tide').click();
  await expect.element(page.getByRole('button', { name: 'Pause' })).toHaveFocus();
  await expect.poll(() => main.element().getBoundingClientRect().right).toBe(1440 - 500);
  await press('ArrowLeft', 'ArrowLeft', 'ArrowLeft');
  expect(document.activeElement?.closest('main')).toBeTruthy();
  await press('ArrowRight', 'ArrowRight');
  expect(document.activeElement?.closest('main')).toBeNull();

  await page.viewport(...PHONE);
  await expect.element(main).not.toBeInTheDocument();
  await press('Escape');
  await expect.element(player).not.toBeInTheDocument();
  await expect.element(page.getByRole('button', { name: 'Play' })).toHaveFocus(); // as before
  await press('ArrowDown');
  await expect.element(mini.getByRole('button', { name: 'Pause' })).toHaveFocus();
  await press('ArrowUp');
  await expect.element(page.getByRole('button', { name: 'Play' })).toHaveFocus();

  await mini.getByText('Low Tide').click();
  await expect.element(player).toBeVisible();
  trial.pages.push('/calendar');
  await expect.element(page.getByRole('heading', { name: 'Calendar' })).toBeVisible();
});

it('opens places from the drawer, marks where the user is, and leads back out', async () => {
  await open(DESKTOP);
  await press('ArrowLeft');
  await expect.element(page.getByRole('link', { name: 'Home' })).toHaveFocus();
  await press('ArrowDown', 'Enter');
  await expect.element(page.getByRole('heading', { name: 'Calendar' })).toBeVisible();
  expect(document.title).toBe('Calendar | Quorvin');
  await expect.element(page.getByRole('link', { name: 'Calendar' })).toHaveAttribute('aria-current', 'page');
  expect(document.activeElement?.closest('main')).toBeTruthy();

  await press('Escape');
  await expect.element(page.getByRole('link', { name: 'Home' })).toHaveAttribute('aria-current', 'page');
  await expect.element(page.getByRole('button', { name: 'Back' })).not.toBeInTheDocument();
});

it('shows the drawer as wide as the user wants it, with every name also where only icons are', async () => {
  await open(DESKTOP);
  const drawer = page.getByRole('navigation', { name: 'Menu' });
  const widthOf = () => drawer.element().parentElement!.getBoundingClientRect().width;
  await expect.poll(widthOf).toBe(200);
  await page.getByRole('button', { name: 'Collapse menu' }).click();
  await expect.poll(widthOf).toBe(90);
  trial.pages.push('/server/select'); // which stands without a drawer
  await expect.element(drawer).not.toBeInTheDocument();
  trial.pages.back();
  await expect.poll(widthOf).toBe(90);
  await expect.element(drawer.getByRole('link', { name: 'Shows', exact: true })).toBeVisible();

  setFloating(true);
  await expect.poll(widthOf).toBe(60);
  await press('ArrowLeft');
  await expect.poll(widthOf).toBe(250);
  await press('Escape');
  await expect.poll(widthOf).toBe(60);
  setFloating(false);
  await expect.poll(widthOf).toBe(200);
});

it('leaves the drawer with Back before the page, and makes it narrow', async () => {
  await open(DESKTOP);
  trial.pages.push('/calendar');
  await expect.element(page.getByRole('heading', { name: 'Calendar' })).toBeVisible();
  await press('ArrowLeft', 'Escape');
  expect(document.activeElement?.closest('main')).toBeTruthy();
  await expect.element(page.getByRole('button', { name: 'Expand menu' })).toBeVisible();
  await expect.element(page.getByRole('heading', { name: 'Calendar' })).toBeVisible();
  await press('Escape');
  await expect.element(page.getByRole('heading', { name: 'Home' })).toBeVisible();
});

it('goes back by the mouse while that rests on the drawer', async () => {
  await open(DESKTOP);
  trial.pages.push('/calendar');
  await expect.element(page.getByRole('heading', { name: 'Calendar' })).toBeVisible();
  page.getByRole('link', { name: 'Calendar' }).element().focus(); // as every button of a mouse does there
  history.back();
  await expect.element(page.getByRole('heading', { name: 'Home' })).toBeVisible();
  await expect.element(page.getByRole('button', { name: 'Collapse menu' })).toBeVisible();
});

it('leads with Back from the drawer to the page before, where the open one has nothing to press', async () => {
  await open(DESKTOP);
  trial.pages.push('/calendar');
  await expect.element(page.getByRole('heading', { name: 'Calendar' })).toBeVisible();
  for (const control of page.getByRole('main').element().querySelectorAll('a, button')) control.remove();
  page.getByRole('link', { name: 'Calendar' }).element().focus();
  await press('Escape');
  await expect.element(page.getByRole('heading', { name: 'Home' })).toBeVisible();
});

it('shows the focus to whoever uses the arrow keys after a finger', async () => {
  await open(DESKTOP);
  document.body.dispatchEvent(new PointerEvent('pointerdown', { pointerType: 'touch', bubbles: true }));
  await press('ArrowLeft');
  await expect.element(page.getByRole('link', { name: 'Home' })).toHaveFocus();
  expect(document.activeElement!.matches(':focus-visible')).toBe(true);
});

it('takes the floating drawer off the page when keys are used, although the mouse rests on it', async () => {
  await open(DESKTOP, true);
  const links = page.getByRole('navigation', { name: 'Menu' });
  const drawer = links.element().parentElement!;
  for (const name of ['Calendar', 'Home']) await userEvent.hover(links.getByRole('link', { name }));
  await expect.poll(() => drawer.dataset.wide).toBeDefined();
  await press('ArrowLeft', 'Enter'); // the page that is open
  await expect.poll(() => drawer.dataset.wide).toBeUndefined();
});

it('takes the floating drawer off a page that has nothing to press, once it is chosen', async () => {
  await open(DESKTOP, true);
  trial.pages.push('/calendar');
  await expect.element(page.getByRole('heading', { name: 'Calendar' })).toBeVisible();
  for (const control of page.getByRole('main').element().querySelectorAll('a, button')) control.remove();
  const link = page.getByRole('link', { name: 'Calendar' }).element();
  const drawer = link.closest('nav')!.parentElement!;
  link.focus();
  await expect.poll(() => drawer.dataset.wide).toBeDefined();
  await press('Enter');
  await expect.poll(() => drawer.dataset.wide).toBeUndefined();
});

it('keeps the floating drawer open as long as its menu is', async () => {
  await open(DESKTOP, true);
  await press('ArrowLeft');
  const account = page.getByRole('button', { name: 'Mira' });
  await account.click();
  await expect.element(page.getByRole('menuitem', { name: 'Scan libraries' })).toHaveFocus();
  const drawer = page.getByRole('navigation', { name: 'Menu' }).element().parentElement!;
  expect(drawer.dataset.wide).toBeDefined();
  await press('Escape');
  await expect.element(account).toHaveFocus();
  await press('Escape');
  expect(document.activeElement?.closest('main')).toBeTruthy();
});

it.each([
  ['docked', DESKTOP],
  ['phone', PHONE],
] as const)('leads to the top of the page whose place is pressed again: %s', async (form, size) => {
  await open(size);
  const main = page.getByRole('main').element() as HTMLElement;
  main.style.paddingBlockEnd = '200dvh';
  main.scrollTop = 500;
  if (form === 'phone') await page.getByRole('button', { name: 'Open menu' }).click();
  await page.getByRole('link', { name: 'Home' }).click();
  await expect.poll(() => main.scrollTop).toBe(0);
});

it('closes the drawer of a phone with the choice', async () => {
  await open(PHONE);
  await page.getByRole('button', { name: 'Open menu' }).click();
  await page.getByRole('dialog').getByRole('link', { name: 'Downloads' }).click();
  await expect.element(page.getByRole('heading', { name: 'Downloads' })).toBeVisible();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  await press('Escape');
  await expect.element(page.getByRole('button', { name: 'Open menu' })).toBeVisible();
});

it('changes theme and language from the account menu', async () => {
  onTestFinished(() => showLocale('en'));
  await open(DESKTOP);
  const choose = async (menu: string, submenu: string, choice: string) => {
    await page.getByRole('button', { name: menu }).click();
    await page.getByRole('menuitem', { name: submenu }).click();
    await page.getByRole('menuitemradio', { name: choice }).click();
  };
  const surface = () => getComputedStyle(document.body).backgroundColor;
  await choose('Account Menu', 'Theme', 'Dark');
  await expect.poll(surface).toBe('rgb(25, 28, 27)');
  await choose('Account Menu', 'Theme', 'Light');
  await expect.poll(surface).toBe('rgb(250, 253, 250)');
  const takePicture = () => page.screenshot({ save: false, animations: 'disabled' });
  const light = await takePicture();
  await choose('Account Menu', 'Theme', 'Automatic'); // on a machine that is light too
  await expect.poll(() => document.documentElement.dataset.theme).toBe('system');
  await expect.poll(async () => (await takePicture()) === light).toBe(true);
  await choose('Account Menu', 'Language', 'Deutsch');
  await expect.element(page.getByRole('link', { name: 'Kalender' })).toBeVisible();
});

it('offers only what this user can do', async () => {
  const { store } = trial;
  const user = store.get(currentUserAtom)!;
  onTestFinished(() => store.set(currentUserAtom, user));
  await open(DESKTOP, true);
  store.set(currentUserAtom, { ...user, isAdministrator: false });
  await page.getByRole('button', { name: 'Mira' }).click();
  const entries = page
    .getByRole('menuitem')
    .elements()
    .map(entry => entry.textContent);
  expect(entries.join()).toMatch(/Theme.*Language.*Get help.*What's New,.*Settings,.*Change server,.*Logout$/);
  expect(entries).toHaveLength(7);
});

it('says why the user is still signed in when the disk has no room for the change', async () => {
  const trouble = Object.assign(new Error(), { name: 'StorageTrouble', kind: 'full', about: 'db.sqlite' });
  vi.mocked(signOut).mockRejectedValueOnce(trouble);
  await open(DESKTOP);
  await page.getByRole('button', { name: 'Account Menu' }).click();
  await page.getByRole('menuitem', { name: 'Logout' }).click();
  await expect.element(page.getByText('The disk has no room for the file db.sqlite').first()).toBeVisible();
});

it('leads back from the downloads of somebody without a server to the button that has opened them', async () => {
  const { store, pages } = trial;
  const session = store.get(sessionAtom);
  onTestFinished(() => store.set(sessionAtom, session));
  store.set(sessionAtom, { ...session, isSignedIn: false });
  await open(DESKTOP);
  pages.go('/server/login');
  const downloads = page.getByRole('button', { name: 'Downloads' });
  await expect.element(downloads).not.toHaveFocus();
  await downloads.click();
  await expect.element(page.getByRole('heading', { name: 'Downloads' })).toBeVisible();
  pages.back();
  await expect.element(downloads).toHaveFocus();
});

it('leads to the login whoever leaves, also from a page that needs none', async () => {
  const { store, pages } = trial;
  const session = store.get(sessionAtom);
  onTestFinished(() => store.set(sessionAtom, session));
  vi.mocked(signOut).mockImplementationOnce(async () => store.set(sessionAtom, { ...session, isSignedIn: false }));
  await open(DESKTOP);
  pages.push('/downloads');
  await page.getByRole('button', { name: 'Account Menu' }).click();
  await page.getByRole('menuitem', { name: 'Logout' }).click();
  await expect.element(page.getByRole('heading', { name: 'Login' })).toBeVisible();
});

it('lets users write to the maker in the app, where the maker takes that', async () => {
  MAKER.feedbackAddress = 'https://maker.example/feedback';
  onTestFinished(() => void delete MAKER.feedbackAddress);
  await open(DESKTOP);
  await page.getByRole('button', { name: 'Account Menu' }).click();
  await page.getByRole('menuitem', { name: 'Get help/Report Issue' }).click();
  await expect.element(page.getByRole('dialog', { name: 'Send feedback' })).toBeVisible();
  await press('Escape');
});

it('colours the window after the picture of a page that lets it through', async () => {
  const { store, pages } = trial;
  onTestFinished(() => store.set(pageBackdropAtom, undefined));
  await open(DESKTOP);
  store.set(pageBackdropAtom, 'TEE{qV-o-o0iM}D+00RkWB}kxt^%');
  const colours = () => document.querySelectorAll('[style*="data:image"]:not([aria-hidden] *)').length;
  await expect.poll(colours).toBe(1);
  store.set(clientSettingsAtom, { enableBackdrop: false });
  await expect.poll(colours).toBe(0);
  store.set(clientSettingsAtom, { enableBackdrop: true });
  await expect.poll(colours).toBe(1);
  pages.push('/calendar');
  await expect.poll(colours).toBe(0);
});

it.each(['docked', 'floating'])('lets words that were scrolled away dissolve, beside a %s drawer', async form => {
  await open(DESKTOP, form === 'floating');
  trial.pages.push('/calendar');
  await expect.element(page.getByRole('heading', { name: 'Calendar' })).toBeVisible();
  const main = page.getByRole('main').element() as HTMLElement;
  main.style.paddingBlockEnd = '200dvh';
  await expect.poll(readFade).toBeLessThan(0.1);
  main.scrollTop = 500;
  await expect.poll(readFade).toBe(1);
});

/** How strongly the upper edge covers the page. */
function readFade(): number {
  const fade = [...document.querySelectorAll('[aria-hidden]')].find(
    it => getComputedStyle(it).getPropertyValue('animation-timeline') === '--head',
  )!;
  return Number(getComputedStyle(fade).opacity);
}

it.each(['search', 'calendar'])('lets the top of the %s page of a television stand clear', async name => {
  const root = document.documentElement;
  root.dataset.device = 'tv';
  onTestFinished(() => void delete root.dataset.device);
  await open(DESKTOP, true);
  trial.pages.push(`/${name}`);
  await expect.element(page.getByRole('heading', { name })).toBeVisible();
  await new Promise(resolve => setTimeout(resolve, 100)); // the fade follows a frame later
  expect(readFade()).toBe(0);
});

it('opens the search page with the first letter, and leaves the focus to whoever writes', async () => {
  await open(DESKTOP);
  const field = page.getByRole('textbox', { name: 'Search Everywhere...' });
  await field.click();
  await press('l');
  await expect.element(page.getByRole('heading', { name: 'Search' })).toBeVisible();
  await press('a', 'm', 'p');
  await expect.element(field).toHaveValue('lamp');
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect.element(field).toHaveValue('');
  await expect.element(field).toHaveFocus();
  await page.getByRole('button', { name: 'Search' }).click();
  await expect.element(field).toHaveFocus();
});

it('ends the page of a television above a notice, so that no title lies below it', async () => {
  const { store, view } = trial;
  const { dataset } = document.documentElement;
  dataset.device = 'tv';
  store.set(hostTroublesAtom, [{ kind: 'diskError', about: 'notes.json' }]);
  onTestFinished(() => {
    dataset.device = 'desktop';
    store.set(hostTroublesAtom, []);
  });
  await page.viewport(...DESKTOP);
  setFloating(true);
  await render(
    <>
      {view}
      <Provider store={store}>
        <HostNotices />
      </Provider>
    </>,
  );
  const topOfNotice = page.getByText('notes.json').element().parentElement!.getBoundingClientRect().top;
  expect(page.getByRole('main').element().getBoundingClientRect().bottom).toBeLessThanOrEqual(topOfNotice);
});

it('scrolls a long list of libraries to the one in focus', async () => {
  const libraries = trial.store.get(librariesAtom);
  onTestFinished(() => trial.store.set(librariesAtom, libraries));
  const many = Array.from({ length: 30 }, (_, i) => ({ id: `library ${i}`, name: `Library ${i}` }));
  trial.store.set(librariesAtom, many);
  await open(DESKTOP, true);
  await press('ArrowLeft', ...Array.from({ length: 33 }, () => 'ArrowDown'));
  await expect.element(page.getByRole('link', { name: 'Library 29' })).toHaveFocus();
  await expect.element(page.getByRole('link', { name: 'Library 29' })).toBeInViewport();
});

async function open([width, height]: readonly [number, number], isDrawerFloating = false): Promise<void> {
  await page.viewport(width, height);
  setFloating(isDrawerFloating);
  await render(trial.view);
}

function playSongs(): void {
  const songs = ['Paper Boats', 'Low Tide', 'Lamps'].map(name =>
    createItemEntry(BaseItemDto.read({ Id: name, Name: name, RunTimeTicks: 9e8 })),
  );
  trial.store.set(playback.stateAtom, { ...STOPPED, queue: songs, currentItemIndex: 1, status: 'Playing' });
  onTestFinished(() => trial.store.set(playback.stateAtom, STOPPED));
}

function setFloating(floatingDrawerEnabled: boolean): void {
  trial.store.set(clientSettingsAtom, { floatingDrawerEnabled });
}

const listControls = () =>
  [...document.querySelectorAll<HTMLElement>('a[href], button, input')].filter(element => element.checkVisibility());

/** Presses each arrow key on each control that is reached, until nothing new comes. */
async function walkByArrowKeys(): Promise<Set<Element>> {
  const reached = new Set<Element>([document.activeElement!]);
  for (const control of reached) {
    for (const key of ['ArrowUp', 'ArrowDown', 'ArrowLeft', 'ArrowRight']) {
      (control as HTMLElement).focus();
      await press(key);
      expect(document.activeElement, `${control.textContent} ${key}`).not.toBe(document.body);
      reached.add(document.activeElement!);
    }
  }
  return reached;
}

async function findTroubles(): Promise<string[]> {
  const animations = document.getAnimations().filter(({ timeline }) => timeline === document.timeline); // not by scrolling
  await Promise.allSettled(animations.map(({ finished }) => finished));
  const { violations } = await axe.run(document.body);
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
}

const press = async (...keys: string[]) => {
  for (const key of keys) await userEvent.keyboard(`{${key}}`);
};
