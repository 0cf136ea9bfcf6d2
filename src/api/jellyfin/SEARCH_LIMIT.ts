/**
 * For all questions with a "searchTerm". A server looks at three times as many titles by their names, and only then at
 * the other wishes: with less it hides some, and with another number for each part of a list the parts don't fit.
 */
export const SEARCH_LIMIT = 2000;
