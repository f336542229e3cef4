import { StyleSheet, View } from 'react-native';

import {
  closeModal,
  selectIsOrderPlacedModalVisible,
} from '@/dashboard/state/overlays/orderPlacedModalSlice';
import { updateUserOrderPlacePopupViewed } from '@/dashboard/state/user/userSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { keepTogether } from '@/ui/keepTogether';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

export function useOrderPlacedModalState() {
  const dispatch = useV3Dispatch();
  const isVisible = useV3Selector(selectIsOrderPlacedModalVisible);
  const onClose = () => {
    void dispatch(updateUserOrderPlacePopupViewed());
    dispatch(closeModal());
  };
  return { isVisible, onClose };
}

/** Shown after the user's first order, because there is no checkout. */
export function OrderedPlacedModal() {
  const { isVisible, onClose } = useOrderPlacedModalState();
  return (
    <BottomDrawer height={400} ignoresBackButton isVisible={isVisible} label="Order placed" onClose={onClose}>
      <View style={styles.sheet}>
        <Illustration name="orderPlaced" />
        <Text accessibilityRole="header" style={styles.title}>
          Order Placed!
        </Text>
        <Text style={styles.text}>
          With <Text style={styles.strong}>One-Click Ordering</Text>
          {keepTogether(', your item has been ordered. No order checkout required.')}
        </Text>
        <Text style={styles.text}>You can update your order anytime before the order deadline.</Text>
        <OvButton
          height={48}
          label="OK"
          onClick={onClose}
          style={styles.button}
          variant={BUTTON_TYPES.primary}
          width="50%"
        />
      </View>
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  sheet: { alignItems: 'center', flexGrow: 1, justifyContent: 'center', padding: 24 },
  title: { ...textStyles.bold, fontSize: fontSizes.xxlarge, marginTop: 20 },
  text: {
    ...textStyles.paragraph,
    color: colors.secondary.s700,
    marginTop: 12,
    maxWidth: 280,
    textAlign: 'center',
  },
  strong: { ...textStyles.bold, color: colors.secondary.s900 },
  button: { marginTop: 24 },
});
