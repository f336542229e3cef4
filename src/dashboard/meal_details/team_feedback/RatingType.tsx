import { SmileyIcon } from 'phosphor-react-native/src/icons/Smiley';
import { SmileyMehIcon } from 'phosphor-react-native/src/icons/SmileyMeh';
import { SmileySadIcon } from 'phosphor-react-native/src/icons/SmileySad';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { StyleSheet, View } from 'react-native';

import { optimizeCloudinaryHref } from '@/dashboard/state/dishImages';
import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';
import type { TeamEntry } from './teamEntries';

/** What an entry rates, and how: a dish with a thumb, or a partner's menu with a face. */
export function RatingType({ item }: { item: TeamEntry }) {
  return (
    <View style={styles.card}>
      {item.menuItemName ? <MenuItemRating item={item} /> : <MealExperienceRating item={item} />}
    </View>
  );
}

function MenuItemRating({ item }: { item: TeamEntry }) {
  const uri = optimizeCloudinaryHref(item.itemImageUrl, { quality: 'auto:low', width: 100 });
  return (
    <>
      <Image isOptimized source={{ uri }} style={styles.picture} />
      <View style={styles.texts}>
        <Text style={styles.kind}>{item.category?.toUpperCase()}</Text>
        <Text numberOfLines={1} style={textStyles.strong}>
          {item.menuItemName}
        </Text>
        <Text numberOfLines={1} style={styles.partner}>
          {item.vendorName}
        </Text>
      </View>
      <View
        accessibilityLabel={item.isPositive ? 'Liked' : 'Disliked'}
        accessibilityRole="image"
        accessible
        style={[styles.badge, !item.isPositive && styles.turned]}
      >
        <ThumbsUpIcon color={colors.secondary.s0} size={18} weight="fill" />
      </View>
    </>
  );
}

function faceOf(isPositive: boolean | null) {
  if (isPositive === null) return { Face: SmileyMehIcon, name: 'Neutral face' };
  return isPositive ? { Face: SmileyIcon, name: 'Happy face' } : { Face: SmileySadIcon, name: 'Sad face' };
}

function MealExperienceRating({ item }: { item: TeamEntry }) {
  const { Face, name } = faceOf(item.isPositive);
  return (
    <>
      <View style={[styles.texts, styles.withoutPicture]}>
        <Text style={styles.kind}>CULINARY PARTNER</Text>
        <Text numberOfLines={1} style={textStyles.heading}>
          {item.vendorName}
        </Text>
      </View>
      <View accessibilityLabel={name} accessibilityRole="image" accessible>
        <Face color={colors.secondary.s900} size={38} weight="light" />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 8,
    flexDirection: 'row',
    gap: 10,
    minHeight: 61,
    paddingLeft: 6,
    paddingRight: 10,
    ...shadows.touch,
  },
  picture: { borderRadius: 8, height: 49, width: 51 },
  texts: { flex: 1 },
  withoutPicture: { paddingLeft: 6 },
  kind: { ...textStyles.label, color: colors.secondary.s600, fontSize: fontSizes.xxsmall },
  partner: { ...textStyles.caption, color: colors.secondary.s600 },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s900,
    borderRadius: 18,
    height: 35,
    justifyContent: 'center',
    width: 35,
  },
  turned: { transform: [{ rotate: '180deg' }] },
});
