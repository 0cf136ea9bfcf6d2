import { useAtomValue } from 'jotai';
import { useMemo, useState } from 'react';
import { clientSettingsAtom } from '../../core/clientSettings';
import type { Page } from '../../pages';
import { blurPicture } from '../../ui/cards/blurPicture';
import { pageBackdropAtom } from '../../ui/pageBackdropAtom';
import styles from './BackdropLayer.module.css';

/** Colours the window after the page's picture. A new picture grows over the old one. */
export function BackdropLayer({ page }: { page: Page | undefined }) {
  const { enableBackdrop } = useAtomValue(clientSettingsAtom);
  const hash = useAtomValue(pageBackdropAtom);
  const isWanted = enableBackdrop && page && isTransparent(page);
  const wanted = (isWanted && hash) || '';
  const [settled, setSettled] = useState('');
  return [...new Set([settled, wanted])]
    .filter(Boolean)
    .map(hash => <Layer key={hash} hash={hash} isLeaving={!wanted} onGrown={() => setSettled(wanted)} />);
}

function Layer({ hash, isLeaving, onGrown }: { hash: string; isLeaving: boolean; onGrown(): void }) {
  const picture = useMemo(() => blurPicture(hash, true), [hash]); // every page that opens or closes passes here
  return (
    <div
      className={`${styles.layer} ${isLeaving ? styles.leaving : ''}`}
      style={{ backgroundImage: `url(${picture})` }}
      onAnimationEnd={onGrown}
    />
  );
}

/** Whether the page lets the window's colours through. */
function isTransparent({ name, values }: Page): boolean {
  return name === 'home' || ('transparent' in values && values.transparent === true);
}
