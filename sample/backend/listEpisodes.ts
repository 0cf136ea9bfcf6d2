import { TITLES } from '../requests/titles';
import { nameTitle } from './listTitles';

const DAY_MS = 86_400_000;
const NAMES = 'The Key,Low Water,Thursday,What the Cat Knew,A Second Cup,Static,The Long Way Down,Lights Out'.split(
  ',',
);

/** Every second series has a new episode each week, all through the year. */
export function listEpisodes(query: URLSearchParams): object[] {
  const start = Date.parse(query.get('startDate') ?? '');
  const days = Array.from({ length: Number(query.get('days') ?? 7) }, (_, day) => start + day * DAY_MS);
  const series = TITLES.filter(({ kind }) => kind === 'tv').filter((_, index) => index < 8 || index % 6 === 0);
  return days.flatMap(day => {
    const dayNumber = Math.floor(day / DAY_MS);
    const airing = series.filter((_, index) => (dayNumber + index * 3) % 7 === 0);
    return airing.map((title, index) => {
      const weeks = Math.floor((day - Date.parse(title.released)) / DAY_MS / 7);
      const [season, number] = [Math.max(1, Math.floor(weeks / 52) + 1), (Math.max(0, weeks) % 52) + 1];
      return {
        first_aired: new Date(day + (18 + index) * 3_600_000).toISOString(),
        episode: { season, number, title: NAMES[weeks % 8] ?? NAMES[0], ids: { trakt: title.id * 10 + weeks } },
        show: nameTitle(title),
      };
    });
  });
}
