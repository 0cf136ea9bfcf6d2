import { Suspense } from 'react';
import { Announcement } from './Announcement';
import { useOverlays } from './openOverlay';

/** Stands once in the app, after its pages: the place of questions, messages and all else that functions open. */
export function Overlays() {
  return (
    <>
      <Announcement />
      {useOverlays().map(({ key, view }) => (
        <Suspense key={key}>{view}</Suspense>
      ))}
    </>
  );
}
