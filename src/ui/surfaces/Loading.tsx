/*
 * Centres a labelled spinner in a view with `flex: 1`. The view takes the space its parent has
 * left, so the spinner is in the middle of the screen only if the parent fills it.
 */
import { ActivityIndicator, type ColorValue, StyleSheet, View } from 'react-native';

import { colors } from '../theme/theme';

interface LoadingProps {
  color?: ColorValue;
  size?: 'large' | 'small';
}

/** A spinner in the middle of the available space. */
export function Loading({ color = colors.secondary.s900, size = 'large' }: LoadingProps) {
  return (
    <View style={styles.space}>
      <ActivityIndicator
        accessibilityLabel="Loading"
        color={color}
        accessibilityRole="progressbar"
        size={size}
      />
    </View>
  );
}

const styles = StyleSheet.create({ space: { alignItems: 'center', flex: 1, justifyContent: 'center' } });
