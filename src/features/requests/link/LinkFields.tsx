import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import type { LinkValues } from '../../../session/requests/linkRequests';
import { savedServerAtom } from '../../../session/savedServerAtom';
import { Select } from '../../../ui/controls/Select';
import { TextField } from '../../../ui/controls/TextField';

const SAMPLE_EMAIL = 'name@example.org';

interface LinkFieldsProps {
  type: LinkValues['type'];
  onTypeChange(type: LinkValues['type']): void;
  errorAt(field: string): string | undefined;
}

/** Where the request service is, and who the user is there. */
export function LinkFields({ type, onTypeChange, errorAt }: LinkFieldsProps) {
  const linkedAddress = useAtomValue(savedServerAtom)?.jellyseerrAddress;
  return (
    <>
      <Select
        label={texts.loginType}
        options={[
          { value: 'jellyfin', text: 'Jellyfin' },
          { value: 'local', text: texts.localAccount },
        ]}
        value={type}
        onChange={onTypeChange}
      />
      <TextField
        name="url"
        inputMode="url" // as a type, a browser calls an address wrong that is completed here
        label={texts.serverAddress}
        error={errorAt('url')}
        defaultValue={linkedAddress && new URL(linkedAddress).origin}
        placeholder="http://localhost:5055"
        enterKeyHint="next"
        autoCapitalize="none"
        spellCheck={false}
        autoComplete="url"
      />
      <TextField
        name="username"
        label={type === 'local' ? texts.email : texts.username}
        error={errorAt('username')}
        placeholder={type === 'local' ? SAMPLE_EMAIL : 'admin'}
        enterKeyHint="next"
        autoCapitalize="none"
        spellCheck={false}
        autoComplete="username"
      />
      <div hidden={type === 'local'}>
        <TextField
          name="email"
          type="email"
          label={texts.email}
          error={errorAt('email')}
          placeholder={SAMPLE_EMAIL}
          enterKeyHint="next"
          autoComplete="email"
        />
      </div>
      <TextField
        name="password"
        type="password"
        label={texts.password}
        error={errorAt('password')}
        placeholder={texts.enterPassword}
        enterKeyHint="go"
        autoComplete="current-password"
      />
    </>
  );
}
