import { useAtomValue } from 'jotai';
import { clientInfoAtom } from './ClientInfo';
import { MAKER } from './MAKER';
import { openWebPage } from './openWebPage';

/** Leads to where users get help. Absent where the maker has no such page, and on a television, which has no browser. */
export function useHelp(): (() => void) | undefined {
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const { helpPage } = MAKER;
  return helpPage && !isTv ? () => void openWebPage(helpPage) : undefined;
}
