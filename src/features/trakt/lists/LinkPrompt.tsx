import { texts } from '../../../l10n';
import { LinkButtons } from '../link/LinkButtons';
import styles from './LinkPrompt.module.css';

/** In place of recommendations, which Trakt can only make for people whom it knows. */
export const LinkPrompt = ({ destination }: { destination: string }) => (
  <div className={styles.prompt}>
    <p className={styles.text}>{texts.linkTraktForRecommendations}</p>
    <LinkButtons destination={destination} successor="recommended" />
  </div>
);
