import { readFile } from 'node:fs/promises';
import { SourceMap } from 'node:module';
import { fileURLToPath } from 'node:url';

const PLACE = /(?<![^\s(])[^\s(]*\/assets\/([\w-]+\.js):(\d+):(\d+)/g;

/** Names the places in a page's stack trace as they stand in the source. */
export async function demangleStackTrace(trace: string): Promise<string> {
  const files = new Set([...trace.matchAll(PLACE)].map(([, file]) => file!));
  const maps = new Map(await Promise.all([...files].map(async file => [file, await readMap(file)] as const)));
  return trace.replace(PLACE, (place, file, line, column) => {
    const origin = maps.get(file)?.findEntry(Number(line) - 1, Number(column) - 1);
    if (!origin || !('originalSource' in origin)) return place;
    return `${origin.originalSource.replace(/^(\.\.\/)+/, '')}:${origin.originalLine + 1}:${origin.originalColumn + 1}`;
  });
}

async function readMap(file: string): Promise<SourceMap | undefined> {
  const path = fileURLToPath(new URL(`../page/assets/${file}.map`, import.meta.url));
  const text = await readFile(path, 'utf8').catch(() => undefined);
  return text === undefined ? undefined : new SourceMap(JSON.parse(text));
}
