import type { Library } from '../catalogue/Library';
import type { Marks, Sample } from './Sample';

/** Kinds of libraries for users who may not see all. */
const FOR_CHILDREN = ['movies', 'tvshows'];

/** Gives the server what it shows. While a library is being made, each state of it can come here. */
export function openLibrary(sample: Sample, library: Library): void {
  sample.library = library;
  sample.isReady = true;
  const views = library.views.filter(view => FOR_CHILDREN.includes(String(view.CollectionType)));
  for (const user of sample.users) {
    if (!user.policy.EnableAllFolders) user.policy.EnabledFolders = views.map(({ Id }) => Id);
    const marks = sample.marksOf(user);
    for (const { Id, IsFolder, UserData } of library.items) {
      if (isMarked(UserData as Marks | undefined) && !IsFolder && !marks.has(Id)) marks.set(Id, UserData as Marks);
    }
  }
}

function isMarked(marks: Marks | undefined): boolean {
  return !!marks && (marks.PlaybackPositionTicks > 0 || marks.PlayCount > 0 || marks.IsFavorite || marks.Played);
}
