/*
 * Holds the small pieces that sections of the preferences pages can share: the names of the two
 * sides of a comparison, and a box with a centred message.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

export const MY_LOCATION = 'MY LOCATION';
export const SELECTED_LOCATION = 'SELECTED LOCATION';

/** The name of one side of a comparison. */
export function SideLabel({ children }: { children: string }) {
  // A long name is cut off after one line, so it can't push the content below it down.
  return (
    <Text numberOfLines={1} style={styles.side}>
      {children}
    </Text>
  );
}

/** Shown if there is too little data. */
export function EmptyBox({ height, children }: { height: number; children: string }) {
  // The caller decides the height, so the box can fill the same space as the content it stands in
  // for.
  return (
    <View style={[styles.box, { height }]}>
      <Text style={styles.empty}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  side: { ...textStyles.label, color: colors.medium_slate, fontSize: 11, letterSpacing: 0.2 },
  box: { alignItems: 'center', justifyContent: 'center' },
  empty: { ...textStyles.title, color: colors.medium_slate },
});
