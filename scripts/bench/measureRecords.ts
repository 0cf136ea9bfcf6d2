import { BaseItemDto, BaseItemDtoQueryResult } from '../../src/api/jellyfin/models';
import { compareTimes } from './compareTimes';

const ROUNDS = 120;

/**
 * Runs in the page. Takes a page of a library as a server sends it, and reads and writes it with and without records.
 * Writes film by film: the browser needs so long for a text of megabytes that the work of the records would hardly show.
 */
export async function measureRecords(films: string) {
  const bare: unknown[] = JSON.parse(films).Items;
  const { items = [] } = BaseItemDtoQueryResult.read(JSON.parse(films));
  return {
    reading: await compareTimes(
      contender('reading', () => BaseItemDtoQueryResult.read(JSON.parse(films))),
      contender('JSON.parse', () => JSON.parse(films)),
      ROUNDS,
    ),
    writing: await compareTimes(
      contender('writing', () => items.map(item => JSON.stringify(BaseItemDto.write(item)))),
      contender('JSON.stringify', () => bare.map(item => JSON.stringify(item))),
      ROUNDS,
    ),
  };
}

const contender = (name: string, run: () => unknown) => ({
  name,
  async time() {
    const startedAt = performance.now();
    run();
    return performance.now() - startedAt;
  },
});
