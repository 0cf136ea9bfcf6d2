import type { AnchorHTMLAttributes } from 'react';
import { usePageStack } from './PageStack';

interface PageLinkProps extends AnchorHTMLAttributes<HTMLAnchorElement> {
  to: string;
  /** Drawer entries replace the open pages, everything else opens on top. */
  replacesPages?: boolean;
}

/** A link inside the app. `onClick` is told before the page opens. */
export function PageLink({ to, replacesPages, onClick, ...rest }: PageLinkProps) {
  const pages = usePageStack();
  return (
    <a
      {...rest}
      href={`//#${to}`} // leads nowhere: a real address would be shown over the page
      onClick={event => {
        event.preventDefault();
        onClick?.(event);
        if (replacesPages) pages.go(to);
        else pages.navigateToRoute(to);
      }}
      onAuxClick={event => event.preventDefault()} // no second window with the app's start page
    />
  );
}
