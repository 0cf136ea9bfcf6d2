import type { Readable, Writable } from 'node:stream';

interface Answer {
  sessionId: string;
  windowId: number;
  bounds: { windowState: string };
}
interface Target {
  type: string;
  targetId: string;
}
type Message =
  | { id: number; result?: Answer }
  | { method: 'Target.targetCreated'; params: { targetInfo: Target } }
  | { method: 'Target.targetCrashed' | 'Target.targetDestroyed'; params: Target };

/** A page that crashes sooner would crash again and again. */
const MIN_LIFE_MS = 10_000;

export interface Steering {
  hasWindow(): boolean;
  show(): Promise<void>;
  close(): void;
}

/**
 * Leads the browser's first window to an address, and there again when the page has crashed. The browser's messages are
 * JSON texts that end with a zero.
 */
export function steerBrowser(
  [orders, answers]: [Writable, Readable],
  address: string,
  { onPageCrashed, onClosed }: { onPageCrashed(): void; onClosed(): void },
): Steering {
  const asked = new Map<number, (answer?: Answer) => void>();
  let lastId = 0;
  let targetId: string | undefined;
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
    hasWindow: () => targetId !== undefined,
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
    } else if (message.method === 'Target.targetCreated') {
      const { type, targetId: newId } = message.params.targetInfo;
      if (type !== 'page' || targetId) return;
      targetId = newId;
      leadIn();
    } else if (message.method === 'Target.targetCrashed') {
      if (message.params.targetId !== targetId)
        return void order('Target.closeTarget', { targetId: message.params.targetId });
      if (Date.now() - ledInAt < MIN_LIFE_MS) return;
      leadIn();
      onPageCrashed();
    } else if (message.method === 'Target.targetDestroyed' && message.params.targetId === targetId) {
      onClosed();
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
