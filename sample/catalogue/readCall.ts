import type { Call } from '../server/Call';
import { Refusal } from '../server/Refusal';
import { createReader, type Reader } from './Reader';
import type { Title } from './Title';

export function readerOf({ sample, user }: Call): Reader {
  return createReader(sample, user);
}

/** The title that the path names. What a user may not see isn't there for them. */
export function findAsked(call: Call, reader: Reader, id = call.path.itemId!): Title {
  const title = reader.catalogue.find(id);
  if (!title || !reader.canSee(title)) throw Refusal.problem(404);
  return title;
}
