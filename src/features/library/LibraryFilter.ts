import type { ItemFilter } from '../../api/jellyfin/models';
import { texts } from '../../l10n';

/** What the user looks for in a library. */
export interface LibraryFilter {
  name: string;
  status: readonly ItemFilter[];
  features: readonly Feature[];
  qualities: readonly Quality[];
  /** Their ids. */
  genres: readonly string[];
}

export const NO_FILTER: LibraryFilter = { name: '', status: [], features: [], qualities: [], genres: [] };

export const isFiltering = (filter: LibraryFilter) => Object.values(filter).some(({ length }) => length > 0);

const OPPOSITES: readonly (readonly ItemFilter[])[] = [
  ['isPlayed', 'isUnplayed'],
  ['likes', 'dislikes'],
];

/** Nothing is both, and servers refuse to look for it. */
export const isImpossible = ({ status }: LibraryFilter) =>
  OPPOSITES.some(pair => pair.every(each => status.includes(each)));

const STATUSES = [
  { value: 'isFavorite', text: () => texts.favorite },
  { value: 'likes', text: () => texts.liked },
  { value: 'isPlayed', text: () => texts.played },
  { value: 'isResumable', text: () => texts.resumable },
  { value: 'dislikes', text: () => texts.unliked },
  { value: 'isUnplayed', text: () => texts.unplayed },
] as const satisfies { value: ItemFilter; text(): string }[];

const FEATURES = [
  { value: 'hasSubtitles', text: () => texts.subtitles },
  { value: 'hasTrailer', text: () => texts.trailer },
  { value: 'hasSpecialFeature', text: () => texts.specialFeatures },
  { value: 'hasThemeSong', text: () => texts.themeSong },
  { value: 'hasThemeVideo', text: () => texts.themeVideo },
] as const;

const QUALITIES = [
  { value: 'bluRay', text: () => texts.bluRay },
  { value: 'dvd', text: () => texts.dvd },
  { value: 'isHd', text: () => texts.hd },
  { value: 'is4K', text: () => texts.fourK },
  { value: 'is3D', text: () => '3D' },
] as const;

export type Feature = (typeof FEATURES)[number]['value'];
export type Quality = (typeof QUALITIES)[number]['value'];

/** What the menu offers, in the user's language. */
export const statusOptions = () => inWords(STATUSES);
export const featureOptions = () => inWords(FEATURES);
export const qualityOptions = () => inWords(QUALITIES);

const inWords = <Value>(choices: readonly { value: Value; text(): string }[]) =>
  choices.map(({ value, text }) => ({ value, text: text() }));
