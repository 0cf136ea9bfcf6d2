import { TextField } from '../common/controls/TextField';
import { Example } from './Example';
import { Section } from './Section';

export function FieldExamples() {
  return (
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
      <Example caption="disabled" width="narrow">
        <TextField label="Username" defaultValue="mira" disabled />
      </Example>
    </Section>
  );
}
