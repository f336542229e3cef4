import { Component, type ReactNode } from 'react';

import { notifySentry } from '@/core/reporting/errorReports';

/** A request may take this long. What fails sooner after a new try counts as not having worked in between. */
const TRY_MS = 30_000;

interface ErrorBoundaryProps {
  children: ReactNode;
  /** What stands in their place. It may call `drawAgain`, and learns whether that has failed before. */
  renderFailure: (drawAgain: () => void, hasFailedAgain: boolean) => ReactNode;
}

interface ErrorBoundaryState {
  drawnAgainAt: number;
  failedAt: number | null;
}

/** Shows something else instead of a blank page when a view throws. React only supports this in classes. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  static getDerivedStateFromError = () => ({ failedAt: Date.now() });

  state: ErrorBoundaryState = { drawnAgainAt: 0, failedAt: null };

  componentDidCatch(error: unknown) {
    void notifySentry(error);
  }

  drawAgain = () => this.setState({ drawnAgainAt: Date.now(), failedAt: null });

  render() {
    const { drawnAgainAt, failedAt } = this.state;
    if (failedAt === null) return this.props.children;
    return this.props.renderFailure(this.drawAgain, failedAt - drawnAgainAt < TRY_MS);
  }
}
