import { connect } from 'node:net';
import { type BusCall, type BusMessage, readMessage, writeCall } from './busMessages';

export interface Bus {
  /** Gives the body of the answer. */
  call(call: BusCall): Promise<Buffer>;
}

interface BusEvents {
  onSignal(signal: BusMessage): void;
  onEnd(): void;
}

const BUS = { destination: 'org.freedesktop.DBus', path: '/org/freedesktop/DBus', interface: 'org.freedesktop.DBus' };
const LINE_END = '\r\n';
/** A program that shows notices may have to start first. One that hangs must not keep the app from its end. */
const ANSWERS_WITHIN_MS = 5000;

/** Joins the bus over which the programs of a Linux desktop talk. Fails where there is none. */
export async function openBus({ onSignal, onEnd }: BusEvents): Promise<Bus> {
  const socket = connect(findBus());
  const waiting = new Map<number, { resolve(body: Buffer): void; reject(reason: Error): void }>();
  let lastNumber = 0;
  let unread: Buffer = Buffer.alloc(0);
  let isWelcome = false;

  await new Promise<void>((resolve, reject) => {
    socket.on('error', reject);
    socket.on('close', () => {
      const gone = new Error('The connection to the desktop is lost');
      reject(gone);
      for (const each of waiting.values()) each.reject(gone);
      onEnd();
    });
    socket.on('data', data => {
      unread = Buffer.concat([unread, data]);
      if (!isWelcome) {
        const lineEnd = unread.indexOf(LINE_END);
        if (lineEnd < 0) return;
        if (!unread.toString('latin1').startsWith('OK ')) return void socket.destroy();
        unread = unread.subarray(lineEnd + LINE_END.length);
        isWelcome = true;
        socket.write(`BEGIN${LINE_END}`);
        resolve();
      }
      for (let next = readMessage(unread); next; next = readMessage(unread)) {
        unread = next.rest;
        hear(next.message);
      }
    });
    const user = Buffer.from(String(process.getuid?.())).toString('hex');
    socket.write(`\0AUTH EXTERNAL ${user}${LINE_END}`);
  });
  const bus: Bus = {
    call: call =>
      new Promise((resolve, reject) => {
        const number = ++lastNumber;
        waiting.set(number, { resolve, reject });
        setTimeout(reject, ANSWERS_WITHIN_MS, new Error('The desktop does not answer')).unref();
        socket.write(writeCall(number, call));
      }),
  };
  await bus.call({ ...BUS, member: 'Hello' });
  return bus;

  function hear(message: BusMessage): void {
    const asked = waiting.get(message.answers);
    waiting.delete(message.answers);
    if (message.kind === 'signal') onSignal(message);
    else if (message.kind === 'answer') asked?.resolve(message.body);
    else asked?.reject(new Error(message.name));
  }
}

function findBus(): string {
  const { DBUS_SESSION_BUS_ADDRESS = '', XDG_RUNTIME_DIR } = process.env;
  const [, kind, path] = /unix:(path|abstract)=([^,;]+)/.exec(DBUS_SESSION_BUS_ADDRESS) ?? [];
  if (path) return (kind === 'abstract' ? '\0' : '') + decodeURIComponent(path);
  if (XDG_RUNTIME_DIR) return `${XDG_RUNTIME_DIR}/bus`;
  throw new Error('This desktop has no notices');
}
