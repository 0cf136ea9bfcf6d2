import koffi from 'koffi';
import { mpv, type Pointer } from './libmpv';
import { FORMAT, readNode, type Value, withNode } from './nodes';
import { createWakeUp, type WakeUp } from './wakeUp';

const EVENT = {
  none: 0,
  log: 2,
  getReply: 3,
  setReply: 4,
  commandReply: 5,
  startFile: 6,
  endFile: 7,
  fileLoaded: 8,
  playbackRestart: 21,
  propertyChange: 22,
  hook: 25,
};
const END_REASONS: Record<number, EndReason> = { 0: 'end', 2: 'stop', 3: 'quit', 4: 'error', 5: 'redirect' };

export type EndReason = 'end' | 'stop' | 'quit' | 'error' | 'redirect';
export type CoreEvent =
  | { type: 'property'; name: string; value: Value }
  | { type: 'start'; entryId: number }
  | { type: 'opening'; proceed(): void } // nothing is opened before `proceed` is called
  | { type: 'loaded' }
  | { type: 'restart' } // the first picture after a start or a seek is there
  | { type: 'end'; entryId: number; reason: EndReason; error?: string }
  | { type: 'log'; text: string };

type Request = { resolve(value: Value): void; reject(error: Error): void };

/** One libmpv player: commands and properties as values, everything asynchronous, nothing polled. */
export class Core {
  readonly handle: Pointer;
  private readonly requests = new Map<number, Request>();
  private readonly wakeUp: WakeUp;
  private nextRequest = 1;

  constructor(
    options: Record<string, string>,
    private readonly onEvent: (event: CoreEvent) => void,
  ) {
    this.handle = mpv.create();
    for (const [name, value] of Object.entries(options)) this.check(mpv.setOption(this.handle, name, value), name);
    this.check(mpv.initialize(this.handle), 'initialize');
    mpv.requestLog(this.handle, 'error');
    // Later than "on_load", after which libmpv forgets the chosen tracks where those of the last file were others.
    mpv.addHook(this.handle, 0, 'on_preloaded', 0);
    this.wakeUp = createWakeUp(() => this.readEvents());
    mpv.setWakeup(this.handle, this.wakeUp.callback, this.wakeUp.argument);
  }

  /** Arguments go by name, since their order differs between versions of mpv (loadfile in 0.38). */
  command(name: string, args: Record<string, Value> = {}): Promise<Value> {
    return this.request(name, id => withNode({ name, ...args }, node => mpv.command(this.handle, id, node)));
  }

  set(name: string, value: Value): Promise<Value> {
    return this.request(name, id => withNode(value, node => mpv.setProperty(this.handle, id, name, FORMAT.node, node)));
  }

  get(name: string): Promise<Value> {
    return this.request(name, id => mpv.getProperty(this.handle, id, name, FORMAT.node));
  }

  observe(name: string): void {
    this.check(mpv.observe(this.handle, 0, name, FORMAT.node), name);
  }

  destroy(): void {
    mpv.destroy(this.handle);
    this.wakeUp.close();
    for (const request of this.requests.values()) request.reject(new Error('the player was closed'));
  }

  private request(what: string, send: (id: number) => number): Promise<Value> {
    const id = this.nextRequest++;
    return new Promise((resolve, reject) => {
      const refuse = (error: Error) => reject(new Error(`${what}: ${error.message}`));
      this.requests.set(id, { resolve, reject: refuse });
      const code = send(id);
      if (code < 0) this.settle(id, code, null);
    });
  }

  private settle(id: number, code: number, value: Value): void {
    const request = this.requests.get(id);
    this.requests.delete(id);
    if (code < 0) request?.reject(new Error(mpv.errorText(code)));
    else request?.resolve(value);
  }

  private check(code: number, what: string): void {
    if (code < 0) throw new Error(`${what}: ${mpv.errorText(code)}`);
  }

  private readEvents(): void {
    for (;;) {
      const event = koffi.decode(mpv.waitEvent(this.handle, 0), 'mpv_event');
      if (event.id === EVENT.none) return;
      this.readEvent(event);
    }
  }

  private readEvent({ id, error, requestId, data }: { id: number; error: number; requestId: number; data: Pointer }) {
    switch (id) {
      case EVENT.commandReply:
        return this.settle(Number(requestId), error, readNode(data));
      case EVENT.setReply:
        return this.settle(Number(requestId), error, null);
      case EVENT.getReply:
        return this.settle(Number(requestId), error, readProperty(data).value);
      case EVENT.propertyChange:
        return this.onEvent({ type: 'property', ...readProperty(data) });
      case EVENT.startFile:
        return this.onEvent({ type: 'start', entryId: Number(koffi.decode.int64(data)) });
      case EVENT.fileLoaded:
        return this.onEvent({ type: 'loaded' });
      case EVENT.playbackRestart:
        return this.onEvent({ type: 'restart' });
      case EVENT.hook: {
        const hook = koffi.decode(data, 'mpv_event_hook');
        return this.onEvent({ type: 'opening', proceed: () => mpv.continueHook(this.handle, hook.id) });
      }
      case EVENT.endFile: {
        const end = koffi.decode(data, 'mpv_event_end_file');
        const reason = END_REASONS[end.reason] ?? 'stop';
        return this.onEvent({
          type: 'end',
          entryId: Number(end.entryId),
          reason,
          error: end.error ? mpv.errorText(end.error) : undefined,
        });
      }
      case EVENT.log: {
        const { prefix, text } = koffi.decode(data, 'mpv_event_log_message');
        return this.onEvent({ type: 'log', text: `${prefix}: ${text.trim()}` });
      }
    }
  }
}

/** A property that is not available at the moment reads as null. */
function readProperty(at: Pointer): { name: string; value: Value } {
  const { name, format, data } = koffi.decode(at, 'mpv_event_property');
  return { name, value: format === FORMAT.node ? readNode(data) : null };
}
