import { useAtomValue } from 'jotai';
import { useId, useRef, useState } from 'react';
import { messageOf } from '../../../api/http/messageOf';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { texts } from '../../../l10n';
import {
  type LinkValues,
  linkRequests,
  NoRequestService,
  unlinkRequests,
} from '../../../session/requests/linkRequests';
import { listServiceAddresses } from '../../../session/requests/listServiceAddresses';
import { hasRequestsLinkAtom } from '../../../session/requests/requestsAtom';
import { Button } from '../../../ui/controls/Button';
import { Sheet } from '../../../ui/controls/Sheet';
import { showMessage } from '../../../ui/controls/showMessage';
import { type FormTrouble, useForm } from '../../../ui/useForm';
import { Banner } from '../Banner';
import { LinkFields } from './LinkFields';
import styles from './LinkSheet.module.css';

/** Asks for the account at the request service. `onClose` hears what has become of the link. */
export function LinkSheet({ onClose }: { onClose(isLinked?: boolean): void }) {
  const formId = useId();
  const endSheet = useRef<() => void>(undefined);
  const isLinked = useRef<boolean>(undefined);
  const [type, setType] = useState<LinkValues['type']>('jellyfin');
  const hasLink = useAtomValue(hasRequestsLinkAtom);

  const { form, isBusy, errorAt } = useForm(async (data, signal) => {
    const read = (name: string) => String(data.get(name) ?? '').trim();
    const values = { type, url: read('url'), username: read('username'), email: read('email') };
    const password = String(data.get('password'));
    const trouble = findTrouble({ ...values, password });
    if (trouble) return trouble;
    try {
      await linkRequests({ ...values, password }, signal);
    } catch (error) {
      if (signal.aborted) return undefined;
      appLogger.warning('No request service was linked', error);
      return describeTrouble(error);
    }
    close(true);
  });
  const close = (result: boolean) => {
    isLinked.current = result;
    endSheet.current!();
  };
  const unlink = async () => {
    try {
      await unlinkRequests();
      close(false);
    } catch (error) {
      showMessage(describeFailure(error), { kind: 'error' });
    }
  };
  return (
    <Sheet
      title={texts.jellyseerr}
      image={<Banner />}
      onClose={() => onClose(isLinked.current)}
      footer={end => {
        endSheet.current = end;
        return (
          <>
            {hasLink && (
              <Button kind="text" isDanger className={styles.unlink} onClick={unlink}>
                {texts.unlink}
              </Button>
            )}
            <Button kind="text" onClick={() => close(false)}>
              {texts.cancel}
            </Button>
            <Button kind="filled" type="submit" form={formId} isBusy={isBusy} data-answer="">
              {texts.login}
            </Button>
          </>
        );
      }}
    >
      <form id={formId} className={styles.form} {...form}>
        <p className={styles.intro}>{texts.enterCredentialsToLink}</p>
        <LinkFields {...{ type, errorAt }} onTypeChange={setType} />
      </form>
    </Sheet>
  );
}

function findTrouble({ type, url, username, email, password }: LinkValues): FormTrouble | undefined {
  const needsPassword = type === 'local'; // some users of a media server have none
  const empty = [!url && 'url', !username && 'username', needsPassword && !password && 'password'].find(Boolean);
  if (url && listServiceAddresses(url).length === 0) return { field: 'url', text: () => texts.enterValidAddress };
  if (empty) return { field: empty, text: () => texts.thisFieldIsRequired };
  const isWrong = type === 'jellyfin' && email && !/^\S+@\S+$/.test(email);
  return isWrong ? { field: 'email', text: () => texts.invalidEmail } : undefined;
}

function describeTrouble(error: unknown): FormTrouble {
  if (error instanceof NoRequestService) return { field: 'url', text: () => texts.jellyseerrConnectionFailed };
  const message = messageOf(error);
  const isForPeople = message?.includes(' '); // others are words such as "INVALID_CREDENTIALS"
  return { field: 'password', text: () => (isForPeople ? message! : texts.signInFailed) };
}
