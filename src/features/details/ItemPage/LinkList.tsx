import { PageLink } from '../../../ui/PageLink';
import styles from './LinkList.module.css';

interface LinkToPage {
  text: string;
  to: string;
}

/** Names that lead to their pages, as a value in the ledger of an item. */
export const LinkList = ({ links }: { links: readonly LinkToPage[] }) => (
  <ul className={styles.links}>
    {links.map(({ text, to }, index) => (
      <li key={`${to} ${index}`} className={styles.entry}>
        <PageLink to={to} className={styles.link}>
          {text}
        </PageLink>
      </li>
    ))}
  </ul>
);
