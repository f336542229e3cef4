import { Component, type ReactNode } from 'react';

import { notifySentry } from '../core/errorReports';
import { restartApplication } from '../platform/restart';
import { MessagePage } from '../ui/MessagePage';
import { BUTTON_TYPES } from '../ui/OvButton';

interface ErrorBoundaryProps {
  children: ReactNode;
}

/** Whatever fails while drawing ends here, never on a blank page. React offers this to classes only. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });

  state = { hasFailed: false };

  componentDidCatch(error: unknown) {
    void notifySentry(error);
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <MessagePage
        heading="Something went wrong."
        label="Start again"
        onPress={() => void restartApplication()}
        text="We have informed our team. Starting again usually helps."
        variant={BUTTON_TYPES.primary}
      />
    );
  }
}
