import { Component, type ReactNode } from 'react';

import { notifySentry } from '@/core/reporting/errorReports';
import { restartApplication } from '@/platform/restart';
import { BUTTON_TYPES } from '@/ui/buttons/OvButton';
import { MessagePage } from '@/ui/pages/MessagePage';

interface ErrorBoundaryProps {
  children: ReactNode;
}

/** Shows an error screen instead of a blank page when a view throws. React only supports this in classes. */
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
