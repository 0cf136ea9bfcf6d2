import type { AnchorHTMLAttributes } from 'react';
import { usePageStack } from './PageStack';

interface Props extends AnchorHTMLAttributes<HTMLAnchorElement> {
  to: string;
  /** Drawer entries replace the open pages, everything else opens on top. */
  replacesPages?: boolean;
}

export function PageLink({ to, replacesPages, ...rest }: Props) {
  const pages = usePageStack();
  return (
    <a
      href={`#${to}`}
      {...rest}
      onClick={event => {
        event.preventDefault();
        if (replacesPages) pages.go(to);
        else pages.push(to);
      }}
    />
  );
}
