import { texts } from '../../../l10n';
import type { HomeSectionConfig } from '../../home';

type Sections = readonly HomeSectionConfig[];

/** By their keys. Others have no row on the home page, such as those of a newer version. */
const NAMES: Readonly<Record<string, () => string>> = {
  featuredItem: () => texts.featured,
  librarytiles: () => texts.libraries,
  resume: () => texts.continueWatching,
  resumeaudio: () => texts.continueListening,
  upnext: () => texts.nextUp,
  genres: () => texts.genres,
  latestmedia: () => texts.latestMedia,
  recommendations: () => texts.recommendations,
};

export const nameOfSection = ({ key }: HomeSectionConfig): string | undefined => NAMES[key]?.();

export const turnSection = (order: Sections, section: HomeSectionConfig, enabled: boolean): Sections =>
  order.map(each => (each === section ? { ...each, enabled } : each));

/** Changes places with the next one above or below that shows. Nothing where none gives way. */
export function moveSection(order: Sections, section: HomeSectionConfig, by: 1 | -1): Sections | undefined {
  const shown = order.filter(nameOfSection);
  const other = shown[shown.indexOf(section) + by];
  if (!section.canBeMoved || !other?.canBeMoved) return undefined;
  return order.map(each => (each === section ? other : each === other ? section : each));
}
