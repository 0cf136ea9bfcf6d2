import type { ReactNode } from 'react';
import { Logo } from '../../ui/common/Logo';
import { usePageTitle } from '../../ui/common/usePageTitle';
import styles from './ServerPage.module.css';

interface ServerPageProps {
  title: string;
  /** A line below the title. */
  about?: string;
  /** For more than one column of words. */
  isWide?: boolean;
  children: ReactNode;
}

/** The look of the pages on which a user finds a server and signs in. */
export function ServerPage({ title, about, isWide, children }: ServerPageProps) {
  usePageTitle(title);
  return (
    <div className={`${styles.page} ${isWide ? styles.wide : ''}`}>
      <Logo className={styles.logo} />
      <h1 className={styles.title}>{title}</h1>
      {about && <p className={styles.about}>{about}</p>}
      {children}
    </div>
  );
}
