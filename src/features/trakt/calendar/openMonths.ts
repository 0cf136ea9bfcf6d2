import { ask } from '../../../api/ask';
import { backendOperations } from '../../../api/backend/backendOperations';
import type { CalendarShowItem } from '../../../api/backend/models';
import type { ApiClient } from '../../../api/http/createApiClient';
import { LoadedValue } from '../../../core/LoadedValue';
import { noteFailure } from '../../../session/trakt/linkTrakt';
import { titlePicture } from '../titlePicture';
import { copyDateWith, daysInMonth, firstDayOfMonth, toCalendarDate } from './dates';
import type { Release, ReleasesByDay } from './Release';

/** Gives what comes out in the month of a day. Each month is asked for when it is first shown, and kept. */
export function openMonths(client: ApiClient): (day: Date) => LoadedValue<ReleasesByDay> {
  const months = new Map<string, LoadedValue<ReleasesByDay>>();
  return day => {
    const firstDay = firstDayOfMonth(day);
    const key = toCalendarDate(firstDay);
    const month = months.get(key) ?? new LoadedValue(signal => loadMonth(client, firstDay, signal));
    months.set(key, month);
    return month;
  };
}

/** The backend's days are those of Greenwich. What airs there on the evening before may come out on the first here. */
async function loadMonth(client: ApiClient, firstDay: Date, signal: AbortSignal): Promise<ReleasesByDay> {
  const startDate = toCalendarDate(copyDateWith(firstDay, { day: 0 }));
  const days = daysInMonth(firstDay) + 2;
  const answer = await ask(client, backendOperations.getCalendarShows, { startDate, days }, signal).catch(error => {
    noteFailure(error);
    throw error;
  });
  const byDay = new Map<string, Release[]>();
  for (const each of answer ?? []) {
    const date = toCalendarDate(new Date(each.firstAired));
    const releases = byDay.get(date) ?? [];
    byDay.set(date, [...releases, readRelease(each, client)]);
  }
  return byDay;
}

function readRelease({ firstAired, episode, show_: show }: CalendarShowItem, backend: ApiClient): Release {
  const { season = 0, number = 0 } = episode;
  const { title = '', year, ids } = show;
  const tmdbId = ids?.tmdb;
  return {
    key: [firstAired, ids?.trakt ?? title, season, number].join(),
    seriesName: title,
    year,
    tmdbId,
    season,
    episode: number,
    picture: titlePicture(backend, tmdbId, 'show', 'wide'),
  };
}
