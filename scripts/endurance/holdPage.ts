import { once } from 'node:events';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import WebSocket from 'ws';
import { readWhenThere } from '../../tests/readWhenThere';
import { PORT_FILE } from '../../tests/seeWindow';

const LONGEST_WAIT_MS = 3000;
const KEYS = {
  MediaStop: { code: 'MediaStop', windowsVirtualKeyCode: 178 },
  MediaPlayPause: { code: 'MediaPlayPause', windowsVirtualKeyCode: 179 },
};

export type Hand = Awaited<ReturnType<typeof holdPage>>;

/**
 * Looks at the page in the app's window, and presses what is there. The tool of the tests can do more, but while it
 * looks on, the page keeps everything that it loads.
 */
export async function holdPage(dataFolder: string) {
  const [port] = (await readWhenThere(join(dataFolder, PORT_FILE))).split('\n');
  const read = async (name: string) => (await fetch(`http://127.0.0.1:${port}/json/${name}`)).json();
  const targets = (await read('list')) as (Target & { type: string })[];
  const askPage = await connect(targets.find(({ type }) => type === 'page')!);
  const askBrowser = await connect((await read('version')) as Target);

  const look = async <Value>(expression: string): Promise<Value> =>
    (await askPage('Runtime.evaluate', { expression, returnByValue: true })).result.value;

  const waitFor = async (expression: string): Promise<void> => {
    const lastTry = Date.now() + LONGEST_WAIT_MS;
    while (!(await look(`Boolean(${expression})`))) {
      if (Date.now() > lastTry) throw new Error(`Never came true: ${expression}`);
      await setTimeout(20);
    }
  };

  const point = (type: string, x: number, y: number) =>
    askPage('Input.dispatchMouseEvent', { type, x, y, button: type === 'mouseMoved' ? 'none' : 'left', clickCount: 1 });

  return {
    askPage,
    askBrowser,
    look,
    waitFor,
    /** Presses an element that can be pressed, at this part of its width. */
    async press(selector: string, part = 0.5): Promise<void> {
      const element = `document.querySelector(${JSON.stringify(selector)})`;
      await waitFor(`${element}?.disabled === false`);
      const { x, y, width, height } = await look<Record<'x' | 'y' | 'width' | 'height', number>>(
        `${element}.getBoundingClientRect().toJSON()`,
      );
      for (const type of ['mouseMoved', 'mousePressed', 'mouseReleased']) {
        await point(type, x + width * part, y + height / 2);
      }
    },
    async type(key: keyof typeof KEYS): Promise<void> {
      for (const type of ['rawKeyDown', 'keyUp']) await askPage('Input.dispatchKeyEvent', { type, key, ...KEYS[key] });
    },
  };
}

interface Target {
  webSocketDebuggerUrl: string;
}

// biome-ignore lint/suspicious/noExplicitAny: each question has an answer of its own shape.
type Ask = (method: string, params?: object) => Promise<any>;

async function connect({ webSocketDebuggerUrl }: Target): Promise<Ask> {
  const socket = new WebSocket(webSocketDebuggerUrl);
  await once(socket, 'open');
  const asked = new Map<number, (answer: unknown) => void>();
  socket.on('message', data => {
    const { id, result } = JSON.parse(String(data));
    asked.get(id)?.(result);
    asked.delete(id);
  });
  let lastId = 0;
  return (method, params = {}) =>
    new Promise(resolve => {
      asked.set(++lastId, resolve);
      socket.send(JSON.stringify({ id: lastId, method, params }));
    });
}
