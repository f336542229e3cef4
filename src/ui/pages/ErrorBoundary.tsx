import { Component, type ReactNode } from 'react';

import { notifySentry } from '@/core/reporting/errorReports';

interface ErrorBoundaryProps {
  children: ReactNode;
  /** What is shown instead of the children. */
  renderFailure: () => ReactNode;
}

/** Shows something else instead of a blank page when a view throws. React only supports this in classes. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });

  state = { hasFailed: false };

  componentDidCatch(error: unknown) {
    void notifySentry(error);
  }

  render() {
    return this.state.hasFailed ? this.props.renderFailure() : this.props.children;
  }
}
