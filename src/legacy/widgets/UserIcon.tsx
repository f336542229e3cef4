import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { fontFamilies } from '@/ui/theme/theme';

const { material } = colors;

/** All dark enough for a white letter. */
const PALETTE = [
  material.red[700],
  material.pink[700],
  material.purple[500],
  material.indigo[500],
  material.blue[700],
  material.cyan[900],
  material.teal[700],
  material.green[800],
  material['deep-orange'][900],
  material.brown[500],
];

const colorOfName = new Map<string, string | undefined>();

/** Chooses a random colour. The same name keeps it until the app restarts. */
function colorOf(name: string) {
  if (!colorOfName.has(name)) colorOfName.set(name, PALETTE[Math.floor(Math.random() * PALETTE.length)]);
  return colorOfName.get(name);
}

/** A round badge with the name's initial. */
export function UserIcon({ name }: { name: string | null | undefined }) {
  const [initial = ''] = name?.trim() ?? '';
  return (
    <View aria-hidden style={[styles.badge, { backgroundColor: colorOf(name ?? '') }]}>
      <Text style={styles.initial}>{initial.toUpperCase()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', borderRadius: 20, height: 40, justifyContent: 'center', width: 40 },
  initial: { color: colors.bgUnshaded, fontFamily: fontFamilies.MetricMedium, fontSize: 20 },
});
