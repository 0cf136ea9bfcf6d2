import type { SystemMessages } from '../../../platform/SystemPlayer';
import { readBytes, writeBytes } from './messageBytes';

const PREFIX = 'com.dabrelle.quorvin.';
/** Calls that the player answers with yes or no. The others have no result. */
const QUESTIONS = /\.(load|insertItem|setPlaybackRate|setPlaylistMode|standBy)$/;

/** Calls what the system offers, and hears what it tells. Each has a channel by its name. */
export function connectSystem({ send, listen }: SystemMessages) {
  return {
    /** Fails where the system does, with its reasons. */
    async call(name: string, ...values: readonly unknown[]): Promise<void> {
      const channel = PREFIX + name;
      const answer = await send(channel, values.length > 0 ? writeBytes(values) : undefined);
      if (!answer) throw fail('channel-error', `Unable to establish connection on channel: "${channel}".`);
      const reply = readBytes(answer) as unknown[];
      if (reply.length > 1) throw fail(...(reply as Parameters<typeof fail>));
      if (QUESTIONS.test(name) && reply[0] === null)
        throw fail('null-error', 'Host platform returned null value for non-null return value.');
    },
    /** The answer ends that. */
    hear<Value = void>(
      name: string,
      kind: 'number' | 'boolean' | 'undefined',
      act: (value: Value) => void,
    ): () => void {
      listen(PREFIX + name, async message => {
        try {
          const [value] = message ? (readBytes(message) as unknown[]) : [];
          if (typeof value !== kind) throw new Error(`"${name}" does not come with a ${typeof value}`);
          act(value as Value);
          return writeBytes([]);
        } catch (error) {
          return writeBytes(['error', String(error), null]);
        }
      });
      return () => listen(PREFIX + name);
    },
  };
}

export type System = ReturnType<typeof connectSystem>;

const fail = (code: string, message: string | null, details?: unknown) =>
  Object.assign(new Error(message ?? code), { code, details });
