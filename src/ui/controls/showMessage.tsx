import { announce } from './announce';
import { MessageBar, type MessageKind } from './MessageBar';
import { openOverlay } from './openOverlay';

let endLast: (() => void) | undefined;

/** Tells in a line at the lower edge how something went. The newest message takes the place of the one before. */
export function showMessage(text: string, { kind = 'info' }: { kind?: MessageKind } = {}): void {
  endLast?.();
  const end = () => {
    remove();
    announce('');
    endLast = undefined;
  };
  const remove = openOverlay(<MessageBar text={text} kind={kind} onEnd={end} />);
  endLast = end;
  announce(text);
}
