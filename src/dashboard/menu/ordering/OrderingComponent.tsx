import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { useLayoutEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import type { MenuItem } from '@/dashboard/state/records';
import { OvButton } from '@/ui/buttons/OvButton';
import { DOUBLE_TAP_MS } from '@/ui/doubleTaps';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { BusyRing } from './BusyRing';
import { useCalendarListItemCardState } from './useCalendarListItemCardState';

interface OrderingComponentProps {
  isLargeCard?: boolean;
  isMealDetails?: boolean;
  item: MenuItem;
}

/** The ordering control of a dish: a button until it's ordered, then a stepper. */
export function OrderingComponent({
  isLargeCard = false,
  isMealDetails = false,
  item,
}: OrderingComponentProps) {
  const { dialog, press, ...state } = useCalendarListItemCardState(item, isLargeCard);
  const changedAt = useRef(-Infinity);
  const hasJustChanged = () => performance.now() - changedAt.current < DOUBLE_TAP_MS;
  const isOrdered = state.quantity > 0;
  // Notes every switch between button and stepper, even if a load has caused it: another button then lies under the
  // finger.
  useLayoutEffect(
    () => () => {
      changedAt.current = performance.now();
    },
    [isOrdered],
  );
  const order = () => {
    // On a busy phone, both halves of a double tap can arrive before the stepper is drawn, and would order two boxes. On
    // the meal details page the button is a plus, so there each tap counts.
    if (!isMealDetails && hasJustChanged()) return;
    changedAt.current = performance.now();
    press(true);
  };
  // The minus appears where the word "Order" was, so a double tap on "Order" would cancel the order again. The plus
  // stays in place, so each tap on it counts.
  const decrease = () => {
    if (!hasJustChanged()) press(false);
  };
  const increase = () => {
    // A user who has pressed the plus has seen the stepper, so a quick tap on the minus is on purpose.
    changedAt.current = -Infinity;
    press(true);
  };
  return (
    <>
      {isOrdered ? (
        <Stepper {...state} decrease={decrease} increase={increase} name={item.name} />
      ) : (
        <OrderButton {...state} isLabelled={!isMealDetails} name={item.name} order={order} />
      )}
      {dialog}
    </>
  );
}

type ControlState = Omit<ReturnType<typeof useCalendarListItemCardState>, 'dialog' | 'press'>;

interface OrderButtonProps extends ControlState {
  isLabelled: boolean;
  name: string;
  order: () => void;
}

function OrderButton({ isBusy, isIncrementDisabled, isLabelled, isPageBusy, name, order }: OrderButtonProps) {
  return (
    <OvButton
      accessibilityLabel={`Order ${name}`}
      childrenContainerStyle={styles.row}
      disabled={isIncrementDisabled || isPageBusy || isBusy}
      hitSlop={TOUCH_MARGIN}
      onClick={order}
      style={[
        styles.orderButton,
        isLabelled && styles.labelledButton,
        // The button that shows the spinner fades what is behind it.
        isIncrementDisabled || (isPageBusy && !isBusy) ? styles.faded : styles.clear,
      ]}
    >
      {isLabelled && <Text style={[styles.label, isBusy && styles.behindSpinner]}>Order</Text>}
      <View style={[styles.circle, styles.plus, isBusy && styles.behindSpinner]}>
        <PlusIcon color={colors.secondary.s0} size={14} weight="bold" />
      </View>
      {isBusy && (
        <ActivityIndicator aria-hidden color={colors.secondary.s900} size="small" style={styles.spinner} />
      )}
    </OvButton>
  );
}

interface StepperProps extends ControlState {
  decrease: () => void;
  increase: () => void;
  name: string;
}

function Stepper({
  decrease,
  increase,
  isBusy,
  isDecrementDisabled,
  isIncrementDisabled,
  isPageBusy,
  name,
  quantity,
}: StepperProps) {
  const ordered = `${name}: ${quantity} ordered`;
  const DecreaseIcon = quantity === 1 ? TrashIcon : MinusIcon;
  return (
    <View style={[styles.stepper, isDecrementDisabled && isIncrementDisabled && styles.faded]}>
      <OvButton
        accessibilityLabel={`${ordered}, ${quantity === 1 ? 'cancel the order' : 'remove one'}`}
        disabled={isDecrementDisabled || isPageBusy || isBusy}
        hitSlop={TOUCH_MARGIN}
        onClick={decrease}
        style={[styles.circle, styles.minus, isBusy || isDecrementDisabled ? styles.faint : styles.clear]}
      >
        <DecreaseIcon color={colors.secondary.s900} size={14} weight="bold" />
      </OvButton>
      <BusyRing isBusy={isBusy}>
        <Text style={styles.number}>{quantity}</Text>
      </BusyRing>
      <OvButton
        accessibilityLabel={`${ordered}, add one more`}
        disabled={isIncrementDisabled || isPageBusy || isBusy}
        hitSlop={TOUCH_MARGIN}
        onClick={increase}
        style={[
          styles.circle,
          styles.plus,
          isBusy || isIncrementDisabled || isPageBusy ? styles.faded : styles.clear,
        ]}
      >
        <PlusIcon color={colors.secondary.s0} size={14} weight="bold" />
      </OvButton>
    </View>
  );
}

const TOUCH_MARGIN = 10;

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  behindSpinner: { opacity: 0.3 },
  orderButton: {
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s900,
    borderRadius: 16,
    borderWidth: 1,
    height: 32,
    paddingHorizontal: 3,
  },
  labelledButton: { paddingLeft: 14 },
  label: { ...textStyles.strong, fontSize: fontSizes.small },
  circle: { alignItems: 'center', borderRadius: 12, height: 24, justifyContent: 'center', width: 24 },
  plus: { backgroundColor: colors.secondary.s900 },
  minus: { backgroundColor: colors.secondary.s100 },
  spinner: { inset: 0, position: 'absolute' },
  stepper: {
    alignItems: 'center',
    borderColor: colors.secondary.s300,
    borderRadius: 16,
    borderWidth: 1,
    flexDirection: 'row',
    height: 32,
    justifyContent: 'space-between',
    paddingHorizontal: 3,
    width: 86,
  },
  number: textStyles.heading,
  clear: { opacity: 1 },
  faded: { opacity: 0.5 },
  faint: { opacity: 0.25 },
});
