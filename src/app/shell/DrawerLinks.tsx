import { useAtomValue } from 'jotai';
import { useHelp } from '../../features/notices/useHelp';
import { texts } from '../../l10n';
import { returnToTop } from '../../pages';
import { backendAtom } from '../../session/backendAtom';
import { librariesAtom, librariesStatusAtom } from '../../session/session';
import { Icon } from '../../ui/Icon';
import { PageLink } from '../../ui/PageLink';
import { usePageStack } from '../../ui/PageStack';
import styles from './DrawerLinks.module.css';
import { type DrawerForm, listDrawerSections } from './drawerSections';
import { isRouteActive } from './isRouteActive';

export interface DrawerProps {
  /** Where the user is now. */
  location: string;
}

interface DrawerLinksProps extends DrawerProps {
  form: DrawerForm;
  /** Shows icons alone. A pointer that rests on one is told its name. */
  isNarrow?: boolean;
  /** Called before the place opens. */
  onChoose?(isHere: boolean): void;
}

/** The places that every form of the drawer offers. */
export function DrawerLinks({ form, location, isNarrow = false, onChoose }: DrawerLinksProps) {
  const libraries = useAtomValue(librariesAtom);
  const isWaiting = useAtomValue(librariesStatusAtom) === 'loading' && libraries.length === 0;
  const hasBackend = useAtomValue(backendAtom) !== undefined;
  const openHelp = useHelp();
  const pages = usePageStack();
  const help = form === 'floating' ? texts.help : texts.askAnything;
  return (
    <nav
      className={`${styles.links} ${isNarrow ? styles.narrow : ''} ${isWaiting ? styles.waiting : ''}`}
      aria-label={texts.menu}
      data-scroller=""
    >
      {listDrawerSections(form, libraries, hasBackend).map(({ key, title, places }) => (
        <ul key={key} className={styles.section} aria-label={title}>
          {title && (
            <li className={styles.title} aria-hidden="true">
              {title}
            </li>
          )}
          {places.map(place => {
            const isHere = isRouteActive(location, place.location);
            return (
              <li key={place.key}>
                <PageLink
                  className={styles.entry}
                  data-key={place.key}
                  to={place.location}
                  replacesPages={!place.opensOnTop}
                  title={isNarrow ? place.text : undefined}
                  aria-current={isHere ? 'page' : undefined}
                  onClick={() => {
                    if (form !== 'floating' && pages.isAt(place.location)) returnToTop();
                    onChoose?.(isHere);
                  }}
                  data-first={isHere || undefined}
                >
                  <Icon name={place.icon} isFilled={isHere} />
                  <span className={styles.text}>{place.text}</span>
                </PageLink>
              </li>
            );
          })}
        </ul>
      ))}
      {openHelp && form !== 'docked' && (
        <button
          type="button"
          className={styles.entry}
          data-tour="help"
          title={isNarrow ? help : undefined}
          onClick={() => {
            onChoose?.(true);
            openHelp();
          }}
        >
          <Icon name="help" />
          <span className={styles.text}>{help}</span>
        </button>
      )}
    </nav>
  );
}
