import type { BaseItemKind } from '../../api/jellyfin/models';
import { texts } from '../../l10n';

/** What can be searched for, in the order of the page. */
export const SEARCH_KINDS: readonly { kind: BaseItemKind; text(): string }[] = [
  { kind: 'movie', text: () => texts.movies },
  { kind: 'series', text: () => texts.shows },
  { kind: 'musicAlbum', text: () => texts.albums },
  { kind: 'audio', text: () => texts.songs },
  { kind: 'book', text: () => texts.books },
  { kind: 'audioBook', text: () => texts.audioBooks },
  { kind: 'person', text: () => texts.people },
  { kind: 'musicArtist', text: () => texts.artists },
];
