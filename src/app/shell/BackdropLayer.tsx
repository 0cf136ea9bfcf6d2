import { useAtomValue } from 'jotai';
import { useState } from 'react';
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
    .map(hash => (
      <div
        key={hash}
        className={`${styles.layer} ${wanted ? '' : styles.leaving}`}
        style={{ backgroundImage: `url(${blurPicture(hash, true)})` }}
        onAnimationEnd={() => setSettled(wanted)}
      />
    ));
}

/** Whether the page lets the window's colours through. */
function isTransparent({ name, values }: Page): boolean {
  return name === 'home' || ('transparent' in values && values.transparent === true);
}
