import { MAKER } from '../../core/MAKER';
import { openOverlay } from '../../ui/controls/openOverlay';
import { FeedbackDialog } from './FeedbackDialog';

/** False where this app's maker takes none. */
export function openFeedback(): boolean {
  const { feedbackAddress } = MAKER;
  if (!feedbackAddress) return false;
  openOverlay(close => <FeedbackDialog address={feedbackAddress} onClose={close} />);
  return true;
}
