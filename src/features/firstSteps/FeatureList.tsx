import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';
import { texts } from '../../l10n';
import { backendAtom } from '../../session/backendAtom';
import { Icon, type IconName } from '../../ui/Icon';
import styles from './FeatureList.module.css';

interface Feature {
  icon: IconName;
  title: string;
  text: string;
  isAbsent?: boolean;
}

/** What this device can do. */
export function FeatureList() {
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const hasBackend = useAtomValue(backendAtom) !== undefined;
  const features: Feature[] = [
    {
      icon: 'picture_in_picture_alt',
      title: texts.pictureInPicture,
      text: texts.watchInPictureInPicture,
      isAbsent: isTv,
    },
    { icon: 'cast', title: 'Google Cast', text: texts.castYourLibrary, isAbsent: isTv },
    { icon: 'menu_book', title: texts.ebooks, text: texts.readYourFavoriteBooks },
    {
      icon: 'notifications',
      title: texts.pushNotifications,
      text: texts.pushNotificationsExplained,
      isAbsent: !hasBackend, // which sends them
    },
    { icon: 'lyrics', title: texts.musicPlayerWithLyrics, text: texts.listenToYourFavoriteTracksWith },
  ];
  return (
    <ul className={styles.features}>
      {features.map(
        ({ icon, title, text, isAbsent }) =>
          !isAbsent && (
            <li key={icon} className={styles.feature}>
              <Icon name={icon} className={styles.icon} />
              <div>
                <h2 className={styles.title}>{title}</h2>
                <p className={styles.text}>{text}</p>
              </div>
            </li>
          ),
      )}
    </ul>
  );
}
