import type { Icon } from 'phosphor-react-native';
import { LockSimpleIcon } from 'phosphor-react-native/src/icons/LockSimple';
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { type Insets, StyleSheet, TouchableOpacity, View } from 'react-native';

import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { validateInput } from '../../../state/pantrio/rules/orderLines';
import { MARGIN } from '../../../widgets/spacing';
import { NameOnBoxInput } from '../labels/NameOnBoxInput';
import type { AddItemState } from './useAddItemState';

/** How many boxes of the dish the user orders, and the name on each. */
export function ItemBoxes({ state }: { state: AddItemState }) {
  const { isDecrementDisabled, isLocked, names, quantity } = state;
  return (
    <Card style={styles.card}>
      {(isLocked || !state.canOrderInMeal) && (
        <View style={styles.lock}>
          <LockSimpleIcon color={colors.medium_slate} size={16} weight="fill" />
          <Text style={styles.lockText}>No more orders can be placed</Text>
        </View>
      )}
      <View style={styles.counter}>
        <StepButton
          hitSlop={{ bottom: 20, left: 100, top: 20 }}
          icon={MinusIcon}
          isDisabled={isDecrementDisabled}
          label="Remove one"
          onPress={state.handleDecrementClick}
        />
        <Text aria-live="polite" style={styles.quantity} testID="item-quantity">
          {quantity}
        </Text>
        <StepButton
          hitSlop={{ bottom: 20, right: 50, top: 20 }}
          icon={PlusIcon}
          isDisabled={state.isIncrementDisabled}
          label="Add one"
          onPress={state.handleIncrementClick}
        />
      </View>
      {names.length > 0 && (
        <View style={styles.names}>
          <Text accessibilityRole="header" style={styles.heading}>
            Name on box
          </Text>
          {names.map((name, box) => (
            <View key={box} style={styles.box}>
              <Text style={styles.boxLabel}>{`Box ${box + 1}:`}</Text>
              <NameOnBoxInput
                boxNumber={box + 1}
                handleNameOnBoxInputChange={(text) => state.handleNameOnBoxInputChange(box, text)}
                handleRemoveNameOnBoxField={() => state.handleRemoveNameOnBoxField(box)}
                isLocked={isLocked}
                isRemoveDisabled={isDecrementDisabled}
                nameOnBox={name}
                validateInput={validateInput}
              />
            </View>
          ))}
        </View>
      )}
    </Card>
  );
}

interface StepButtonProps {
  hitSlop: Insets;
  icon: Icon;
  isDisabled: boolean;
  label: string;
  onPress: () => void;
}

function StepButton({ hitSlop, icon: Sign, isDisabled, label, onPress }: StepButtonProps) {
  const color = isDisabled ? colors.medium_slate : colors.lipstick;
  return (
    <TouchableOpacity
      accessibilityLabel={label}
      accessibilityRole="button"
      disabled={isDisabled}
      hitSlop={hitSlop}
      onPress={() => onPress()}
      style={[styles.step, { borderColor: isDisabled ? colors.lighter_slate : color }]}
    >
      <Sign color={color} size={20} weight="bold" />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, marginHorizontal: MARGIN, padding: MARGIN },
  lock: { alignItems: 'center', columnGap: 6, flexDirection: 'row', justifyContent: 'center' },
  lockText: { ...textStyles.label, color: colors.medium_slate },
  counter: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: '66%',
  },
  step: {
    alignItems: 'center',
    borderRadius: 22,
    borderWidth: 1.5,
    height: 44,
    justifyContent: 'center',
    width: 44,
  },
  quantity: { ...textStyles.display, color: colors.dark_charcoal },
  names: { gap: 4, marginTop: 8 },
  heading: { ...textStyles.heading, color: colors.dark_charcoal },
  box: { columnGap: 8, flexDirection: 'row' },
  boxLabel: { ...textStyles.label, color: colors.medium_slate, lineHeight: 44, minWidth: 48 },
});
