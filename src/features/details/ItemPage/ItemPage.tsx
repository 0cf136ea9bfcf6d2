import type { ReactNode } from 'react';
import { isMissing } from '../../../api/http/isMissing';
import { texts } from '../../../l10n';
import { ListState } from '../../../ui/cards';
import { BackButton } from '../../../ui/controls/BackButton';
import { Spinner } from '../../../ui/controls/Spinner';
import { PullToRefresh } from '../../../ui/PullToRefresh';
import { usePageBackdrop } from '../../../ui/usePageBackdrop';
import { usePageTitle } from '../../../ui/usePageTitle';
import { pictureOf } from '../../items';
import { ItemHead, type ItemHeadProps } from './ItemHead';
import styles from './ItemPage.module.css';
import type { ItemOfPage } from './useItem';

interface ItemPageProps extends Partial<ItemOfPage>, Omit<ItemHeadProps, 'item'> {
  /** Rows and lists below the head, which keep to the edges of the page by themselves. */
  children?: ReactNode;
  /** Beside these on a wide page, below them on others. */
  side?: ReactNode;
  /** It holds more than the lists of words that it stands beside, and gets what a very wide page has left. */
  isSideWide?: boolean;
  /** Below both, once they are there: it would be pushed down. */
  end?: ReactNode;
}

/** The frame that the pages of all items share. It takes what `useItem` gives. */
export function ItemPage({
  item,
  status = 'loaded',
  error,
  renew,
  notice,
  side,
  isSideWide,
  end,
  children,
  ...rest
}: ItemPageProps) {
  usePageTitle(item?.name);
  usePageBackdrop(item && (pictureOf(item, 'backdrop') ?? pictureOf(item))?.blurHash);
  const failure =
    status === 'failed' &&
    (isMissing(error) ? (
      <ListState look="nothingFound" title={texts.noLongerOnServer}>
        <BackButton />
      </ListState>
    ) : (
      <ListState look="failed" title={texts.couldNotFetchItemDetails} onRetry={renew} />
    ));
  const isLoading = status === 'loading';
  return (
    <article className={`${styles.item} ${isLoading ? styles.loading : ''}`} aria-busy={isLoading}>
      {renew && <PullToRefresh onRefresh={renew} />}
      {item ? (
        <>
          <ItemHead item={item} {...rest} notice={failure || notice} />
          {!failure && (
            <>
              <div className={`${styles.later} ${side ? styles.withSide : ''} ${isSideWide ? styles.wideSide : ''}`}>
                <div className={styles.main} data-column="">
                  {children}
                </div>
                {side && (
                  <aside className={styles.side} data-column="">
                    {side}
                  </aside>
                )}
              </div>
              {end && <div className={styles.later}>{end}</div>}
            </>
          )}
        </>
      ) : (
        <div className={failure ? styles.failure : styles.place}>{failure || <Spinner />}</div>
      )}
    </article>
  );
}
