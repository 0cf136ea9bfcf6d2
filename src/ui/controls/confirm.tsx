import type { QuestionProps } from './Question';
import { waitForAnswer } from './waitForAnswer';

/** Asks the user. True when confirmed; false when cancelled or left without an answer. */
export async function confirm(question: QuestionProps): Promise<boolean> {
  const { Question } = await import('./Question');
  const isConfirmed = await waitForAnswer<boolean>((answer, close) => (
    <Question {...question} onAnswer={answer} onClose={close} />
  ));
  return isConfirmed ?? false;
}
