import { useAtom, useAtomValue } from 'jotai';
import { useState } from 'react';
import { clientInfoAtom } from '../../core/ClientInfo';
import { clientSettingsAtom } from '../../core/clientSettings';
import { host } from '../../core/host';
import { texts } from '../../l10n';
import { Button } from '../../ui/controls/Button';
import { usePageStack } from '../../ui/PageStack';
import { usePageBackdrop } from '../../ui/usePageBackdrop';
import { usePageTitle } from '../../ui/usePageTitle';
import { FeatureList } from './FeatureList';
import styles from './FirstStepsPage.module.css';
import { NewestTitles } from './NewestTitles';
import { NoticeStep } from './NoticeStep';
import { useBackKey } from './useBackKey';
import { WhatsNewTitle } from './WhatsNewTitle';

/** Tells newcomers what the app can do, and asks whether its notices are welcome where the desktop has any. */
export function FirstStepsPage() {
  usePageTitle(texts.whatsNew);
  usePageBackdrop(undefined);
  const pages = usePageStack();
  const isXrHeadset = useAtomValue(clientInfoAtom)?.isXrHeadset;
  const [{ knowsFeatures, systemNotices }, choose] = useAtom(clientSettingsAtom);
  const [isAtNotices, setIsAtNotices] = useState(false);

  const end = () => {
    void choose({ knowsFeatures: true });
    pages.go('/');
  };
  const goOn = async () => {
    const hasNotices = !isXrHeadset && (await host.hasNotices().catch(() => false));
    if (hasNotices) setIsAtNotices(true);
    else end();
  };
  const answer = (isWelcome: boolean) => () => {
    void choose({ systemNotices: isWelcome });
    end();
  };
  useBackKey(() => {
    if (isAtNotices) setIsAtNotices(false);
    else if (knowsFeatures) end();
  });

  return (
    <div className={`${styles.page} ${isAtNotices ? styles.asking : ''}`}>
      <NewestTitles isAsNotices={isAtNotices} />
      <div className={styles.words} aria-live="polite">
        {isAtNotices ? (
          <NoticeStep key="notices" />
        ) : (
          <div key="features" className={styles.step}>
            <WhatsNewTitle />
            <FeatureList />
          </div>
        )}
      </div>
      <div className={styles.answers}>
        <Button kind="filled" className={styles.main} data-first="" onClick={isAtNotices ? answer(true) : goOn}>
          {isAtNotices && !systemNotices ? texts.enableNotifications : texts.continue}
        </Button>
        {isAtNotices && !systemNotices && (
          <Button kind="text" onClick={answer(false)}>
            {texts.notNow}
          </Button>
        )}
      </div>
    </div>
  );
}
