import type { Readable, Writable } from 'node:stream';

interface Answer {
  sessionId: string;
  windowId: number;
  bounds: { windowState: string };
}
interface Target {
  type: string;
  targetId: string;
  url: string;
}
type Message =
  | { id: number; result?: Answer }
  | { method: 'Target.targetCreated' | 'Target.targetInfoChanged'; params: { targetInfo: Target } }
  | { method: 'Target.targetCrashed' | 'Target.targetDestroyed'; params: Target };

/** A page that crashes sooner would crash again and again. */
const MIN_LIFE_MS = 10_000;

export interface Steering {
  hasOpened(): boolean;
  /** Else the user has closed the first window, and a film plays on in its own. */
  hasMainWindow(): boolean;
  show(): Promise<void>;
  close(): void;
}

/**
 * Leads the browser's first window to an address, and there again when the page has crashed. A window that is opened once
 * that was closed takes its place. The browser's messages are JSON texts that end with a zero.
 */
export function steerBrowser(
  [orders, answers]: [Writable, Readable],
  address: string,
  { onPageCrashed, onClosed }: { onPageCrashed(): void; onClosed(): void },
): Steering {
  const asked = new Map<number, (answer?: Answer) => void>();
  let lastId = 0;
  let targetId: string | undefined;
  /** Where films have windows of their own. */
  const others = new Set<string>();
  let ledInAt = 0;

  let unread = '';
  answers.setEncoding('utf8').on('data', (text: string) => {
    const messages = (unread + text).split('\0');
    unread = messages.pop()!;
    for (const message of messages) read(JSON.parse(message));
  });
  // The browser may go at any time; its end is told by the process.
  for (const pipe of [orders, answers]) pipe.on('error', () => {});
  order('Target.setDiscoverTargets', { discover: true });

  return {
    hasOpened: () => ledInAt > 0,
    hasMainWindow: () => targetId !== undefined,
    async show() {
      const { windowId, bounds } = (await order('Browser.getWindowForTarget', { targetId })) ?? {};
      const isMinimized = bounds?.windowState === 'minimized';
      if (isMinimized) order('Browser.setWindowBounds', { windowId, bounds: { windowState: 'normal' } });
      order('Target.activateTarget', { targetId });
    },
    close: () => order('Browser.close'),
  };

  /** Gives nothing when the window is not there yet, or no more. */
  function order(method: string, params: object = {}, sessionId?: string): Promise<Answer | undefined> {
    const id = ++lastId;
    orders.write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
    return new Promise(resolve => asked.set(id, resolve));
  }

  function read(message: Message): void {
    if ('id' in message) {
      asked.get(message.id)?.(message.result);
      asked.delete(message.id);
    } else if (message.method === 'Target.targetCreated' || message.method === 'Target.targetInfoChanged') {
      const { type, targetId: newId, url } = message.params.targetInfo;
      if (url.startsWith(`${address}?window=`)) others.add(newId);
      if (type !== 'page' || targetId || others.has(newId) || message.method !== 'Target.targetCreated') return;
      targetId = newId;
      leadIn();
    } else if (message.method === 'Target.targetCrashed') {
      if (message.params.targetId !== targetId)
        return void order('Target.closeTarget', { targetId: message.params.targetId });
      if (Date.now() - ledInAt < MIN_LIFE_MS) return;
      leadIn();
      onPageCrashed();
    } else if (message.method === 'Target.targetDestroyed') {
      const isMain = message.params.targetId === targetId;
      if (!others.delete(message.params.targetId) && !isMain) return;
      if (isMain) targetId = undefined;
      if (!targetId && others.size === 0) onClosed();
    }
  }

  async function leadIn(): Promise<void> {
    ledInAt = Date.now();
    const { sessionId } = (await order('Target.attachToTarget', { targetId, flatten: true })) ?? {};
    if (!sessionId) return;
    order('Page.navigate', { url: address }, sessionId);
    order('Target.detachFromTarget', { sessionId });
  }
}
