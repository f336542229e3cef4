import { ThumbsDownIcon } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { StyleSheet, View } from 'react-native';

import { selectQuickRateModalState, setRatedItemBannerState } from '@/dashboard/data/quick_rate/ratingsSlice';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { OvButton } from '@/ui/buttons/OvButton';
import { useChangeUnderFinger } from '@/ui/doubleTaps';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

function selectShownItem(state: V3State) {
  const { ratedItem, showRatedItemBanner } = selectQuickRateModalState(state);
  return showRatedItemBanner && ratedItem.name !== undefined ? ratedItem : null;
}

/** Acknowledges the thumb that opened the drawer. */
export function RatedItemBanner() {
  const dispatch = useV3Dispatch();
  const item = useV3Selector(selectShownItem);
  // Everything below the banner moves up when it disappears.
  useChangeUnderFinger(item);
  if (!item) return null;
  const Thumb = item.isLiked ? ThumbsUpIcon : ThumbsDownIcon;
  return (
    <View style={styles.banner}>
      <View style={[styles.badge, { backgroundColor: item.isLiked ? colors.success.s25 : colors.error.e25 }]}>
        <Thumb color={colors.secondary.s900} size={18} />
      </View>
      <Text style={styles.message}>
        {item.isLiked ? 'Glad you liked the' : "Sorry to hear you didn't like the"}{' '}
        <Text style={textStyles.strong}>{item.name}</Text> from{' '}
        <Text style={textStyles.strong}>{item.vendorName}</Text>. Tell us more about this menu!
      </Text>
      <OvButton
        accessibilityLabel="Dismiss"
        height={15}
        onClick={() => dispatch(setRatedItemBannerState(false))}
        width={15}
      >
        <XIcon color={colors.secondary.s0} size={15} weight="bold" />
      </OvButton>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s900,
    borderRadius: 12,
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: 10,
    marginTop: 10,
    minHeight: 90,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  badge: {
    alignItems: 'center',
    borderColor: colors.secondary.s0,
    borderRadius: 17,
    borderWidth: 3,
    height: 34,
    justifyContent: 'center',
    width: 34,
  },
  message: { color: colors.secondary.s0, flex: 1, lineHeight: 20 },
});
