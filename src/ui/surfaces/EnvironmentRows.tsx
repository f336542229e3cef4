/*
 * Turns a fixed table of headings and values, built once when the module loads, into one row each.
 * The rows come back as an array without a container, so the parent decides how they are stacked.
 */
import { StyleSheet, View } from 'react-native';

import { APP_VERSION, currentEnvironment } from '@/core/config';
import { applicationVersion } from '@/platform/device';
import { Text } from '../Text';
import { colors, textStyles } from '../theme/theme';

const FACTS: [heading: string, value: string][] = [
  ['Environment:', currentEnvironment],
  ['App Version:', applicationVersion],
  ['Build Version:', String(APP_VERSION)],
];

/** Which environment and build the application runs. */
export function EnvironmentRows() {
  // The heading is the key, so no two may be equal. `accessible` joins heading and value into one
  // element for screen readers.
  return FACTS.map(([heading, value]) => (
    <View accessible key={heading} style={styles.row}>
      <Text style={styles.heading}>{heading}</Text>
      <Text style={styles.value}>{value.toUpperCase()}</Text>
    </View>
  ));
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, justifyContent: 'space-between', paddingVertical: 10 },
  heading: { ...textStyles.lead, color: colors.secondary.s600 },
  value: { ...textStyles.heading, flexShrink: 1 },
});
