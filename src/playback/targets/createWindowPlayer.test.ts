import { expect, it } from 'vitest';
import { createTestItem as film } from '../testing/createTestItem';
import { openPlayback } from '../testing/openPlayback';
import { createWindowPlayer } from './createWindowPlayer';

const FILMS = ['One', 'Two'].map(id => film(id, { RunTimeTicks: 6_000_000_000 }));

it('moves a film to another window and back without a jump or a rest, and with what was chosen there', async () => {
  const app = openPlayback(FILMS);
  await app.play(['One', 'Two']);
  await app.playback.seek(30);
  await app.pass(500);

  const window = openWindow();
  const leaving = app.playback.playOn(news => createWindowPlayer(news, window));
  await app.pass(100);
  expect(window.calls).toEqual(['initialize']);
  expect(window.handedOver()).toMatchObject({ mediaSourceId: app.readStream()?.source?.id ?? '', isOnItsWay: true });
  expect(app.player.state.pause).toBe(false); // it plays here until the window can go on
  window.tell('onPlaying', false);
  window.tell('onChoicesChanged', { currentAudioStreamIndex: 2 });
  app.playback.playLast([{ id: 'Three', name: 'Three' }]);
  window.tell('onBufferingStatusChanged', false);
  await app.pass(2000);
  await leaving;
  expect(window.calls).toEqual(['initialize', 'queueChanged', 'playbackPlay']);
  expect(app.read()).toMatchObject({ currentAudioStreamIndex: 2 });
  expect(app.player.state.pause).toBe(true);

  window.tell('onPlaying', true);
  window.tell('onPositionChanged', 40);
  window.tell('onChoicesChanged', { currentVolume: 20, subtitleDelayMs: 500 });
  app.player.orders.length = 0;
  const coming = app.playback.takeBack();
  await app.pass(300);
  expect(app.player.state.pause).toBe(true);
  expect(window.calls).not.toContain('shutdownNow');
  await app.pass(1500);
  await coming;
  expect(window.calls.at(-1)).toBe('shutdownNow');
  expect(app.player.listOrders('seek')).toEqual(['seek 41 true']);
  expect(app.look()).toBe('One Playing 41');
  expect(app.read()).toMatchObject({ currentVolume: 20, subtitleDelayMs: 500 });
  expect(app.list()).toBe('ONE Two Three');
});

it('plays on here until the window does, and there until this one does', async () => {
  const app = openPlayback(FILMS);
  await app.play(['One']);
  const window = openWindow();
  let goOn = () => {};
  window.answers.playbackPlay = () => new Promise(resolve => (goOn = resolve));
  window.answers.shutdownNow = async () => expect(app.player.state.pause).toBe(false);
  const leaving = moveTo(window, app);
  await app.pass(5000);
  expect(window.calls.at(-1)).toBe('playbackPlay');
  expect(app.player.state.pause).toBe(false);
  goOn();
  await leaving;
  expect(app.player.state.pause).toBe(true);

  window.tell('onPositionChanged', 50);
  const coming = app.playback.takeBack();
  await app.pass(2000);
  await coming;
  expect(window.calls.at(-1)).toBe('shutdownNow');
});

it('hands over anew what was changed while the window got ready', async () => {
  const app = openPlayback(FILMS);
  await app.play(['One']);
  const window = openWindow();
  const leaving = moveTo(window, app);
  await app.playback.setSubtitleDelay(500);
  await app.pass(2000);
  await leaving;
  expect(window.calls).toEqual(['initialize', 'initialize']);
  expect(app.read()).toMatchObject({ subtitleDelayMs: 500 });
});

it.each([
  ['opens late', { opensAfterMs: 8000 }],
  ['never gets there in time', { showsAfterMs: 2500 }],
])('plays on where the player of this machine %s', async (_, slowness) => {
  const app = openPlayback(FILMS);
  await app.play(['One', 'Two']);
  const window = await moveToWindow(app);
  Object.assign(app.player, slowness);
  window.tell('onIndexChanged', 1); // the player here has the other one
  window.tell('onPositionChanged', 50);
  const coming = app.playback.takeBack();
  await app.pass(25_000);
  await coming;
  expect(app.look()).toMatch(/^Two Playing (5|6|7)\d$/);
  expect(app.player.state.pause).toBe(false);
});

it('goes on here at once when the window goes, and is silent once the film was closed', async () => {
  const app = openPlayback(FILMS);
  await app.play(['One']);
  for (const isOnItsWayBack of [false, true]) {
    const window = await moveToWindow(app);
    app.player.orders = [];
    window.tell('onPositionChanged', 50);
    const coming = isOnItsWayBack && app.playback.takeBack();
    window.tell('onExit');
    await app.pass(2000);
    await coming;
    expect(app.look()).toMatch(/^One Playing 5[0-2]$/);
    expect(app.player.state.pause).toBe(false);
    expect(app.player.listOrders('open')).toEqual([]); // that would take time
  }

  await app.playback.close();
  await app.pass(2000);
  expect(app.look()).toBe('Nothing Stopped 0');
});

type App = ReturnType<typeof openPlayback>;

async function moveToWindow(app: App) {
  const window = openWindow();
  const leaving = moveTo(window, app);
  await app.pass(2100);
  await leaving;
  window.tell('onPlaying', true);
  return window;
}

async function moveTo(window: ReturnType<typeof openWindow>, app: App): Promise<void> {
  setTimeout(() => window.tell('onBufferingStatusChanged', false), 100);
  await app.playback.playOn(news => createWindowPlayer(news, window));
}

/** The other end: notes what it is asked for, and tells what the test says. */
function openWindow() {
  const calls: string[] = [];
  let text = '';
  /** What it does in time. */
  const answers: Record<string, () => Promise<void>> = {};
  let hear: Record<string, (told: never) => void> = {};
  return {
    calls,
    answers,
    handedOver: () => JSON.parse(text),
    async call(method: string, argument?: unknown) {
      calls.push(method);
      if (method === 'initialize') text = String(argument);
      await answers[method]?.();
    },
    listen(next: typeof hear) {
      hear = next;
    },
    tell: (topic: string, told?: unknown) => hear[topic]!(told as never),
  };
}
