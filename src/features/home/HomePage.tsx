import { useAtom, useAtomValue } from 'jotai';
import { MissingParts } from '../../app/MissingParts';
import { currentServerAtom, librariesAtom } from '../../app/session';
import { libraryIcon } from '../../app/shell/libraryIcon';
import { texts } from '../../l10n';
import { ListState, Picture } from '../../ui/common/art';
import { usePageTitle } from '../../ui/common/usePageTitle';
import { reachabilityAtom } from '../servers/connect';
import { mediaServerAtom } from '../servers/session';
import styles from './HomePage.module.css';

/** Greets the user with the libraries that they have. */
export function HomePage() {
  const server = useAtomValue(mediaServerAtom);
  const { name = '' } = useAtomValue(currentServerAtom) ?? {};
  const libraries = useAtomValue(librariesAtom);
  const [reachability, askNow] = useAtom(reachabilityAtom);
  usePageTitle(texts.home);
  return (
    <div className={styles.page}>
      <h1 className={styles.title}>{texts.welcomeTo(name)}</h1>
      <MissingParts />
      {reachability === 'starting' && <ListState look="failed" title={texts.serverIsStarting(name)} onRetry={askNow} />}
      {reachability === 'unreachable' && (
        <ListState look="failed" text={texts.couldNotConnectToServer(server?.address ?? name)} onRetry={askNow} />
      )}
      {libraries.length > 0 && (
        <section aria-label={texts.libraries}>
          <h2 className={styles.heading}>{texts.libraries}</h2>
          <ul className={styles.libraries}>
            {libraries.map(({ id, name, collectionType }) => (
              <li key={id}>
                <div className={styles.picture}>
                  <Picture
                    picture={server && { url: `${server.address}/Items/${id}/Images/Primary` }}
                    icon={libraryIcon(collectionType)}
                    aspectRatio={16 / 9}
                  />
                </div>
                {name}
              </li>
            ))}
          </ul>
        </section>
      )}
    </div>
  );
}
