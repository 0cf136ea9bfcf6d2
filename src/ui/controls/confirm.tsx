import { openOverlay } from './openOverlay';
import { Question, type QuestionProps } from './Question';

/** Asks the user. True when confirmed; false when cancelled or left without an answer. */
export function confirm(question: QuestionProps): Promise<boolean> {
  return new Promise(resolve => {
    const end = () => {
      remove();
      resolve(false); // no answer so far
    };
    const remove = openOverlay(<Question {...question} onAnswer={resolve} onClose={end} />);
  });
}
