import type { Misbehaviour } from '../../sample/server/Misbehaviour';

/** Lets a server answer nothing until the function that this gives is called, however long a busy machine takes. */
export function holdAnswers(server: { misbehave(how: Misbehaviour): void }, at?: string): () => void {
  let release = () => {};
  const until = new Promise<void>(resolve => {
    release = resolve;
  });
  server.misbehave({ until, at });
  return release;
}
