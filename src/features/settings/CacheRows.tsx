import { useEffect, useState } from 'react';
import { appLogger } from '../../core/appLogger';
import { describeFailure } from '../../core/describeFailure';
import { host } from '../../core/host';
import { texts } from '../../l10n';
import { confirm } from '../../ui/controls/confirm';
import { runWithLoadingDialog } from '../../ui/controls/runWithLoadingDialog';
import { showMessage } from '../../ui/controls/showMessage';
import { formatBytes } from '../../ui/formatBytes';
import { SettingRow } from '../../ui/rows/SettingRow';

/** What the app keeps only to be fast, and how to be rid of it. */
export function CacheRows() {
  const [bytes, setBytes] = useState(0);
  const measure = () =>
    host.measureBooks().then(setBytes, error => appLogger.warning('The size of the books is not known', error));
  useEffect(() => void measure(), []);
  const clear = async () => {
    const isWanted = await confirm({
      title: texts.clearEbookCache,
      message: texts.clearEbookCacheConfirmation,
      confirmText: texts.clear,
      isDestructive: true,
    });
    if (!isWanted) return;
    try {
      await runWithLoadingDialog(() => host.forgetBooks());
      showMessage(texts.cacheCleared);
    } catch (error) {
      appLogger.error('The books were not removed', error);
      showMessage(describeFailure(error), { kind: 'error' });
    }
    await measure(); // also what could not be removed
  };
  return (
    <SettingRow
      icon="menu_book"
      label={texts.ebooks}
      value={formatBytes(bytes, { maximumFractionDigits: 1 })}
      onOpen={clear}
    />
  );
}
