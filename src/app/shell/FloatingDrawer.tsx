import { type PointerEvent, useEffect, useState } from 'react';
import { focusSearchField } from '../../features/search/focusSearchField';
import { texts } from '../../l10n';
import { FocusArea, focusArea } from '../../ui/focus';
import { AccountMenu } from './AccountMenu';
import { DrawerLinks, type DrawerProps } from './DrawerLinks';
import styles from './FloatingDrawer.module.css';

/** Lies over the page, and widens as long as the focus or a moving pointer is in it or in its menu. */
export function FloatingDrawer(props: DrawerProps) {
  const [hasFocus, setHasFocus] = useState(false);
  const [hasPointer, setHasPointer] = useState(false);
  const isWide = hasFocus || hasPointer;
  // One that rests there while keys are used would keep it over the page.
  const followPointer = ({ movementX, movementY }: PointerEvent) => {
    if (movementX || movementY) setHasPointer(true);
  };
  useEffect(() => {
    if (!hasPointer) return;
    const forgetPointer = () => setHasPointer(false);
    window.addEventListener('keydown', forgetPointer, true);
    return () => window.removeEventListener('keydown', forgetPointer, true);
  }, [hasPointer]);
  return (
    <FocusArea
      name="drawer"
      aria-label={texts.menu}
      right="page"
      down="miniPlayer"
      className={styles.drawer}
      data-wide={isWide || undefined}
      onFocus={() => setHasFocus(true)}
      onLeave={() => setHasFocus(false)}
      onBackUp={() => focusArea('page')}
      onPointerMove={followPointer}
      onPointerLeave={() => setHasPointer(false)}
    >
      <AccountMenu hasWords />
      <DrawerLinks
        {...props}
        form="floating"
        isNarrow={!isWide}
        onChoose={isHere => {
          setHasFocus(false); // also where the page has nothing to press, and so leaves the focus here
          if (isHere && !focusSearchField()) focusArea('page'); // any other page takes it as it opens
        }}
      />
    </FocusArea>
  );
}
