import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { LockIcon } from 'phosphor-react-native/src/icons/Lock';
import { MedalIcon } from 'phosphor-react-native/src/icons/Medal';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { ToteSimpleIcon } from 'phosphor-react-native/src/icons/ToteSimple';
import { StyleSheet, View } from 'react-native';

import type { MenuItem } from '@/dashboard/state/records';
import { OvButton } from '@/ui/buttons/OvButton';
import { triggerVibration } from '@/ui/haptics';
import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';
import { ExtendedAvailabilityIconAndModal } from './ExtendedAvailabilityIconAndModal';
import { useMenuItemImageState } from './useMenuItemImageState';

interface MenuItemImageProps {
  isLargeCard?: boolean;
  isLocked: boolean;
  /** The upright picture beside the dish's name. */
  isMealDetails?: boolean;
  item: MenuItem;
}

/** The dish's picture with its badges, the heart, and the ordered quantity. */
export function MenuItemImage({
  isLargeCard = false,
  isLocked,
  isMealDetails = false,
  item,
}: MenuItemImageProps) {
  const { hasOrders, image, isRecommended, markAsFavorite, quantity, showLockedIcon, showSdoItemToolTip } =
    useMenuItemImageState(item);
  const showQuantity = isMealDetails ? item.isDelivered : item.isAfterMealAndOrderingClosed;
  const QuantityIcon = isMealDetails ? CheckIcon : ToteSimpleIcon;
  return (
    <View
      style={[
        styles.frame,
        isLargeCard && styles.largeFrame,
        isMealDetails && styles.uprightFrame,
        showLockedIcon && styles.night,
      ]}
    >
      <Image
        isOptimized
        plateStyle={isMealDetails ? styles.smallPlate : styles.plate}
        priority="high"
        source={{ uri: image }}
        style={[styles.picture, (isLocked || hasOrders) && styles.dimmed]}
      />
      {showLockedIcon && (
        <View style={styles.middle}>
          <LockIcon
            color={colors.secondary.s0}
            size={isLargeCard ? 70 : isMealDetails ? 50 : 56}
            weight="fill"
          />
        </View>
      )}
      {(isRecommended || item.isNew || showSdoItemToolTip) && (
        <View style={[styles.marks, isMealDetails && styles.stackedMarks]}>
          {isRecommended && <RecommendedMark isLabelled={isLargeCard} />}
          {item.isNew && (
            <View
              accessibilityLabel="New"
              accessibilityRole="image"
              accessible
              style={[styles.mark, styles.newMark]}
            >
              <SparkleIcon color={colors.primary.p500} size={17} weight="fill" />
            </View>
          )}
          {showSdoItemToolTip && <ExtendedAvailabilityIconAndModal />}
        </View>
      )}
      <FavoriteButton isLargeCard={isLargeCard} item={item} markAsFavorite={markAsFavorite} />
      {hasOrders && (
        <View style={styles.middle}>
          {showQuantity ? (
            <View style={styles.orderedPill}>
              <QuantityIcon color={colors.secondary.s0} size={16} weight={isMealDetails ? 'bold' : 'fill'} />
              <Text style={styles.orderedQuantity}>{quantity}x</Text>
            </View>
          ) : (
            <View style={styles.orderedMark}>
              <CheckIcon color={colors.secondary.s0} size={20} weight="bold" />
            </View>
          )}
        </View>
      )}
    </View>
  );
}

const RecommendedMark = ({ isLabelled }: { isLabelled: boolean }) => (
  <View
    accessibilityLabel="Recommended"
    accessibilityRole="image"
    accessible
    style={[styles.mark, styles.recommendedMark, isLabelled && styles.labelledMark]}
  >
    <MedalIcon color={colors.warning.w50} size={17} weight="fill" />
    {isLabelled && <Text style={styles.recommended}>RECOMMENDED</Text>}
  </View>
);

interface FavoriteButtonProps {
  isLargeCard: boolean;
  item: MenuItem;
  markAsFavorite: () => void;
}

function FavoriteButton({ isLargeCard, item: { isFavorite, name }, markAsFavorite }: FavoriteButtonProps) {
  return (
    <OvButton
      accessibilityLabel={isFavorite ? `Remove ${name} from favorites` : `Add ${name} to favorites`}
      hitSlop={20}
      onClick={() => {
        triggerVibration();
        markAsFavorite();
      }}
      style={[styles.heart, isLargeCard && styles.largeHeart]}
    >
      <HeartIcon
        color={isFavorite ? colors.primary.p500 : colors.secondary.s900}
        size={isLargeCard ? 22 : 16}
        weight={isFavorite ? 'fill' : 'regular'}
      />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  frame: { backgroundColor: colors.background.b0, height: 130 },
  largeFrame: { height: 200 },
  uprightFrame: { borderRadius: 8, height: 132, overflow: 'hidden', width: 106 },
  // Darkens the picture, so that the white lock is visible.
  night: { backgroundColor: colors.secondary.s900 },
  picture: { flex: 1 },
  dimmed: { opacity: 0.7 },
  plate: { height: 102, width: 106 },
  smallPlate: { height: 80, width: 90 },
  middle: {
    alignItems: 'center',
    inset: 0,
    justifyContent: 'center',
    pointerEvents: 'none',
    position: 'absolute',
  },
  marks: { flexDirection: 'row', gap: 5, left: 8, position: 'absolute', top: 8 },
  stackedMarks: { flexDirection: 'column', gap: 3, left: 6 },
  mark: {
    alignItems: 'center',
    borderRadius: 13,
    flexDirection: 'row',
    height: 26,
    justifyContent: 'center',
    minWidth: 26,
    ...shadows.touch,
  },
  newMark: { backgroundColor: colors.secondary.s0 },
  recommendedMark: { backgroundColor: colors.secondary.s900 },
  labelledMark: { gap: 4, paddingHorizontal: 10 },
  recommended: { ...textStyles.captionStrong, color: colors.secondary.s0, letterSpacing: 0.5 },
  heart: {
    backgroundColor: colors.secondary.s0,
    borderRadius: 16,
    height: 26,
    position: 'absolute',
    right: 8,
    top: 8,
    width: 26,
    ...shadows.touch,
  },
  largeHeart: { height: 32, width: 32 },
  orderedMark: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s900,
    borderColor: colors.secondary.s0,
    borderRadius: 20,
    borderWidth: 2,
    height: 40,
    justifyContent: 'center',
    width: 40,
    ...shadows.touch,
  },
  orderedPill: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s900,
    borderColor: colors.secondary.s0,
    borderRadius: 16,
    borderWidth: 2,
    flexDirection: 'row',
    gap: 6,
    height: 32,
    justifyContent: 'center',
    minWidth: 60,
    ...shadows.touch,
  },
  orderedQuantity: { ...textStyles.bold, color: colors.secondary.s0, fontSize: fontSizes.small },
});
