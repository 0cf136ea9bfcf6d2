import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';
import { MAKER } from '../../core/MAKER';
import { openWebPage } from '../../core/openWebPage';

/**
 * Leads to where users ask and tell of troubles: a form in the app where its maker takes that, else the maker's page.
 * Absent where there is neither, and on a television, which nobody writes on.
 */
export function useHelp(): (() => void) | undefined {
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const { feedbackAddress, helpPage } = MAKER;
  if (isTv) return undefined;
  if (feedbackAddress) return () => void import('./openFeedback').then(it => it.openFeedback());
  return helpPage ? () => void openWebPage(helpPage) : undefined;
}
