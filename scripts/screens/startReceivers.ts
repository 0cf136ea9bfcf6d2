import { answerSearch } from '../../sample/receiver/answerSearch';
import { startReceiver } from '../../sample/receiver/startReceiver';

export const TELEVISION = 'Living room';

const ADDRESS = '127.0.0.1';
let searchPort = 41_200;

/** A network of its own for an app, with a television and two loudspeakers. */
export async function startReceivers() {
  searchPort++;
  const receiver = await startReceiver();
  const others = { address: ADDRESS, hasScreen: false };
  const ends = [
    await answerSearch({ name: TELEVISION, address: ADDRESS, port: receiver.port }, searchPort),
    await answerSearch({ name: 'Kitchen', port: 1, status: 'Postcards from the Ring Road', ...others }, searchPort),
    await answerSearch({ name: 'All rooms', port: 2, ...others }, searchPort),
  ];
  return {
    env: { QUORVIN_RECEIVER_PORT: String(searchPort) },
    async stop(): Promise<void> {
      for (const end of ends) end();
      await receiver.stop();
    },
  };
}
