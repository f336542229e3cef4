import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { ThermometerSimpleIcon } from 'phosphor-react-native/src/icons/ThermometerSimple';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';

import { useCuisineTags } from '@/dashboard/common/tagNames';
import type { MenuItem } from '@/dashboard/state/records';
import { OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { useMenuItemCpAndCuisineState } from './useMenuItemCpAndCuisineState';

interface MenuItemCpAndCuisineProps {
  isLargeCard?: boolean;
  isMealDetails?: boolean;
  item: MenuItem;
  style?: StyleProp<ViewStyle>;
}

export function MenuItemCpAndCuisine({
  isLargeCard = false,
  isMealDetails = false,
  item,
  style,
}: MenuItemCpAndCuisineProps) {
  const cuisine = useCuisineTags({ tagIds: item.tags }).join(', ');
  if (isLargeCard) return <LargeForm cuisine={cuisine} item={item} style={style} />;
  const { name } = item.vendor;
  if (isMealDetails) {
    return (
      <View style={style}>
        <Text numberOfLines={1} style={styles.text}>
          {name}
        </Text>
        {cuisine !== '' && (
          <Text numberOfLines={1} style={styles.text}>
            {cuisine}
          </Text>
        )}
      </View>
    );
  }
  const nameWidth = getWidthForString(name);
  return (
    <View style={[styles.row, style]}>
      <Text numberOfLines={1} style={[styles.text, { maxWidth: nameWidth }]}>
        {name}
      </Text>
      {cuisine !== '' && (
        <>
          {name !== '' && <View style={styles.dot} />}
          <Text numberOfLines={1} style={[styles.text, { maxWidth: LINE_WIDTH - nameWidth }]}>
            {cuisine}
          </Text>
        </>
      )}
    </View>
  );
}

const LINE_WIDTH = 206;

/** The name is as wide as its text, but at most half of the line. */
const getWidthForString = (text: string) => Math.min(LINE_WIDTH / 2, 16 * text.length);

function LargeForm({ cuisine, item, style }: MenuItemCpAndCuisineProps & { cuisine: string }) {
  const { markAsFavorite } = useMenuItemCpAndCuisineState(item);
  const { width } = useWindowDimensions();
  const { isServedAtRoomTemperature, vendor } = item;
  const { isFavorite = false, name } = vendor;
  return (
    <View style={[styles.large, style]}>
      <View style={styles.row}>
        <Text numberOfLines={3} style={[styles.partner, { maxWidth: width - 120 }]}>
          {name}
        </Text>
        {name !== '' && (
          <OvButton
            accessibilityLabel={isFavorite ? `Remove ${name} from favorites` : `Add ${name} to favorites`}
            height={17}
            onClick={markAsFavorite}
            width={16}
          >
            <HeartIcon
              color={isFavorite ? colors.primary.p500 : colors.secondary.s600}
              size={17}
              weight={isFavorite ? 'fill' : 'regular'}
            />
          </OvButton>
        )}
      </View>
      <View style={styles.row}>
        {cuisine !== '' && (
          <View style={[styles.chip, isServedAtRoomTemperature && { maxWidth: width - 200 }]}>
            <Text numberOfLines={2} style={styles.chipText}>
              {cuisine}
            </Text>
          </View>
        )}
        {isServedAtRoomTemperature && (
          <>
            {cuisine !== '' && <View style={styles.divider} />}
            <View style={styles.chip}>
              <ThermometerSimpleIcon color={colors.secondary.s600} size={13} weight="bold" />
              <Text style={styles.chipText}>Room Temp.</Text>
            </View>
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 5 },
  text: { ...textStyles.caption, color: colors.secondary.s700, lineHeight: 14 },
  dot: { backgroundColor: colors.secondary.s400, borderRadius: 2, height: 4, width: 4 },
  large: { gap: 10 },
  partner: { ...textStyles.label, fontSize: fontSizes.default },
  chip: {
    alignItems: 'center',
    borderColor: colors.secondary.s300,
    borderRadius: 20,
    borderWidth: 1,
    flexDirection: 'row',
    flexShrink: 1,
    gap: 4,
    minHeight: 22,
    paddingHorizontal: 10,
  },
  chipText: { ...textStyles.caption, color: colors.secondary.s700, lineHeight: 16 },
  divider: { backgroundColor: colors.secondary.s300, height: 22, width: 1 },
});
