import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { operatingSystem } from '@/platform/device';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { CardHeader } from '../../widgets/headers';
import { legacyColors } from '../../widgets/legacyColors';
import { Placeholder } from '../../widgets/Placeholder';
import { MARGIN } from '../../widgets/spacing';

interface TopFiveProps<Row> {
  title: ReactNode;
  list: { data: Row[] | null; hasFailed: boolean };
  /** Stands between the title and the rows. */
  columnHeader?: ReactNode;
  renderRow: (row: Row, index: number) => ReactNode;
}

/** A card with the first five entries of a list. If there are none, it says why. */
export function TopFive<Row>({
  title,
  list: { data, hasFailed },
  columnHeader,
  renderRow,
}: TopFiveProps<Row>) {
  if (!data?.length) {
    return (
      <Placeholder hasFailed={hasFailed} isNull={!data}>
        {title}
      </Placeholder>
    );
  }
  return (
    <>
      <CardHeader>{title}</CardHeader>
      {columnHeader}
      {data.slice(0, 5).map((row, index) => (
        // The position is the key, because the entries have no ids.
        <View accessible key={index} style={[styles.row, index % 2 === 0 && styles.shaded]}>
          {renderRow(row, index)}
        </View>
      ))}
    </>
  );
}

interface RowTextsProps {
  name: string;
  detail?: ReactNode;
  date?: string;
}

/** The middle of a row, which takes the room that is left. */
export function RowTexts({ name, detail, date }: RowTextsProps) {
  return (
    <View style={styles.texts}>
      <Text numberOfLines={detail === undefined || date === undefined ? 2 : 1} style={styles.name}>
        {name}
      </Text>
      {detail !== undefined && (
        <Text numberOfLines={1} style={styles.detail}>
          {detail}
        </Text>
      )}
      {date !== undefined && (
        <Text numberOfLines={1} style={styles.date}>
          {date}
        </Text>
      )}
    </View>
  );
}

export const ROW_END = 8;

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    height: operatingSystem === 'android' ? 70 : 80,
    paddingLeft: MARGIN,
    paddingRight: ROW_END,
  },
  shaded: { backgroundColor: legacyColors.alternateRow },
  texts: { flex: 1 },
  name: { ...textStyles.heading, lineHeight: 20 },
  detail: { color: colors.medium_slate },
  date: { color: colors.medium_slate, fontSize: 11, marginTop: 2 },
});
