/*
 * Lists the server's devices and lets them be renamed one at a time or deleted together. One
 * LoadedValue holds the list, and both actions end by renewing it, so rows change only by what the
 * server answers. Ticks are kept apart as a set of ids, and the selection is worked out from both
 * in each render. Failures of an action are logged and shown as a message, while a failed first
 * load takes the place of the list.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useMemo, useRef, useState } from 'react';
import { ask } from '../../../api/ask';
import { isMissing } from '../../../api/http/isMissing';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { locationOf } from '../../../pages';
import { accountAtom, requireAccount } from '../../../session/accountAtom';
import { useRenewal } from '../../../session/useRenewal';
import { ListState, PageHeading } from '../../../ui/cards';
import { confirm } from '../../../ui/controls/confirm';
import { openOverlay } from '../../../ui/controls/openOverlay';
import { Spinner } from '../../../ui/controls/Spinner';
import { showMessage } from '../../../ui/controls/showMessage';
import { usePageStack } from '../../../ui/PageStack';
import { BesideParts } from '../../../ui/rows/BesideParts';
import { usePageBackdrop } from '../../../ui/usePageBackdrop';
import { usePageTitle } from '../../../ui/usePageTitle';
import { useSettingsParts } from '../useSettingsParts';
import { askDevices } from './askDevices';
import { DeviceNameDialog } from './DeviceNameDialog';
import { DeviceRow } from './DeviceRow';
import styles from './DevicesPage.module.css';
import { SelectionBar } from './SelectionBar';

/** All devices that have signed in at the server, for its administrators. */
export function DevicesPage() {
  usePageTitle(`${texts.devices} | ${texts.settings}`);
  usePageBackdrop(undefined);
  const pages = usePageStack();
  const parts = useSettingsParts();
  const account = useAtomValue(accountAtom);
  // The callback doesn't use `account`, but the dependency is needed: another account gets a new
  // LoadedValue and so its own list.
  const loaded = useMemo(() => new LoadedValue(signal => askDevices(requireAccount().server, signal)), [account]);
  useRenewal(loaded, () => false); // films don't change them
  const { value: devices = [], status, error } = useLoaded(loaded);
  const [ticked, setTicked] = useState<ReadonlySet<string>>(new Set());
  // Ids may stay in `ticked` after their device is gone. With a and b ticked and only a and c
  // listed, just a is selected, so the count and the deletion match what is on screen.
  const selected = devices.filter(({ id }) => ticked.has(id));
  const isShown = useRef(false);
  useEffect(() => {
    // Set here and not only as the initial value, because an effect can run again after its
    // cleanup, as in React's strict mode.
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  const tick = (id: string, isTicked: boolean) => {
    // A copy, since React skips the render when it is given the same set again.
    const next = new Set(ticked);
    if (isTicked) next.add(id);
    else next.delete(id);
    setTicked(next);
  };
  // The list is not relied on for the custom name: it is asked for first, and the dialog opens
  // only once it is known. A failure there shows a message and opens nothing.
  const rename = async (id: string) => {
    try {
      const dialog = { id, customName: await askCustomName(id), onSaved: loaded.renew };
      if (!isShown.current) return; // the user has gone on meanwhile
      openOverlay(close => <DeviceNameDialog {...dialog} onClose={close} />);
    } catch (failure) {
      appLogger.error('The name of a device is not known', failure);
      showMessage(describeFailure(failure), { kind: 'error' });
    }
  };
  // Works on the selection as it was when the button was pressed.
  const deleteSelected = async () => {
    const isWanted = await confirm({
      title: texts.deleteItems(selected.length),
      message: texts.deleteDevicesConfirmation(selected.length),
      confirmText: texts.delete,
      isDestructive: true,
    });
    if (!isWanted) return;
    // Read once, after the question, so that a change of account midway can't send the remaining
    // deletions to another server.
    const { server } = requireAccount(); // others may have the same devices
    try {
      // One after the other, and the first real failure stops the rest. If the second of three
      // fails, the first is gone and the third is untouched; the ticks stay, so after the renewal
      // the two that are left are still selected.
      for (const { id } of selected) await ask(server, operations.deleteDevice, { id: [id] }).catch(passMissing);
      setTicked(new Set());
    } catch (failure) {
      appLogger.error('A device was not deleted', failure);
      showMessage(describeFailure(failure), { kind: 'error' });
    }
    await loaded.renew(); // also where only some are gone
  };

  // Spinner, empty notice and failure appear only while there are no devices, so a list once
  // loaded stays in place during a renewal or after a failed one.
  return (
    <>
      <PageHeading title={texts.devices} />
      <BesideParts
        label={texts.settings}
        parts={parts}
        current={parts.findIndex(({ title }) => title === texts.admin)}
        onChoose={part => pages.go(locationOf('settings', { part }))}
      >
        <div className={styles.content}>
          {devices.length === 0 && status === 'loading' && <Spinner />}
          {devices.length === 0 && status === 'loaded' && (
            <ListState look="empty" icon="devices" title={texts.noDevices} />
          )}
          {devices.length === 0 && status === 'failed' && (
            <ListState
              look="failed"
              title={describeFailure(error, texts.somethingWentWrongFetchingDevices)}
              onRetry={loaded.reload}
            />
          )}
          <ul className={styles.list} data-column="">
            {devices.map((device, index) => (
              <DeviceRow
                key={device.id}
                isFirst={index === 0}
                device={device}
                isOwn={device.id === account?.deviceId}
                isTicked={ticked.has(device.id)}
                onTick={isTicked => tick(device.id, isTicked)}
                onRename={() => rename(device.id)}
              />
            ))}
          </ul>
          {selected.length > 0 && (
            <SelectionBar count={selected.length} onDeselect={() => setTicked(new Set())} onDelete={deleteSelected} />
          )}
        </div>
      </BesideParts>
    </>
  );
}

/** Another administrator may have been faster. */
function passMissing(error: unknown): void {
  // A device that is already gone counts as deleted and lets the loop go on. Any other error is
  // thrown again and ends in the catch of deleteSelected.
  if (!isMissing(error)) throw error;
}

/** A server has nothing to tell of a device that was never renamed. */
async function askCustomName(id: string): Promise<string> {
  try {
    // The `await` inside the `try` matters: returning the bare promise would let a rejection pass
    // by the catch below.
    const options = await ask(requireAccount().server, operations.getDeviceOptions, { id });
    return options?.customName ?? '';
  } catch (error) {
    if (isMissing(error)) return '';
    throw error;
  }
}
