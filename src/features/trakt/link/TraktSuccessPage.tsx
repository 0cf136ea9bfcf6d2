import { useEffect, useState } from 'react';
import { texts } from '../../../l10n';
import { locationOf } from '../../../pages';
import { renewTrakt } from '../../../session/trakt/linkTrakt';
import { Button } from '../../../ui/controls/Button';
import { Spinner } from '../../../ui/controls/Spinner';
import { usePageStack } from '../../../ui/PageStack';
import { ServerPage } from '../../servers';
import styles from './TraktConnectPage.module.css';

/** The backend may still be speaking with Trakt. */
const ASK_AGAIN_AFTER_MS = 5000;

/** Where a browser leads after the user has said yes. */
export function TraktSuccessPage() {
  const pages = usePageStack();
  const [isLinked, setIsLinked] = useState<boolean>();
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const look = async () => {
      if (await renewTrakt()) return setIsLinked(true);
      timer = setTimeout(async () => setIsLinked(await renewTrakt()), ASK_AGAIN_AFTER_MS);
    };
    void look();
    return () => clearTimeout(timer);
  }, []);
  return (
    <ServerPage title={texts.trakt} height={260}>
      {isLinked === undefined ? (
        <div className={styles.busy} role="status">
          <Spinner />
          {texts.busy}
        </div>
      ) : (
        <>
          <p role="status">{isLinked ? texts.traktLinked : texts.couldNotCompleteRequestTryAgain}</p>
          <Button
            kind="filled"
            className={styles.back}
            onClick={() => (isLinked ? pages.go('/') : pages.push(locationOf('settings')))}
          >
            {isLinked ? texts.home : texts.settings}
          </Button>
        </>
      )}
    </ServerPage>
  );
}
