import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { backendAtom } from '../../../session/backendAtom';
import { traktAtom } from '../../../session/trakt/traktAtom';
import { PageHeading } from '../../../ui/cards';
import { usePageBackdrop } from '../../../ui/usePageBackdrop';
import { usePageTitle } from '../../../ui/usePageTitle';
import { NoBackend } from '../NoBackend';
import { LinkPrompt } from './LinkPrompt';
import { ReleaseCalendar } from './ReleaseCalendar';

/** When the next episodes of the user's series come out. */
export function CalendarPage() {
  usePageTitle(texts.calendar);
  usePageBackdrop(undefined);
  const backend = useAtomValue(backendAtom);
  const trakt = useAtomValue(traktAtom);
  if (backend) return trakt ? <ReleaseCalendar client={trakt.client} /> : <LinkPrompt />;
  return (
    <>
      <PageHeading title={texts.calendar} />
      <NoBackend />
    </>
  );
}
