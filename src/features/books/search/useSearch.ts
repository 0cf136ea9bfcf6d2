import { useEffect, useRef, useState } from 'react';
import { appLogger } from '../../../core/appLogger';
import type { OpenReader } from '../reader/OpenReader';
import { type FoundWords, searchBook } from './searchBook';

/** "the" stands in a long novel some 10,000 times. */
const FOUND_AT_ONCE = 50;

interface Search {
  readonly found: readonly FoundWords[];
  readonly status: 'running' | 'resting' | 'done' | 'failed';
}

/** What was found so far. The search rests until the user wants to see more. */
export function useSearch(reader: OpenReader) {
  const running = useRef<AsyncGenerator<FoundWords>>(undefined);
  const [search, setSearch] = useState<Search>();
  useEffect(
    () => () => {
      running.current = undefined;
    },
    [],
  );

  async function goOn(mine: AsyncGenerator<FoundWords>, found: readonly FoundWords[]): Promise<void> {
    setSearch({ found, status: 'running' });
    const more: FoundWords[] = [];
    const tell = (status: Search['status']) =>
      running.current === mine && setSearch({ found: [...found, ...more], status });
    try {
      while (more.length < FOUND_AT_ONCE) {
        const { value, done } = await mine.next();
        if (running.current !== mine) return;
        if (done) return void tell('done');
        more.push(value);
      }
      tell('resting');
    } catch (error) {
      appLogger.error('The book could not be searched', error);
      tell('failed');
    }
  }
  return {
    search,
    start(words: string) {
      const mine = searchBook(reader, words);
      running.current = mine;
      return goOn(mine, []);
    },
    findMore() {
      if (running.current && search) void goOn(running.current, search.found);
    },
    clear() {
      running.current = undefined;
      setSearch(undefined);
    },
  };
}
