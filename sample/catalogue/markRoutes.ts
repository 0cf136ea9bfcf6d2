import type { Call, Routes } from '../server/Call';
import type { Marks } from '../server/Sample';
import { describeMarks, partsOf } from './marks';
import { findAsked, readerOf } from './readCall';
import type { Title } from './Title';

/** Each answers with the marks as they are then. */
export const markRoutes: Routes = {
  // A series is played when all its episodes are.
  'POST /UserPlayedItems/{itemId}': call =>
    mark(call, true, ({ marks }, id) => ({
      Played: true,
      PlaybackPositionTicks: 0,
      PlayCount: Math.max(1, marks.get(id)?.PlayCount ?? 0),
      LastPlayedDate: (call.query.date('datePlayed') ?? new Date()).toISOString(),
    })),
  'DELETE /UserPlayedItems/{itemId}': call =>
    mark(call, true, () => ({ Played: false, PlaybackPositionTicks: 0, PlayCount: 0, LastPlayedDate: undefined })),

  'POST /UserFavoriteItems/{itemId}': call => mark(call, false, () => ({ IsFavorite: true })),
  'DELETE /UserFavoriteItems/{itemId}': call => mark(call, false, () => ({ IsFavorite: false })),
  'POST /UserItems/{itemId}/UserData': call => mark(call, false, () => call.body as Partial<Marks>),
};

function mark(
  call: Call,
  inside: boolean,
  change: (reader: ReturnType<typeof readerOf>, id: string) => Partial<Marks>,
) {
  const reader = readerOf(call);
  const title: Title = findAsked(call, reader);
  for (const { Id } of inside ? partsOf(title, reader) : [title]) {
    call.sample.changeMarks(call.user, Id, change(reader, Id));
  }
  return describeMarks(title, reader);
}
