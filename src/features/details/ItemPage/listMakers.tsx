import type { BaseItemPerson } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { buildItemRoute } from '../../../pages';
import { LinkList } from './LinkList';

/** Who has directed and written a title, for the ledger of a phone's page. */
export const listMakers = (directors: readonly BaseItemPerson[], writers: readonly BaseItemPerson[]) => [
  ...linksTo(texts.directing, directors),
  ...linksTo(texts.writing, writers),
];

function linksTo(label: string, people: readonly BaseItemPerson[]) {
  if (people.length === 0) return [];
  const links = people.map(person => ({ text: person.name ?? '', to: buildItemRoute(person, 'person') }));
  return [{ label, value: <LinkList links={links} /> }];
}
