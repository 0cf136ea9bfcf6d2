import { Component, type ReactNode } from 'react';
import { PageTrouble } from './PageTrouble';

/** A page that breaks takes nothing else along, and can be tried again. */
export class PageBoundary extends Component<{ children: ReactNode }> {
  override state = { isBroken: false };

  static getDerivedStateFromError() {
    return { isBroken: true };
  }

  override render() {
    if (!this.state.isBroken) return this.props.children;
    return <PageTrouble onRetry={() => this.setState({ isBroken: false })} />;
  }
}
