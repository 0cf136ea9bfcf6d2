import { describeServer } from './describeServer';
import { Refusal } from './Refusal';
import type { Sample } from './Sample';

/** A server that isn't up yet tells only who it is, with small first letters. */
export function answerWhileStarting(sample: Sample, path: string): object {
  if (path.toLowerCase() !== '/system/info/public') {
    const page = '<!doctype html><title>Starting</title><p>The server is starting.';
    throw new Refusal(503, page, { 'content-type': 'text/html; charset=utf-8', 'retry-after': '5' });
  }
  const info = Object.entries({ ...describeServer(sample), StartupWizardCompleted: false });
  return Object.fromEntries(info.map(([key, value]) => [key[0]!.toLowerCase() + key.slice(1), value]));
}
