import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { MARGIN } from '../../widgets/spacing';
import { useRatingOrderingViewToggleBarState } from './useRatingOrderingViewToggleBarState';

const WHILE_RATING = {
  Icon: ForkKnifeIcon,
  button: 'Order More',
  label: 'Last Minute Ordering is still available',
};
const WHILE_ORDERING = { Icon: ThumbsUpIcon, button: 'Rate Now', label: 'Continue rating?' };

/** Switches between rating a delivered order and ordering what is left of its meal. */
export function RatingOrderingViewToggleBar({ askToAbandonChanges }: { askToAbandonChanges: () => void }) {
  const { handleOrderModalState, isModalInRatingState, showBanner } =
    useRatingOrderingViewToggleBarState(askToAbandonChanges);
  if (!showBanner) return null;
  const { Icon, button, label } = isModalInRatingState ? WHILE_RATING : WHILE_ORDERING;
  return (
    <View style={styles.bar}>
      <Text style={styles.label}>{label}</Text>
      <TouchableOpacity accessibilityRole="button" onPress={handleOrderModalState} style={styles.target}>
        <View style={styles.button}>
          <Text style={textStyles.strong}>{button}</Text>
          <Icon color={colors.brand_base} size={14} weight="fill" />
        </View>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    backgroundColor: colors.warning_25,
    columnGap: 12,
    flexDirection: 'row',
    paddingHorizontal: MARGIN,
    paddingVertical: 2,
  },
  label: { ...textStyles.label, flex: 1, lineHeight: 17 },
  target: { justifyContent: 'center', minHeight: 44 },
  button: {
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderColor: colors.brand_base,
    borderRadius: 16,
    borderWidth: 1,
    columnGap: 6,
    flexDirection: 'row',
    justifyContent: 'center',
    minHeight: 32,
    minWidth: 112,
    paddingHorizontal: 10,
  },
});
