import type { IconName } from '../../../ui/Icon';

/** The first word that a name contains decides: "chromecast" stands before "chrome". */
const ICONS: readonly [word: string, icon: IconName][] = [
  ['safari', 'language'],
  ['iphone', 'phone_iphone'],
  ['android', 'phone_android'],
  ['mac', 'laptop_mac'],
  ['ipad', 'tablet_mac'],
  ['phone', 'smartphone'],
  ['chromecast', 'cast'],
  ['chrome', 'language'],
  ['edge', 'language'],
  ['infinix', 'phone_android'],
  ['tv', 'tv'],
];

export function deviceIconFor(name: string): IconName | undefined {
  return ICONS.find(([word]) => name.toLowerCase().includes(word))?.[1];
}
