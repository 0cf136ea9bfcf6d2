import type { Library } from './Library';

export const EMPTY_LIBRARY: Library = {
  views: [],
  items: [],
  artists: [],
  people: [],
  genres: [],
  studios: [],
  extras: {},
};
