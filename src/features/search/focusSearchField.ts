export const SEARCH_FIELD = 'searchField';

/** Whoever chooses the search on its own page wants to look for something else. False on other pages. */
export function focusSearchField(): boolean {
  const field = document.querySelector<HTMLElement>(`[data-key=${SEARCH_FIELD}]`);
  field?.focus();
  return field !== null;
}
