import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import { StyleSheet, View } from 'react-native';

import { cents_to_dollars_display } from '@/core/values/money';
import { OvButton } from '@/ui/buttons/OvButton';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import type { OrderReviewState } from './useOrderReviewState';

interface FooterButtonsProps {
  state: OrderReviewState;
  /** True if these buttons are inside the order review. */
  showReviewModal: boolean;
  toggleReview: () => void;
  handleSaveOrder: () => void;
}

/** An order that the company doesn't pay in full can only be submitted from its review. */
export function FooterButtons({ handleSaveOrder, showReviewModal, state, toggleReview }: FooterButtonsProps) {
  const { isSubmitDisabled, showOrderTotal, submitButtonText } = state;
  const buyIn = !isSubmitDisabled && state.buyIn > 0 ? ` (${cents_to_dollars_display(state.buyIn)})` : '';
  const Caret = showReviewModal ? CaretDownIcon : CaretUpIcon;
  return (
    <View style={styles.row}>
      <OvButton
        aria-expanded={showReviewModal}
        borderColor={colors.brand_base}
        label="Review Order"
        onClick={toggleReview}
        style={[styles.button, styles.review]}
        variant="outline"
      >
        <Caret color={colors.brand_base} size={14} weight="bold" />
      </OvButton>
      {(showReviewModal || !showOrderTotal) && (
        <OvButton
          disabled={isSubmitDisabled}
          label={submitButtonText + buyIn}
          labelStyle={buyIn !== '' && styles.longLabel}
          onClick={handleSaveOrder}
          style={[styles.button, isSubmitDisabled && styles.disabled]}
          variant="primary"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { columnGap: 8, flexDirection: 'row' },
  button: { flex: 1, minHeight: 48, paddingHorizontal: 6 },
  review: { columnGap: 6, flexDirection: 'row' },
  longLabel: { fontSize: fontSizes.small, lineHeight: 16 },
  disabled: { opacity: 0.5 },
});
