import { useState } from 'react';
import { ask } from '../../api/ask';
import { requestOperations } from '../../api/seerr/requestOperations';
import { texts } from '../../l10n';
import { Button } from '../../ui/controls/Button';
import type { RequestIntent } from './RequestIntent';
import { RequestSheet, Story } from './RequestSheet';
import { judgeFilm } from './rights/judgeTitle';
import { quotaOf } from './rights/quotaOf';
import { SendButton } from './SendButton';
import { useTitle } from './useTitle';

export interface RequestProps {
  intent: RequestIntent;
  /** The service has the request. */
  onRequested(): void;
  onClose(): void;
}

const STORY = 0;
const QUESTION = 1;

export function FilmRequest({ intent: { tmdbId, skipDetails, item }, onRequested, onClose }: RequestProps) {
  const { details, user, quotas, hasFailed, reload } = useTitle(client =>
    ask(client, requestOperations.getMovie, { movieId: tmdbId }),
  );
  const firstPage = skipDetails ? QUESTION : STORY;
  const [page, setPage] = useState(firstPage);
  const quota = quotaOf(quotas, 'movie');
  const { mayRequest, explanation } = (details && judgeFilm(details, user!, quota)) ?? {};

  const showFooter = (close: () => void) => {
    if (page === STORY) {
      return (
        <Button kind="filled" onClick={() => setPage(QUESTION)}>
          {texts.next}
        </Button>
      );
    }
    return (
      <SendButton
        request={{ mediaType: 'movie', mediaId: tmdbId }}
        name={details?.title}
        success={() => texts.movieWasRequested}
        failure={texts.couldNotRequestMovie}
        onFailed={reload}
        onSent={() => {
          onRequested();
          close();
        }}
      >
        {texts.request}
      </SendButton>
    );
  };
  return (
    <RequestSheet
      {...{ item, details, hasFailed, page, onClose }}
      title={details?.title}
      subtitle={quota && texts.moviesLeftToRequest(quota.left, quota.limit)}
      onRetry={reload}
      onBack={page > firstPage ? () => setPage(page - 1) : undefined}
      footer={details && (page === STORY || mayRequest) ? showFooter : undefined}
    >
      {page === STORY ? <Story {...details} /> : <p>{explanation}</p>}
    </RequestSheet>
  );
}
