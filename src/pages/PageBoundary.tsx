import { Component, type ReactNode } from 'react';
import { PageTrouble } from './PageTrouble';
import { WindowTrouble } from './WindowTrouble';

interface PageBoundaryProps {
  children: ReactNode;
  /** Whether it stands around the whole window, and not around a page in its frame. */
  isOutermost?: boolean;
}

/** A page that breaks takes nothing else along, and can be tried again. */
export class PageBoundary extends Component<PageBoundaryProps> {
  override state = { isBroken: false };

  static getDerivedStateFromError() {
    return { isBroken: true };
  }

  override render() {
    if (!this.state.isBroken) return this.props.children;
    const Trouble = this.props.isOutermost ? WindowTrouble : PageTrouble;
    return <Trouble onRetry={() => this.setState({ isBroken: false })} />;
  }
}
