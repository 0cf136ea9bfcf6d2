import type { ReactNode } from 'react';
import { Logo } from '../../ui/Logo';
import { usePageTitle } from '../../ui/usePageTitle';
import styles from './ServerPage.module.css';

interface ServerPageProps {
  title: string;
  /** A line below the title. */
  about?: string;
  /** About how high its content is, in logical pixels, so that it stands in the middle. */
  height: number;
  /** For more than one column of words. */
  isWide?: boolean;
  children: ReactNode;
}

/** The look of the pages on which a user finds a server and signs in. */
export function ServerPage({ title, about, height, isWide, children }: ServerPageProps) {
  usePageTitle(title);
  return (
    <div className={`${styles.page} ${isWide ? styles.wide : ''}`} style={{ '--height': height } as object}>
      <Logo className={styles.logo} />
      <h1 className={styles.title}>{title}</h1>
      {about && <p className={styles.about}>{about}</p>}
      {children}
    </div>
  );
}
