import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import type { MenuItem } from '@/dashboard/state/records';
import { OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { NameOnBoxesDrawer } from './NameOnBoxesDrawer';
import { useNameOnItemState } from './useNameOnItemState';

interface NameOnItemProps {
  isLargeCard?: boolean;
  isMealDetails?: boolean;
  item: MenuItem;
  style?: StyleProp<ViewStyle>;
}

/** The name on the dish's box. A tap opens the names of all its boxes. */
export function NameOnItem({ isLargeCard = false, isMealDetails = false, item, style }: NameOnItemProps) {
  const {
    handleClose,
    handleOnItemClick,
    isPlacingOrderLoading,
    nameToDisplayOnItemCard,
    showModal,
    showNameOnBoxes,
    userOrder,
  } = useNameOnItemState(item);
  if (!showNameOnBoxes) return null;
  return (
    <>
      <OvButton
        accessibilityLabel={`Names on the boxes of ${item.name}: ${nameToDisplayOnItemCard}`}
        childrenContainerStyle={[styles.content, isPlacingOrderLoading && styles.dimmed]}
        disabled={isPlacingOrderLoading}
        onClick={handleOnItemClick}
        style={[styles.pill, isLargeCard || isMealDetails ? styles.wide : styles.narrow, style]}
      >
        <Text numberOfLines={1} style={styles.name}>
          {nameToDisplayOnItemCard}
        </Text>
        <PencilSimpleIcon color={colors.secondary.s900} size={11} style={styles.pencil} weight="bold" />
      </OvButton>
      <NameOnBoxesDrawer handleClose={handleClose} isVisible={showModal} userOrder={userOrder} />
    </>
  );
}

const styles = StyleSheet.create({
  pill: {
    backgroundColor: colors.secondary.s100,
    borderRadius: 13,
    height: 20,
    opacity: 1,
    paddingHorizontal: 5,
  },
  narrow: { height: 18, width: 60 },
  wide: { alignSelf: 'flex-start', height: 25, maxWidth: 124, paddingHorizontal: 10 },
  content: { alignItems: 'center', flexDirection: 'row', gap: 3, maxWidth: '100%' },
  dimmed: { opacity: 0.3 },
  pencil: { flexShrink: 0 },
  name: { ...textStyles.label, flexShrink: 1, fontSize: fontSizes.xsmallMid },
});
