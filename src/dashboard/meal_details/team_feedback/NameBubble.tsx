import { StyleSheet, View } from 'react-native';

import { getNameInitials } from '@/dashboard/state/texts';
import { Text } from '@/ui/Text';
import { addOpacityToColor, colors, textStyles } from '@/ui/theme/theme';

export function randomHexColorCode(): string {
  const digits = Math.floor(Math.random() * 0xfffff * 1_000_000).toString(16);
  return `#${digits.slice(0, 6).padStart(6, '0')}`;
}

/** Gives each person the same colour everywhere. */
const colorsOfNames = new Map<string, string>();

function getColorOfName(name: string): string {
  const color = colorsOfNames.get(name) ?? randomHexColorCode();
  colorsOfNames.set(name, color);
  return color;
}

export function NameBubble({ name }: { name: string }) {
  const backgroundColor = getColorOfName(name);
  return (
    <View aria-hidden style={[styles.bubble, { backgroundColor }]}>
      <View style={styles.shade}>
        <Text style={styles.initials}>{getNameInitials(name)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { borderRadius: 18, height: 35, overflow: 'hidden', width: 35 },
  // Keeps white letters readable on the lightest colour.
  shade: {
    alignItems: 'center',
    backgroundColor: addOpacityToColor('#000000', 0.55),
    flex: 1,
    justifyContent: 'center',
  },
  initials: { ...textStyles.strong, color: colors.secondary.s0 },
});
