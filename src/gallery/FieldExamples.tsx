import { useState } from 'react';
import { Checkbox } from '../ui/controls/Checkbox';
import { Pill } from '../ui/controls/Pill';
import { PillBar } from '../ui/controls/PillBar';
import { Select } from '../ui/controls/Select';
import { SelectSeveral } from '../ui/controls/SelectSeveral';
import { TextField } from '../ui/controls/TextField';
import { EachState, Example } from './Example';
import { Section } from './Section';

const KINDS = ['Movies', 'Shows', 'Albums', 'Songs', 'Books', 'People'].map(text => ({ key: text, text }));
const FILTERS = ['Played', 'Unplayed', 'Favorite', 'Liked'].map(text => ({ value: text, text }));
const TRACKS = ['English, TrueHD 7.1', 'German, AC3 5.1', 'Japanese, AAC stereo'].map((text, value) => ({
  value,
  text,
}));

export function FieldExamples() {
  const [filters, setFilters] = useState(['Unplayed', 'Favorite']);
  const [track, setTrack] = useState(0);
  const [page, setPage] = useState('Movies');
  return (
    <>
      <Section name="Pills">
        <EachState>
          {isDisabled => (
            <Pill isSelected={false} disabled={isDisabled}>
              Shows
            </Pill>
          )}
        </EachState>
        <Example caption="selected, focus" state="focus">
          <Pill isSelected>Movies</Pill>
        </Example>
        <Example caption="one of many, in a line that scrolls" width="wide">
          <PillBar label="Kinds" choices={KINDS} chosen={page} onChoose={setPage} />
        </Example>
      </Section>
      <Section name="Fields">
        <Example caption="empty" width="narrow">
          <TextField label="Username" autoComplete="username" />
        </Example>
        <Example caption="focus" state="focus" width="narrow">
          <TextField label="Username" defaultValue="mira" />
        </Example>
        <Example caption="password" width="narrow">
          <TextField label="Password" type="password" autoComplete="current-password" defaultValue="lantern" />
        </Example>
        <Example caption="wrong" width="narrow">
          <TextField
            label="Jellyfin Server address"
            defaultValue="attic"
            error="Please enter a valid jellyfin server url"
          />
        </Example>
        <Example caption="long" width="narrow">
          <TextField label="Note" isLong placeholder="What is there to remember?" />
        </Example>
        <Example caption="disabled" width="narrow">
          <TextField label="Username" defaultValue="mira" disabled />
        </Example>
      </Section>
      <Section name="Choices">
        <Example caption="one" width="narrow">
          <Select label="Audio" options={TRACKS} value={track} onChange={setTrack} />
        </Example>
        <Example caption="several" width="narrow">
          <SelectSeveral label="Filters" options={FILTERS} values={filters} onChange={setFilters} />
        </Example>
        <Example caption="nothing chosen" state="focus" width="narrow">
          <SelectSeveral label="Filters" placeholder="All" options={FILTERS} values={[]} onChange={setFilters} />
        </Example>
        <Example caption="disabled" width="narrow">
          <Select label="Audio" options={TRACKS} value={track} onChange={setTrack} disabled />
        </Example>
        <Example caption="check">
          <Checkbox label="Remember Me" defaultChecked />
        </Example>
        <Example caption="check, focus" state="focus">
          <Checkbox label="Remember Me" />
        </Example>
        <Example caption="check, disabled">
          <Checkbox label="Remember Me" disabled />
        </Example>
        <Example caption="one of two">
          <Checkbox type="radio" name="theme" label="Light theme mode" defaultChecked />
        </Example>
        <Example caption="one of two">
          <Checkbox type="radio" name="theme" label="Dark theme mode" />
        </Example>
      </Section>
    </>
  );
}
