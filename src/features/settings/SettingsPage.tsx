/*
 * Puts the settings page together: hooks set its title, backdrop and tour, and useSettingsParts
 * supplies the parts that SettingsList shows. The optional `part` number is passed on as the place
 * to start, which is how the devices page leads back here.
 */
import { texts } from '../../l10n';
import { PageHeading } from '../../ui/cards';
import { SettingsList } from '../../ui/rows/SettingsList';
import { useTour } from '../../ui/tour/useTour';
import { usePageBackdrop } from '../../ui/usePageBackdrop';
import { usePageTitle } from '../../ui/usePageTitle';
import { listTourStops } from './listTourStops';
import { useSettingsParts } from './useSettingsParts';

/** All that can be chosen. What is chosen holds at once. */
export function SettingsPage({ part }: { part?: number }) {
  usePageTitle(texts.settings);
  usePageBackdrop(undefined);
  useTour('keySettingsPageOnboarded', true, listTourStops);
  return (
    <>
      <PageHeading title={texts.settings} />
      <SettingsList label={texts.settings} parts={useSettingsParts()} start={part} />
    </>
  );
}
