import type { Call, Routes } from '../server/Call';
import { createId } from '../server/createId';
import { Refusal } from '../server/Refusal';
import type { SamplePlaylist } from '../server/Sample';
import { takePage } from './answerList';
import { renewCatalogue } from './catalogueOf';
import { describeTitle, readDetail } from './describeTitle';
import { findEpisodes } from './findNextUp';
import { partsOf } from './marks';
import type { Reader } from './Reader';
import { findAsked, readerOf } from './readCall';
import { tellChange } from './tellChange';

export const playlistRoutes: Routes = {
  'POST /Playlists': call => {
    const { query, sample, user } = call;
    const body = (call.body ?? {}) as { Name?: string; Ids?: string[]; MediaType?: string };
    const reader = readerOf(call);
    const name = body.Name ?? query.text('name');
    if (!name) throw Refusal.error(400);
    const items = findPlayable(body.Ids ?? query.ids('ids'), reader);
    const playlist: SamplePlaylist = {
      id: createId(),
      name,
      ownerId: user.id,
      mediaType: body.MediaType ?? query.text('mediaType') ?? items[0]?.MediaType ?? 'Unknown',
      entries: [],
    };
    sample.playlists.push(playlist);
    addEntries(playlist, items);
    renewCatalogue(sample);
    tellChange(sample, { ItemsAdded: [playlist.id] });
    return { Id: playlist.id };
  },

  'GET /Playlists/{playlistId}': call => {
    const { entries } = findPlaylist(call, readerOf(call));
    return { OpenAccess: true, Shares: [], ItemIds: entries.map(({ itemId }) => itemId) };
  },

  'POST /Playlists/{playlistId}': call => {
    const reader = readerOf(call);
    const { Ids, Name } = call.body as { Ids?: string[]; Name?: string };
    changePlaylist(call, reader, playlist => {
      if (Ids) playlist.entries = entriesOf(findPlayable(Ids, reader));
      if (Name) playlist.name = Name;
    });
  },

  'GET /Playlists/{playlistId}/Items': call => {
    const { query } = call;
    const reader = readerOf(call);
    const detail = readDetail(query);
    const entries = findPlaylist(call, reader).entries.flatMap(({ itemId }) => {
      const title = reader.catalogue.find(itemId);
      return title && reader.canSee(title) ? [title] : [];
    });
    return {
      Items: takePage(entries, query).map(title => ({
        ...describeTitle(title, reader, detail),
        PlaylistItemId: title.Id,
      })),
      TotalRecordCount: entries.length,
      StartIndex: query.number('startIndex') ?? 0,
    };
  },

  'POST /Playlists/{playlistId}/Items': call => {
    const reader = readerOf(call);
    const items = findPlayable(call.query.ids('ids'), reader);
    changePlaylist(call, reader, playlist => addEntries(playlist, items, call.query.number('position')));
  },

  'DELETE /Playlists/{playlistId}/Items': call => {
    const removed = new Set(call.query.words('entryIds'));
    changePlaylist(call, readerOf(call), playlist => {
      playlist.entries = playlist.entries.filter(({ itemId }) => !removed.has(itemId));
    });
  },
};

/** The playlist of the path; one of the library has its members as entries. */
function findPlaylist(call: Call, reader: Reader): SamplePlaylist {
  const title = findAsked(call, reader, call.path.playlistId);
  if (title.Type !== 'Playlist') throw Refusal.problem(404);
  const playlist = call.sample.playlists.find(({ id }) => id === title.Id);
  if (playlist) return playlist;
  const entries = entriesOf(reader.catalogue.membersOf(title.Id));
  return { id: title.Id, name: title.Name, mediaType: title.MediaType ?? 'Unknown', entries };
}

function changePlaylist(call: Call, reader: Reader, change: (playlist: SamplePlaylist) => void): void {
  const { sample } = call;
  const playlist = findPlaylist(call, reader);
  if (!sample.playlists.includes(playlist)) sample.playlists.push(playlist);
  change(playlist);
  renewCatalogue(sample);
  tellChange(sample, { ItemsUpdated: [playlist.id] });
}

/** An album or a series stands for all that can be played in it. */
function findPlayable(ids: string[], reader: Reader) {
  return ids.flatMap(id => {
    const title = reader.catalogue.find(id.replaceAll('-', '').toLowerCase());
    if (!title || !reader.canSee(title)) return [];
    return title.Type === 'Series' ? findEpisodes(title, reader) : partsOf(title, reader);
  });
}

function addEntries(playlist: SamplePlaylist, items: { Id: string }[], position = playlist.entries.length): void {
  playlist.entries.splice(position, 0, ...entriesOf(items));
}

const entriesOf = (items: { Id: string }[]) => items.map(({ Id }) => ({ itemId: Id }));
