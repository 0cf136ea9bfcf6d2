import type { Sample, SampleUser } from '../server/Sample';
import { describeMarks } from './marks';
import { createReader } from './Reader';

/** The marks of the titles as clients are told of them: with those of the folder around each, such as a season. */
export function listChangedMarks(sample: Sample, user: SampleUser, ids: Iterable<string>) {
  const reader = createReader(sample, user);
  const { find } = reader.catalogue;
  const changed = [...ids].map(find).filter(title => title !== undefined);
  const around = changed.map(({ ParentId }) => find(ParentId ?? '')).filter(title => title !== undefined);
  return [...new Set([...changed, ...around])].map(title => describeMarks(title, reader));
}
