import { useAtomValue, useSetAtom } from 'jotai';
import { type ReactNode, useLayoutEffect } from 'react';
import { texts } from '../../l10n';
import { Button } from '../controls/Button';
import { Icon, type IconName } from '../Icon';
import { failedListsAtom, isKeptOutAtom, isServerAwayAtom } from './isServerAwayAtom';
import styles from './ListState.module.css';

interface ListStateProps {
  look: 'empty' | 'nothingFound' | 'failed';
  /** What happened, in a few words. */
  title?: string;
  /** What the user can do about it. */
  text?: string;
  /** The kind's, for a list that is empty. */
  icon?: IconName;
  onRetry?(): unknown;
  /** More buttons. */
  children?: ReactNode;
}

/** In place of a list that has nothing to show, and of anything else that can't be had. */
export function ListState({ look, title, text, icon, onRetry, children }: ListStateProps) {
  const isServerAway = useAtomValue(isServerAwayAtom);
  const isKeptOut = useAtomValue(isKeptOutAtom) && !isServerAway;
  const countFailures = useSetAtom(failedListsAtom);
  const hasFailed = look === 'failed';
  const tellsWhy = hasFailed && !(isKeptOut && title);
  useLayoutEffect(() => {
    if (!tellsWhy) return;
    countFailures(count => count + 1);
    return () => countFailures(count => count - 1);
  }, [tellsWhy, countFailures]);
  const [failure, reason] = describeFailure(isServerAway, isKeptOut);
  const shownIcon = icon ?? ({ empty: 'image', nothingFound: 'search', failed: failure } as const)[look];
  return (
    <div className={styles.blank} role={hasFailed ? 'alert' : 'status'}>
      <Icon name={shownIcon} className={styles.icon} />
      <h3 className={styles.title}>{title ?? (hasFailed && reason)}</h3>
      {text && <p className={styles.text}>{text}</p>}
      <div className={styles.buttons}>
        {onRetry && (
          <Button kind="tonal" onClick={onRetry}>
            {texts.retry}
          </Button>
        )}
        {children}
      </div>
    </div>
  );
}

function describeFailure(isServerAway: boolean, isKeptOut: boolean): [IconName, string] {
  if (isServerAway) return ['cloud_off', texts.serverNotReachable];
  return isKeptOut ? ['lock', texts.signInRefused] : ['error', texts.somethingWentWrong];
}
