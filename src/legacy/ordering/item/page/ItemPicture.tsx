import type { Icon } from 'phosphor-react-native';
import { PepperIcon } from 'phosphor-react-native/src/icons/Pepper';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { ThermometerSimpleIcon } from 'phosphor-react-native/src/icons/ThermometerSimple';
import { StyleSheet, View } from 'react-native';

import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { MEAL_ITEM_IMAGE_CLOUDINARY_WIDTH } from '../../../constants';
import type { PantrioItem } from '../../../state/pantrio/pantrioRecords';
import { RestrictedSavorixViewWrapper } from '../../../widgets/accessWrappers';
import { MealItemSavorix } from './MealItemSavorix';

export const PICTURE_HEIGHT = 200;

/** The dish across the page, with its badges and its score. */
export function ItemPicture({ mealItem }: { mealItem: PantrioItem }) {
  const { image, isNew, isServedAtRoomTemperature, isSpicy, savorix } = mealItem;
  return (
    <View style={styles.frame}>
      <ItemImage href={image} />
      <View style={styles.badges}>
        {isSpicy && <Badge bgColor="#F17400" icon={PepperIcon} textColor={colors.black} title="Spicy" />}
        {isNew && <Badge bgColor="#bf33ff" icon={SparkleIcon} textColor={colors.black} title="New" />}
        {isServedAtRoomTemperature && (
          <Badge bgColor="#0011EE" icon={ThermometerSimpleIcon} title="Room temp" />
        )}
      </View>
      <RestrictedSavorixViewWrapper savorix={savorix}>
        {() => (
          <View style={styles.score}>
            <MealItemSavorix savorix={savorix} />
          </View>
        )}
      </RestrictedSavorixViewWrapper>
    </View>
  );
}

const ItemImage = ({ href }: { href?: string | null }) => (
  <Image source={{ uri: href ?? '' }} style={styles.image} width={MEAL_ITEM_IMAGE_CLOUDINARY_WIDTH} />
);

interface BadgeProps {
  bgColor: string;
  icon: Icon;
  textColor?: string;
  title: string;
}

function Badge({ bgColor, icon: BadgeIcon, textColor = colors.bgUnshaded, title }: BadgeProps) {
  return (
    <View style={[styles.badge, { backgroundColor: bgColor }]}>
      <BadgeIcon color={textColor} size={12} weight="fill" />
      <Text style={[styles.title, { color: textColor }]}>{title}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { height: PICTURE_HEIGHT },
  image: { flex: 1 },
  badges: { columnGap: 6, flexDirection: 'row', left: 16, position: 'absolute', top: 12 },
  badge: {
    alignItems: 'center',
    borderRadius: 12,
    columnGap: 4,
    flexDirection: 'row',
    height: 24,
    paddingHorizontal: 10,
  },
  title: { ...textStyles.bold, fontSize: fontSizes.xsmall },
  score: { bottom: 12, left: 16, position: 'absolute' },
});
