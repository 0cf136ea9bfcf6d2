import { texts } from '../../l10n';
import type { BookTrouble } from '../../platform/Books';
import { BookMessage } from './BookMessage';

interface BrokenBookProps {
  trouble: BookTrouble;
  onRetry(): void;
  onLeave(): void;
}

/** A book that can't be opened, and why. */
export function BrokenBook({ trouble, onRetry, onLeave }: BrokenBookProps) {
  if (trouble === 'unsupported') return <BookMessage title={texts.unsupportedFormat} onLeave={onLeave} />;
  const retry = trouble === 'encrypted' ? undefined : onRetry; // it would be no less protected
  const words = trouble === 'empty' ? texts.nothingToSeeHere : texts.couldNotOpenBook;
  return <BookMessage title={words} text={explain(trouble)} onRetry={retry} onLeave={onLeave} />;
}

function explain(trouble: BookTrouble): string | undefined {
  switch (trouble) {
    case 'empty':
      return texts.formatMayBeUnsupported;
    case 'broken':
      return texts.bookIsDamaged;
    case 'encrypted':
      return texts.bookIsProtected;
    case 'unreachable':
      return texts.serverNotReachable;
    case 'forbidden':
      return texts.notAllowed;
    case 'missing':
      return texts.noLongerOnServer;
    case 'full':
      return texts.downloadTroubles.full;
    default:
      return undefined;
  }
}
