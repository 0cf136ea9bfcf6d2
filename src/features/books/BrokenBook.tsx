import { useLayoutEffect, useRef } from 'react';
import { texts } from '../../l10n';
import type { BookTrouble } from '../../platform/Books';
import { ListState } from '../../ui/cards';
import { Button } from '../../ui/controls/Button';

interface BrokenBookProps {
  trouble: BookTrouble;
  onRetry(): void;
  onLeave(): void;
}

/** In place of a book that can't be opened: why that is, and the way back. */
export function BrokenBook({ trouble, onRetry, onLeave }: BrokenBookProps) {
  const message = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => message.current!.querySelector('button')!.focus(), []);
  const canRetry = trouble !== 'unsupported' && trouble !== 'encrypted'; // it would be the same book
  return (
    <div ref={message}>
      <ListState
        look="failed"
        icon="menu_book"
        title={nameTrouble(trouble)}
        text={explain(trouble)}
        onRetry={canRetry ? onRetry : undefined}
      >
        <Button kind={canRetry ? 'text' : 'tonal'} onClick={onLeave}>
          {texts.back}
        </Button>
      </ListState>
    </div>
  );
}

function nameTrouble(trouble: BookTrouble): string {
  if (trouble === 'unsupported') return texts.unsupportedFormat;
  return trouble === 'empty' ? texts.nothingToSeeHere : texts.couldNotOpenBook;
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
