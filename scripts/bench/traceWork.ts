import type { Page } from 'playwright-core';

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** Microseconds of the processor. */
  tdur?: number;
  args?: { name?: string };
}

/**
 * The milliseconds of each piece of work during which the page could draw nothing, while `act` lasts. They are those of
 * the processor: a frame that is late because other programs were at work is not the page's fault.
 */
export async function traceWork(page: Page, act: () => Promise<unknown>): Promise<number[]> {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ['toplevel'] });
  await act();
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };
  const threads = traceEvents.filter(({ name, args }) => name === 'thread_name' && args?.name === 'CrRendererMain');
  return threads.flatMap(({ pid, tid }) =>
    traceEvents.filter(event => event.pid === pid && event.tid === tid && event.tdur).map(event => event.tdur! / 1000),
  );
}
