import type { Query } from '../server/Query';
import { Refusal } from '../server/Refusal';
import { createFilter, testNames } from './createFilter';
import type { Reader } from './Reader';
import { pickInOrder, sortTitles } from './sortTitles';
import type { Title } from './Title';

/** Without a limit a search looks at no more titles than these. */
const USUAL_HITS = 100;

/** Answers "/Items": all that the query looks for, in its order. */
export function findTitles(query: Query, reader: Reader): Title[] {
  const scope = takeHits(findScope(query, reader), query, reader);
  const passes = createFilter(query, reader);
  if (!query.flag('collapseBoxSetItems')) return pickInOrder(scope, passes, query, reader);
  return sortTitles(foldCollections(scope.filter(passes), query, reader), query, reader);
}

function findScope(query: Query, reader: Reader): Title[] {
  const { catalogue } = reader;
  const ids = query.ids('ids');
  if (ids.length > 0) return ids.map(id => catalogue.find(id)).filter(title => title !== undefined);

  const parentId = query.id('parentId');
  const parent = parentId ? catalogue.find(parentId) : undefined;
  if (parentId && !(parent && reader.canSee(parent))) throw Refusal.problem(404);
  // Whoever asks a library for some kinds gets them from all its folders, unless they say otherwise.
  const isForKinds = parent?.Type === 'CollectionFolder' && query.words('includeItemTypes').length > 0;
  const recursive = query.flag('recursive') ?? (isForKinds || Boolean(query.text('searchTerm')));
  if (!parentId || !parent) return recursive ? catalogue.titles : findRoot(reader);
  if (recursive) return catalogue.below(parentId);
  return parent.Type === 'Playlist' ? catalogue.membersOf(parentId) : catalogue.childrenOf(parentId);
}

/** A search takes the best titles by kind and name, three for each that is wanted, before it looks at anything else. */
function takeHits(scope: Title[], query: Query, reader: Reader): Title[] {
  if (!query.text('searchTerm')) return scope;
  const kinds = new Set(query.words('includeItemTypes'));
  const tests = testNames(query);
  const hits = scope.filter(title => (kinds.size === 0 || kinds.has(title.Type)) && tests.every(test => test(title)));
  const limit = query.number('limit');
  return sortTitles(hits, query, reader).slice(0, limit === undefined ? USUAL_HITS : 3 * limit);
}

/** Playlists lie in a folder that the server keeps for itself, and which comes last. */
function findRoot({ catalogue }: Reader): Title[] {
  const isOwn = ({ Type }: Title) => Type === 'UserView';
  const folders = catalogue.views.filter(isOwn).map(view => {
    const inside = catalogue.childrenOf(view.Id).find(({ ParentId }) => ParentId !== undefined);
    return { ...view, Id: inside?.ParentId ?? view.Id };
  });
  return [...catalogue.views.filter(view => !isOwn(view)), ...folders];
}

/** Shows a collection in place of its films. */
function foldCollections(found: Title[], query: Query, { catalogue, canSee }: Reader): Title[] {
  if (catalogue.find(query.id('parentId') ?? '')?.Type === 'BoxSet') return found;
  const folded = new Set(
    found.map(title => {
      const collection = catalogue.collectionOf(title);
      return collection && canSee(collection) ? collection : title;
    }),
  );
  return folded.size === found.length ? found : catalogue.titles.filter(title => folded.has(title));
}
