import { readdirSync } from 'node:fs';

const FOLDER = new URL('../page/assets/', import.meta.url);

/** The app's picture, which the build gives a new name when it changes. */
export function findIcon(): string | undefined {
  const name = readdirSync(FOLDER).find(each => /^icon-.*\.svg$/.test(each));
  return name && new URL(name, FOLDER).href;
}
