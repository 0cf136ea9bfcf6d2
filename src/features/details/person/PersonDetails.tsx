import type { BaseItemDto } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import styles from './PersonDetails.module.css';

/** Who somebody is. Servers keep a life in the fields of a film: its first day, its last one and where it began. */
export function PersonDetails({ person }: { person: BaseItemDto }) {
  const { overview, premiereDate, endDate, productionLocations = [] } = person;
  const facts = [
    { label: texts.born, value: [writeDay(premiereDate), ...productionLocations].filter(Boolean).join(', ') },
    { label: texts.died, value: writeDay(endDate) },
  ].filter(({ value }) => value);
  return (
    <div className={styles.details}>
      {(overview || facts.length === 0) && (
        <p className={styles.overview} dir="auto">
          {overview || texts.noInformationAvailable}
        </p>
      )}
      {facts.length > 0 && (
        <dl className={styles.facts}>
          {facts.map(({ label, value }) => (
            <div key={label}>
              <dt className={styles.label}>{label}</dt>
              <dd dir="auto">{value}</dd>
            </div>
          ))}
        </dl>
      )}
    </div>
  );
}

/** A day has no time zone: it is the same one everywhere. */
const writeDay = (date?: string) =>
  date && new Date(date).toLocaleDateString(texts.localeName, { dateStyle: 'long', timeZone: 'UTC' });
