import { useLayoutEffect } from 'react';
import { focusArea } from '../ui/focus';
import { PageTrouble } from './PageTrouble';
import styles from './WindowTrouble.module.css';

/** Stands alone where even the frame around the pages is gone. */
export function WindowTrouble({ onRetry }: { onRetry(): void }) {
  useLayoutEffect(() => void focusArea('page'), []);
  return (
    <main className={styles.window} data-area="page">
      <PageTrouble onRetry={onRetry} />
    </main>
  );
}
