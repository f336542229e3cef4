import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';

import { Card } from '@/ui/surfaces/Card';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { formStyles } from '../formStyles';

/** The width of the content in a card. */
export const useSettingsWidth = () => useWindowDimensions().width - 60;

interface SettingsCardProps {
  title: string;
  description: string;
  children: ReactNode;
}

export function SettingsCard({ title, description, children }: SettingsCardProps) {
  return (
    <Card style={[formStyles.card, styles.card]}>
      <Text accessibilityRole="header" style={textStyles.subtitle}>
        {title}
      </Text>
      <Text style={styles.description}>{description}</Text>
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 0, paddingHorizontal: 20 },
  description: { color: colors.secondary.s600, lineHeight: 20, marginBottom: 16, marginTop: 4 },
});
