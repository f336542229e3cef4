import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { Card } from '@/ui/surfaces/Card';
import { Text } from '@/ui/Text';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';

export function ListMenu({ children, title }: { children: ReactNode; title?: string }) {
  return (
    <Card borderRadius={20} style={styles.card} title={title} titleStyle={styles.title}>
      <View style={styles.clip}>
        <View style={styles.rows}>{children}</View>
      </View>
    </Card>
  );
}

interface ListItemProps {
  /** Also makes the label larger. */
  icon?: ReactNode;
  label: string;
  onClick: () => void;
}

export function ListItem({ icon, label, onClick }: ListItemProps) {
  return (
    <OvButton accessibilityLabel={label} childrenContainerStyle={styles.row} hitSlop={0} onClick={onClick}>
      {icon}
      <Text style={[styles.label, icon !== undefined && styles.largeLabel]}>{label}</Text>
      <CaretRightIcon color={colors.secondary.s600} size={14} weight="bold" />
    </OvButton>
  );
}

const LINE = 2;

const styles = StyleSheet.create({
  card: { paddingHorizontal: 16, paddingVertical: 4, ...shadows.rest },
  title: { paddingBottom: 4, paddingTop: 12 },
  // Which row is the first depends on the user, so every row has a line above it and the first line is cut off.
  clip: { overflow: 'hidden' },
  rows: { marginTop: -LINE },
  row: {
    alignItems: 'center',
    alignSelf: 'stretch',
    borderTopColor: colors.secondary.s100,
    borderTopWidth: LINE,
    columnGap: 12,
    flexDirection: 'row',
    minHeight: 48,
  },
  label: { ...textStyles.lead, flex: 1 },
  largeLabel: { ...textStyles.label, fontSize: fontSizes.large },
});
