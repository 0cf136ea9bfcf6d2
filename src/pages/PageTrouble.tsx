import { texts } from '../l10n';
import { ListState } from '../ui/cards';
import { Button } from '../ui/controls/Button';
import { usePageStack } from '../ui/PageStack';
import styles from './PageTrouble.module.css';

interface PageTroubleProps {
  /** Absent where no page stands at this place: there is nothing to try again. */
  onRetry?(): void;
}

/** Stands where a page should be. */
export function PageTrouble({ onRetry }: PageTroubleProps) {
  const pages = usePageStack();
  return (
    <div className={styles.trouble}>
      <ListState look="failed" title={onRetry ? undefined : texts.notFound} onRetry={onRetry} />
      {!onRetry && (
        <Button kind="tonal" onClick={() => pages.go('/')}>
          {texts.home}
        </Button>
      )}
    </div>
  );
}
