import { useAtomValue } from 'jotai';
import { type FormEvent, useEffect, useId } from 'react';
import { appLogger } from '../../core/appLogger';
import { texts } from '../../l10n';
import { Button } from '../../ui/controls/Button';
import { SelectSeveral } from '../../ui/controls/SelectSeveral';
import { TextField } from '../../ui/controls/TextField';
import { enterAt } from '../../ui/focus';
import { Icon } from '../../ui/Icon';
import styles from './FilterMenu.module.css';
import { featureOptions, type LibraryFilter, qualityOptions, statusOptions } from './LibraryFilter';
import type { OpenLibrary } from './openLibrary';

interface FilterMenuProps extends FilterFormProps {
  isOpen: boolean;
  onToggle(): void;
  /** Whether only a part of the library is shown. */
  isApplied: boolean;
}

interface FilterFormProps {
  library: OpenLibrary;
  /** As it is filled in, which changes nothing until it is applied. */
  filter: LibraryFilter;
  onChange(filter: LibraryFilter): void;
  onApply(): void;
  onReset(): void;
  hasFeatures: boolean;
  hasGenres: boolean;
}

/** Finds titles in a library. It opens between the heading and the list. */
export function FilterMenu({ isOpen, onToggle, isApplied, ...form }: FilterMenuProps) {
  const id = useId();
  return (
    <search className={styles.menu} data-tour="searchMenu">
      <button type="button" className={styles.opener} aria-expanded={isOpen} aria-controls={id} onClick={onToggle}>
        <Icon name="expand_more" className={isOpen ? styles.opened : ''} />
        {isOpen ? texts.hideSearchMenu : texts.showSearchMenu}
        {isApplied && <i className={styles.dot} />}
      </button>
      <div id={id}>{isOpen && <FilterForm {...form} />}</div>
    </search>
  );
}

function FilterForm(props: FilterFormProps) {
  const { library, filter, onChange, onApply, onReset, hasFeatures, hasGenres } = props;
  const genres = useAtomValue(library.genresAtom);
  useEffect(() => {
    // Without them the other filters still work, and the next opening asks again.
    if (hasGenres) library.loadGenres().catch(error => appLogger.warning('No genres to filter by', error));
  }, [library, hasGenres]);

  const change = (values: Partial<LibraryFilter>) => onChange({ ...filter, ...values });
  const apply = (event: FormEvent) => {
    event.preventDefault();
    onApply();
  };
  return (
    <form className={styles.form} onSubmit={apply}>
      <TextField
        label={texts.titleLabel}
        placeholder={texts.filterByTitle}
        enterKeyHint="next"
        autoComplete="off"
        value={filter.name}
        onChange={event => change({ name: event.target.value })}
      />
      <div data-tour="status">
        <SelectSeveral
          label={texts.status}
          placeholder={texts.filterByStatus}
          explanation={texts.filterByFavoritesEtc}
          options={statusOptions()}
          values={filter.status}
          onChange={status => change({ status })}
        />
      </div>
      {hasFeatures && (
        <>
          <SelectSeveral
            label={texts.features}
            placeholder={texts.filterByFeatures}
            options={featureOptions()}
            values={filter.features}
            onChange={features => change({ features })}
          />
          <SelectSeveral
            label={texts.releaseType}
            placeholder={texts.filterByReleaseType}
            options={qualityOptions()}
            values={filter.qualities}
            onChange={qualities => change({ qualities })}
          />
        </>
      )}
      {hasGenres && (
        <SelectSeveral
          label={texts.genres}
          placeholder={texts.filterByGenres}
          options={genres.map(({ id = '', name = '' }) => ({ value: id, text: name }))}
          values={filter.genres}
          disabled={genres.length === 0}
          onChange={genres => change({ genres })}
        />
      )}
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only leads the focus on */}
      <div className={styles.actions} onFocus={enterAt('[type=submit]')}>
        <Button type="submit" kind="filled">
          {texts.apply}
        </Button>
        <Button kind="text" onClick={onReset}>
          {texts.reset}
        </Button>
      </div>
    </form>
  );
}
