import { texts } from '../../l10n';
import { Button } from '../../ui/common/controls/Button';
import { Icon } from '../../ui/common/Icon';
import { usePageStack } from '../../ui/common/PageStack';
import styles from './PageTrouble.module.css';

interface PageTroubleProps {
  /** Without it there is nothing to try again: no page stands at this place. */
  onRetry?(): void;
}

/** Stands where a page should be. */
export function PageTrouble({ onRetry }: PageTroubleProps) {
  const pages = usePageStack();
  return (
    <div className={styles.trouble} role="alert">
      <Icon name="error" className={styles.icon} />
      <h1 className={styles.title}>{onRetry ? texts.somethingWentWrong : texts.notFound}</h1>
      {onRetry ? (
        <Button kind="tonal" onClick={onRetry}>
          {texts.retry}
        </Button>
      ) : (
        <Button kind="tonal" onClick={() => pages.go('/')}>
          {texts.home}
        </Button>
      )}
    </div>
  );
}
