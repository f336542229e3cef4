import { PepperIcon } from 'phosphor-react-native/src/icons/Pepper';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { ThermometerSimpleIcon } from 'phosphor-react-native/src/icons/ThermometerSimple';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Image } from '@/ui/pictures/CachedImage';
import { colors } from '@/ui/theme/legacyTheme';
import { MEAL_ITEM_IMAGE_CLOUDINARY_WIDTH } from '../constants';

interface MealItemImageAndIndicatorsProps {
  image?: string | null;
  isNew?: boolean;
  isSpicy?: boolean;
  isServedAtRoomTemperature?: boolean;
  /** Sets the width. The height is the same. */
  style: StyleProp<ViewStyle>;
}

/** The picture in a dish's row. */
export function MealItemImageAndIndicators({
  image,
  isNew,
  isSpicy,
  isServedAtRoomTemperature,
  style,
}: MealItemImageAndIndicatorsProps) {
  return (
    <View style={style}>
      <Image source={{ uri: image ?? '' }} style={styles.picture} width={MEAL_ITEM_IMAGE_CLOUDINARY_WIDTH} />
      <View style={styles.indicators}>
        {isNew && <Indicator color={colors.brand_base} Icon={SparkleIcon} label="New" />}
        {isSpicy && <Indicator color="#F17400" Icon={PepperIcon} label="Spicy" />}
        {isServedAtRoomTemperature && (
          <Indicator color="#0011EE" Icon={ThermometerSimpleIcon} label="Room temp" />
        )}
      </View>
    </View>
  );
}

function Indicator({ Icon, color, label }: { Icon: typeof PepperIcon; color: string; label: string }) {
  return (
    <View accessibilityLabel={label} accessibilityRole="image" accessible style={styles.indicator}>
      <Icon color={color} size={13} weight="fill" />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { aspectRatio: 1, borderRadius: 12, width: '100%' },
  indicators: { columnGap: 3, flexDirection: 'row', left: 4, position: 'absolute', top: 4 },
  indicator: {
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderRadius: 10,
    height: 20,
    justifyContent: 'center',
    width: 20,
  },
});
