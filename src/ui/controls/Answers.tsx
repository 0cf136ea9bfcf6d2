import type { ComponentProps } from 'react';
import { texts } from '../../l10n';
import { Button } from './Button';

interface AnswersProps extends Omit<ComponentProps<typeof Button>, 'kind'> {
  /** Absent where there is nothing to decide. */
  onCancel?(): void;
  cancelText?: string;
}

/** What stands below a dialog: the quiet way out, and the button that does what it was opened for. */
export const Answers = ({ onCancel, cancelText = texts.cancel, ...action }: AnswersProps) => (
  <>
    {onCancel && (
      <Button kind="text" data-first={action.isDanger || undefined} onClick={onCancel}>
        {cancelText}
      </Button>
    )}
    <Button kind="filled" data-answer={action.isDanger ? undefined : ''} {...action} />
  </>
);
