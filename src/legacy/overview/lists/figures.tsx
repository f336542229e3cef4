/** The columns at the end of a list's rows. */

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { ROW_END } from './TopFive';

export function ColumnHeader() {
  return (
    <View style={styles.header}>
      <Text style={[styles.column, styles.title]}>Location</Text>
      <Text style={[styles.column, styles.title]}>Me</Text>
    </View>
  );
}

interface FigureProps {
  value: ReactNode;
  before?: ReactNode;
  after?: ReactNode;
  note?: string;
}

export function Figure({ value, before, after, note }: FigureProps) {
  return (
    <View style={styles.column}>
      <View style={styles.line}>
        {before}
        <Text numberOfLines={1} style={textStyles.heading}>
          {value}
        </Text>
        {after}
      </View>
      {note !== undefined && <Text style={styles.note}>{note}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', justifyContent: 'flex-end', paddingBottom: 6, paddingRight: ROW_END },
  column: { width: 52 },
  title: { ...textStyles.captionLabel, color: colors.medium_slate, textAlign: 'center' },
  line: { alignItems: 'center', columnGap: 3, flexDirection: 'row', justifyContent: 'center' },
  note: { color: colors.medium_slate, fontSize: 11, textAlign: 'center' },
});
