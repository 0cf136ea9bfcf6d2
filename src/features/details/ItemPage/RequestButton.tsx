import { useEffect, useRef } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { texts } from '../../../l10n';
import { Button } from '../../../ui/controls/Button';
import { showMessage } from '../../../ui/controls/showMessage';
import { requestTitle } from './requestTitle';
import { tmdbIdOf } from './tmdbIdOf';

interface RequestButtonProps {
  item: BaseItemDto;
  onRequested(): unknown;
}

/** Only for items of which the request service can know. */
export function RequestButton({ item, onRequested }: RequestButtonProps) {
  const latest = useRef(onRequested); // the page may know more by then: the user may have linked the service meanwhile
  useEffect(() => {
    latest.current = onRequested;
  });
  if (tmdbIdOf(item) === undefined) return null;
  const request = async () => {
    try {
      if (await requestTitle(item)) await latest.current();
    } catch (error) {
      appLogger.error(`${item.id} could not be asked for`, error);
      showMessage(describeFailure(error), { kind: 'error' });
    }
  };
  return (
    <Button kind="tonal" icon="add" onClick={request}>
      {texts.addToLibrary}
    </Button>
  );
}
