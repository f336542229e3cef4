/*
 * Draws one catering meal as a pressable card, with the picture on the left and the texts beside
 * it. It holds no state and leaves the press to its caller. The name is cut after two lines, the
 * partner and the cuisines after one, so long texts can't stretch a card far.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { useCuisineTags } from '@/dashboard/common/tagNames';
import { Image } from '@/ui/pictures/CachedImage';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { fontFamilies, textStyles } from '@/ui/theme/theme';
import type { CateringMeal } from '../../state/catering/cateringRecords';
import { formatTimeWithTimezone } from '../../widgets/dateFormatters';

/**
 * Also the row's minimum height, so the picture, which stretches to the height of the row, is at
 * least as tall as it is wide.
 */
const PICTURE_WIDTH = 90;

/**
 * The keys must equal `meal.status` exactly, including capitals and spaces. Another status gives
 * `undefined`: its square has no colour, but its name still shows.
 */
const STATUS_COLORS: Partial<Record<string, string>> = {
  Delivered: colors.preference_might_like,
  'In progress': colors.electric_lav,
  Locked: colors.medium_slate,
};

/** One meal's card in the calendar. */
export function Meals({ meal, onPress }: { meal: CateringMeal; onPress: () => void }) {
  // When no tag yields a name, the join gives an empty string and the line is left out, together
  // with its gap.
  const cuisines = useCuisineTags({ tagIds: meal.tags }).join(', ');
  // Uses the meal's own time zone, not the phone's. A meal at 12:00 there reads "12:00pm" for a
  // user in another zone too.
  const time = formatTimeWithTimezone(meal.time, meal.timezone.time_zone, 'h:mma');
  return (
    <Card style={styles.card}>
      <TouchableOpacity accessibilityRole="button" activeOpacity={0.6} onPress={onPress} style={styles.row}>
        <Image source={{ uri: meal.vendor.image ?? '' }} style={styles.picture} width={300} />
        <View style={styles.texts}>
          <View style={styles.firstLine}>
            <Text style={styles.note}>{`${meal.meal_type}  ${time}`}</Text>
            <View style={styles.status}>
              <View style={[styles.square, { backgroundColor: STATUS_COLORS[meal.status] }]} />
              <Text style={styles.statusName}>{meal.status}</Text>
            </View>
          </View>
          <Text numberOfLines={2} style={styles.name}>
            {meal.meal_name}
          </Text>
          <Text numberOfLines={1} style={styles.vendor}>
            By {meal.vendor.name}
          </Text>
          {cuisines !== '' && (
            <Text numberOfLines={1} style={styles.note}>
              {cuisines}
            </Text>
          )}
        </View>
      </TouchableOpacity>
    </Card>
  );
}

/**
 * `firstLine` wraps, so with a large font the status moves below the time instead of being
 * squeezed.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  row: { flexDirection: 'row', minHeight: PICTURE_WIDTH },
  picture: { width: PICTURE_WIDTH },
  texts: { flex: 1, padding: 12, rowGap: 2 },
  firstLine: { columnGap: 6, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  status: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  square: { height: 7, width: 7 },
  statusName: { ...textStyles.caption, ...textStyles.bold },
  note: { ...textStyles.caption, color: colors.medium_slate },
  name: { ...textStyles.heading, lineHeight: 20, marginTop: 2 },
  vendor: { color: colors.medium_slate, fontFamily: fontFamilies.MetricRegularItalic },
});
