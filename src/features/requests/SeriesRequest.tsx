import { useState } from 'react';
import { ask } from '../../api/ask';
import { requestOperations } from '../../api/seerr/requestOperations';
import { texts } from '../../l10n';
import { Button } from '../../ui/controls/Button';
import type { RequestProps } from './FilmRequest';
import { RequestSheet, Story } from './RequestSheet';
import styles from './RequestSheet.module.css';
import { judgeSeries } from './rights/judgeTitle';
import { quotaOf } from './rights/quotaOf';
import { seasonEntries } from './rights/seasonEntries';
import { SeasonRows } from './SeasonRows';
import { SendButton } from './SendButton';
import { useTitle } from './useTitle';

const STORY = 0;
const SEASONS = 1;
const QUESTION = 2;

export function SeriesRequest({ intent, onRequested, onClose }: RequestProps) {
  const { tmdbId, skipDetails, item } = intent;
  const { details, user, quotas, hasFailed, reload } = useTitle(client =>
    ask(client, requestOperations.getSeries, { tvId: tmdbId }),
  );
  const firstPage = skipDetails ? SEASONS : STORY;
  const [wantedPage, setPage] = useState(firstPage);
  const [ticked, setTicked] = useState<ReadonlySet<number>>(new Set(intent.seasons));

  const quota = quotaOf(quotas, 'tv');
  const { mayRequest, explanation } = (details && judgeSeries(details, user!, quota)) ?? {};
  const entries = seasonEntries(details);
  const open = entries.filter(({ canBeRequested }) => mayRequest && canBeRequested);
  const numbers = open.map(({ seasonNumber }) => seasonNumber);
  const chosen = numbers.filter(number => ticked.has(number)).slice(0, quota?.left);
  const left = quota && quota.left - chosen.length;
  const page = chosen.length === 0 ? Math.min(wantedPage, SEASONS) : wantedPage; // somebody may have been faster

  const tick = (seasonNumber: number, isTicked: boolean) => {
    const changed = new Set(ticked);
    if (isTicked) changed.add(seasonNumber);
    else changed.delete(seasonNumber);
    setTicked(changed);
  };
  const showFooter = (close: () => void) => {
    if (page < QUESTION) {
      return (
        <Button
          kind="filled"
          disabled={page === SEASONS && chosen.length === 0}
          data-first={chosen.length > 0 || undefined}
          onClick={() => setPage(page + 1)}
        >
          {page === STORY ? texts.next : texts.request}
        </Button>
      );
    }
    return (
      <SendButton
        request={{ mediaType: 'tv', mediaId: tmdbId, seasons: chosen }}
        name={details?.name}
        success={made => texts.seasonsWereRequested(made?.seasons?.length ?? chosen.length)}
        failure={texts.couldNotRequestSeasons}
        onFailed={reload}
        onSent={() => {
          onRequested();
          close();
        }}
      >
        {texts.submit}
      </SendButton>
    );
  };
  return (
    <RequestSheet
      {...{ item, details, hasFailed, page, onClose }}
      title={details?.name}
      subtitle={left !== undefined && texts.seasonsLeftToRequest(left, quota!.limit)}
      onRetry={reload}
      onBack={page > firstPage ? () => setPage(page - 1) : undefined}
      footer={details && (page === STORY || open.length > 0) ? showFooter : undefined}
    >
      {page === STORY && <Story {...details} />}
      {page === SEASONS && (
        <>
          <p>{explanation}</p>
          <SeasonRows entries={entries} chosen={chosen} canChoose={mayRequest} canAdd={left !== 0} onTick={tick} />
        </>
      )}
      {page === QUESTION && (
        <>
          <p>{texts.proceedWithRequestConfirmation}</p>
          <p className={styles.more}>{chosen.map(texts.seasonNumber).join(', ')}</p>
        </>
      )}
    </RequestSheet>
  );
}
