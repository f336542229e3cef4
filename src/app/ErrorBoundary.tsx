import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { notifySentry } from '../core/errorReports';
import { restartApplication } from '../platform/restart';
import { Logo } from '../ui/Logo';
import { BUTTON_TYPES, OvButton } from '../ui/OvButton';
import { Text } from '../ui/Text';
import { colors, fontFamilies, fontSizes } from '../ui/theme';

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
    return this.state.hasFailed ? <FailedPage /> : this.props.children;
  }
}

function FailedPage() {
  return (
    <View style={styles.page}>
      <Logo height={40} />
      <Text accessibilityRole="header" style={styles.heading}>
        Something went wrong.
      </Text>
      <Text style={styles.text}>We have informed our team. Starting again usually helps.</Text>
      <OvButton
        height={48}
        label="Start again"
        onClick={() => void restartApplication()}
        variant={BUTTON_TYPES.primary}
        width={200}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 32,
  },
  heading: { fontFamily: fontFamilies.MetricSemibold, fontSize: fontSizes.xlarge, marginTop: 32 },
  text: {
    color: colors.secondary.s700,
    fontSize: fontSizes.default,
    lineHeight: 22,
    marginBottom: 24,
    marginTop: 8,
    maxWidth: 240,
    textAlign: 'center',
  },
});
