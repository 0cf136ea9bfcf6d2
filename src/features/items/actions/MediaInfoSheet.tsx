import { useState } from 'react';
import type { BaseItemDto, MediaSourceInfo, MediaStream } from '../../../api/jellyfin/models';
import { compareMediaStreams } from '../../../api/jellyfin/streams';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import type { Account } from '../../../session/Account';
import { capitalize } from '../../../ui/capitalize';
import { ListState } from '../../../ui/cards';
import { Button } from '../../../ui/controls/Button';
import { copyText } from '../../../ui/controls/copyText';
import { Sheet } from '../../../ui/controls/Sheet';
import { Spinner } from '../../../ui/controls/Spinner';
import { showMessage } from '../../../ui/controls/showMessage';
import { formatBytes } from '../../../ui/formatBytes';
import { listSources } from './listSources';
import styles from './MediaInfoSheet.module.css';
import { streamInfoRows } from './streamInfoRows';

interface MediaInfoSheetProps {
  item: BaseItemDto;
  account: Account;
  onClose(): void;
}

/** The files behind an item, down to the last stream. */
export function MediaInfoSheet({ item, account, onClose }: MediaInfoSheetProps) {
  const [loaded] = useState(() => new LoadedValue(signal => listSources(account, item, signal)));
  const { value: sources = [], status } = useLoaded(loaded);
  return (
    <Sheet title={texts.mediaInfo} step={status} className={styles.sheet} onClose={onClose}>
      {status === 'loading' && (
        <div className={styles.place}>
          <Spinner />
        </div>
      )}
      {status === 'failed' && <ListState look="failed" title={texts.couldNotLoadMediaInfo} onRetry={loaded.reload} />}
      {status === 'loaded' && sources.length === 0 && <ListState look="empty" title={texts.noMediaSourcesAvailable} />}
      {sources.map((source, index) => (
        <Source key={source.id ?? index} source={source} hasPath={account.isAdministrator} />
      ))}
    </Sheet>
  );
}

function Source({ source, hasPath }: { source: MediaSourceInfo; hasPath: boolean }) {
  const { path = '', container = '', size, mediaStreams = [], timestamp } = source;
  const copyPath = async () => {
    if (await copyText(path)) showMessage(texts.pathCopied);
  };
  return (
    <section className={styles.source}>
      <h3 className={styles.name}>{path.split(/[/\\]/).findLast(Boolean)}</h3>
      <dl className={styles.rows}>
        <dt>{texts.container}</dt>
        <dd>{container}</dd>
        {hasPath && (
          <>
            <dt>{texts.path}</dt>
            <dd className={styles.path}>
              {path}
              <Button kind="text" onClick={copyPath}>
                {texts.copyPath}
              </Button>
            </dd>
          </>
        )}
        <dt>{texts.size}</dt>
        <dd>{size === undefined ? '-' : formatBytes(size)}</dd>
      </dl>
      <div className={styles.streams}>
        {mediaStreams.toSorted(compareMediaStreams).map((stream, index) => (
          <div key={stream.index ?? index} className={styles.stream}>
            <h4 className={styles.kind}>{streamKindTitle(stream)}</h4>
            <dl className={styles.rows}>
              {streamInfoRows(stream, timestamp).map(([label, value]) => (
                <div key={label} className={styles.row}>
                  <dt>{label}</dt>
                  <dd>{value}</dd>
                </div>
              ))}
            </dl>
          </div>
        ))}
      </div>
    </section>
  );
}

function streamKindTitle({ type }: MediaStream): string {
  switch (type) {
    case 'video':
      return texts.video;
    case 'audio':
      return texts.audio;
    case 'subtitle':
      return texts.subtitle;
    case 'embeddedImage':
      return texts.streamImage;
    default:
      return capitalize(type ?? '');
  }
}
