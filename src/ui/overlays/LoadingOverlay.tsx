import { StyleSheet, View } from 'react-native';

import { Loading } from '../surfaces/Loading';
import { colors } from '../theme/theme';
import { Overlay } from './Overlay';

interface LoadingOverlayProps {
  isVisible: boolean;
  /** Tells screen readers what the app is waiting for. */
  label: string;
}

/** Covers the whole application with a spinner, so that nothing can be pressed while a request runs. */
export function LoadingOverlay({ isVisible, label }: LoadingOverlayProps) {
  return (
    <Overlay isVisible={isVisible} label={label} style={styles.centre}>
      <View style={styles.spinner}>
        <Loading />
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  centre: { alignItems: 'center', justifyContent: 'center' },
  spinner: { backgroundColor: colors.background.b0, borderRadius: 20, height: 88, width: 88, zIndex: 1 },
});
