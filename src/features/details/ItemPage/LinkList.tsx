import { Fragment } from 'react';
import { PageLink } from '../../../ui/common/PageLink';
import styles from './LinkList.module.css';

export interface LinkToPage {
  text: string;
  to: string;
}

/** Names that lead to their pages, as a value in the ledger of an item. */
export const LinkList = ({ links }: { links: readonly LinkToPage[] }) =>
  links.map(({ text, to }, index) => (
    <Fragment key={`${to} ${index}`}>
      {index > 0 && (
        <span className={styles.bar} aria-hidden>
          |
        </span>
      )}
      <PageLink to={to} className={styles.link}>
        {text}
      </PageLink>
    </Fragment>
  ));
