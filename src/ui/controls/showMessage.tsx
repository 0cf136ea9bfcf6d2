import { announce } from './announce';
import { MessageBar, type MessageKind } from './MessageBar';
import { openOverlay } from './openOverlay';

interface MessageOptions {
  kind?: MessageKind;
  /** A line of its own, above the text. */
  title?: string;
  shownForMs?: number;
}

let endLast: (() => void) | undefined;

/** Tells in a line at the lower edge how something went. The newest message takes the place of the one before. */
export function showMessage(text: string, { kind = 'info', title, shownForMs }: MessageOptions = {}): void {
  endLast?.();
  const end = () => {
    remove();
    announce('');
    endLast = undefined;
  };
  const remove = openOverlay(() => <MessageBar {...{ text, kind, title, shownForMs }} onEnd={end} />);
  endLast = end;
  announce(title ? `${title}\n${text}` : text);
}
