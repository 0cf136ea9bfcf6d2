/** One entry of the home page's order, as it is stored. */
export interface HomeSectionConfig {
  /** Stored with it. The settings have words of their own, in the user's language. */
  readonly description?: string;
  readonly name: string;
  readonly key: string;
  readonly enabled: boolean;
  readonly canBeDisabled: boolean;
  readonly canBeMoved: boolean;
}

const entry = (key: string, name: string, description: string): HomeSectionConfig => ({
  description,
  name,
  key,
  enabled: true,
  canBeDisabled: key !== 'librarytiles',
  canBeMoved: key !== 'featuredItem',
});

const defaultHomeSections: readonly HomeSectionConfig[] = [
  entry('featuredItem', 'featuredItem', 'Displays new media and unfinished media nicely'),
  entry('librarytiles', 'libraries', 'Displays the libraries you have on your server'),
  entry('resume', 'continuewatching', 'Displays video items you have not finished listening to'),
  entry('resumeaudio', 'continuelistening', 'Displays audio items you have not finished listening to'),
  entry('upnext', 'nextup', 'The next media item in your library'),
  entry('genres', 'genres', 'Popular genres'),
  entry('latestmedia', 'latestmedia', 'Latest tv shows, movies etc'),
  entry('recommendations', 'recommendations', 'Recommend items for me'),
  entry('discover', 'Discover Movies', 'New movies and shows'),
  entry('discovertv', 'Discover TV', 'Discover TV shows'),
];

/** The stored order, or the usual one where nothing is stored or nobody could read it. */
export function readHomeSections(stored: unknown): readonly HomeSectionConfig[] {
  try {
    const order: unknown = JSON.parse(String(stored));
    return Array.isArray(order) && order.length > 0 && order.every(isSection) ? order : defaultHomeSections;
  } catch {
    return defaultHomeSections;
  }
}

function isSection(value: Partial<HomeSectionConfig> | null): value is HomeSectionConfig {
  const texts = [value?.key, value?.name, value?.description ?? ''];
  const flags = [value?.enabled, value?.canBeDisabled, value?.canBeMoved];
  return texts.every(text => typeof text === 'string') && flags.every(flag => typeof flag === 'boolean');
}
