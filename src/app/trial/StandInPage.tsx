import { texts } from '../../l10n';
import { Button } from '../../ui/common/controls/Button';
import { PageLink } from '../../ui/common/PageLink';
import { usePageBackdrop } from '../../ui/common/usePageBackdrop';
import { usePageTitle } from '../../ui/common/usePageTitle';
import styles from './StandInPage.module.css';

/** Stands where a real page will be, so that the frame around it can be seen and tested. */
export function StandInPage({ title, links }: { title: string; links: string[] }) {
  usePageTitle(title);
  usePageBackdrop(title === texts.home ? 'TEE{qV-o-o0iM}D+00RkWB}kxt^%' : undefined);
  return (
    <div className={styles.page}>
      <h1 className={styles.title}>{title}</h1>
      <p>This page stands in for the real one, to try the frame around it.</p>
      <div className={styles.links}>
        {links.map(link => (
          <PageLink key={link} data-key={link} to={link} className={styles.link}>
            {link}
          </PageLink>
        ))}
      </div>
      <Button kind="tonal">{texts.play}</Button>
    </div>
  );
}
