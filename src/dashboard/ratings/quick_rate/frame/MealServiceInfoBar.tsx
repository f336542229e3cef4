import type { Icon } from 'phosphor-react-native';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { colors } from '@/ui/theme/theme';
import type { QuickRateNavigation } from '../useQuickRateModalStates';
import { MealServiceInfo } from './MealServiceInfo';

export function MealServiceInfoBar({ navigation }: { navigation: QuickRateNavigation }) {
  const hasArrows = !navigation.hideMealServiceNavigation;
  return (
    <View style={styles.bar}>
      {hasArrows && (
        <Arrow
          Caret={CaretLeftIcon}
          disabled={navigation.disablePrev}
          label="Previous meal to rate"
          onClick={navigation.goToPrevMealService}
        />
      )}
      <MealServiceInfo />
      {hasArrows && (
        <Arrow
          Caret={CaretRightIcon}
          disabled={navigation.disableNext}
          label="Next meal to rate"
          onClick={navigation.goToNextMealService}
        />
      )}
    </View>
  );
}

interface ArrowProps {
  Caret: Icon;
  disabled: boolean;
  label: string;
  onClick: () => void;
}

function Arrow({ Caret, disabled, label, onClick }: ArrowProps) {
  return (
    <OvButton
      accessibilityLabel={label}
      disabled={disabled}
      height={25}
      onClick={onClick}
      style={disabled && styles.disabled}
      variant={BUTTON_TYPES.icon}
      width={25}
    >
      <Caret color={colors.secondary.s900} size={14} weight="bold" />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    borderBottomColor: colors.secondary.s200,
    borderBottomWidth: 1,
    flexDirection: 'row',
    minHeight: 48,
    paddingHorizontal: 16,
  },
  disabled: { backgroundColor: colors.background.b0, opacity: 0.4 },
});
