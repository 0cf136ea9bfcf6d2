import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';
import { texts } from '../../l10n';
import { usePageStack } from '../PageStack';
import { Button } from './Button';

/** For a page that has nothing but a sentence: on a television the focus would have no place in it, and open the menu. */
export function BackButton() {
  const isTv = useAtomValue(clientInfoAtom)?.isTv ?? false;
  const pages = usePageStack();
  if (!isTv) return null;
  return (
    <span data-first="">
      <Button kind="tonal" onClick={() => pages.back() || pages.go('/')}>
        {texts.back}
      </Button>
    </span>
  );
}
