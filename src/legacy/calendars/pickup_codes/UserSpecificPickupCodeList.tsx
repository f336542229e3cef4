import { SectionList, StyleSheet, View } from 'react-native';

import { formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import type {
  AdminPickupCodeUser,
  PickupCodeRow,
} from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { fontFamilies, textStyles } from '@/ui/theme/theme';
import { MARGIN } from '../../widgets/spacing';
import { boxStyles, CodeAndDish, LocationName } from './boxParts';

/** One person's boxes by meal type. In a large company, there can be hundreds of unordered last-minute boxes. */
export function UserSpecificPickupCodeList({ meals }: Pick<AdminPickupCodeUser, 'meals'>) {
  return (
    <SectionList
      contentContainerStyle={styles.content}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <Box box={item} />}
      renderSectionHeader={({ section }) => (
        <Text accessibilityRole="header" style={styles.mealType}>
          {section.key.toUpperCase()}
        </Text>
      )}
      sections={meals.map(([key, data]) => ({ key, data }))}
      stickySectionHeadersEnabled={false}
      style={styles.list}
      // Only a focusable list can be scrolled with the keyboard.
      tabIndex={0}
    />
  );
}

function Box({ box }: { box: PickupCodeRow }) {
  return (
    <View accessible style={[boxStyles.card, styles.card]} testID="pickup-code-card">
      <View style={styles.line}>
        <Text style={boxStyles.name}>
          {formatDateWithTimezone({
            date: box.mealTime,
            format: TIME_FORMATS.hmmA,
            timezoneValue: box.timezone,
          })}
        </Text>
        <Text numberOfLines={1} style={styles.partner}>
          {box.vendor.name}
        </Text>
      </View>
      <LocationName locationName={box.locationName} />
      <CodeAndDish box={box} />
      <Text style={boxStyles.eater}>{box.eaterName}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { backgroundColor: colors.bgShaded, flex: 1 },
  content: { paddingBottom: MARGIN, paddingHorizontal: MARGIN },
  mealType: {
    ...textStyles.captionStrong,
    color: colors.medium_slate,
    letterSpacing: 0.5,
    marginTop: MARGIN,
  },
  card: { marginTop: 8, rowGap: 6 },
  line: { alignItems: 'center', columnGap: 8, flexDirection: 'row' },
  partner: { color: colors.medium_slate, flex: 1, fontFamily: fontFamilies.MetricRegularItalic },
});
