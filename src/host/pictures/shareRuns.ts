type Run<Result> = (key: string, signal: AbortSignal) => Promise<Result>;

/** Whoever asks for the same at the same time shares one run. It is cancelled when nobody waits for it any more. */
export function shareRuns<Result>(run: Run<Result>): Run<Result> {
  const runs = new Map<string, { result: Promise<Result>; cancel: AbortController; waiting: number }>();

  return (key, signal) => {
    const cancel = new AbortController();
    const shared = runs.get(key) ?? { result: run(key, cancel.signal), cancel, waiting: 0 };
    const end = () => runs.get(key) === shared && runs.delete(key);
    if (shared.waiting++ === 0) {
      runs.set(key, shared);
      shared.result.then(end, end);
    }
    signal.addEventListener('abort', () => {
      if (--shared.waiting > 0) return;
      end();
      shared.cancel.abort();
    });
    return shared.result;
  };
}
