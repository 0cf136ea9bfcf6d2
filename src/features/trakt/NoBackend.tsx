import { texts } from '../../l10n';
import { ListState } from '../../ui/cards';
import { BackButton } from '../../ui/controls/BackButton';

/** In place of what only the backend knows. */
export const NoBackend = () => (
  <ListState look="empty" icon="link_off" title={texts.traktNeedsBackend} text={texts.setBackendAddress}>
    <BackButton />
  </ListState>
);
