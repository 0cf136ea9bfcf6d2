import { type AnswerText, parseAnswer } from './parseAnswer';
import { lengthOf } from './readBytes';

/** The page stands still for a frame while it reads half as much. */
const LARGE_BYTES = 1_000_000;

/** What an answer says, as far as somebody has asked for it. Nothing for what is no JSON. */
export async function readJson(answer: AnswerText): Promise<{ value: unknown } | undefined> {
  if (lengthOf(answer.parts) < LARGE_BYTES) return parseAnswer(answer);
  const worker = new Worker(new URL('./jsonWorker.ts', import.meta.url), { type: 'module' });
  try {
    return await new Promise((resolve, reject) => {
      worker.addEventListener('message', ({ data }) => resolve(data));
      worker.addEventListener('error', reject);
      worker.postMessage(answer, [...new Set(answer.parts.map(({ buffer }) => buffer))]); // to copy them takes long too
    });
  } finally {
    worker.terminate();
  }
}
