import { Image } from 'expo-image';
import type { Icon } from 'phosphor-react-native';
import { MinusCircleIcon } from 'phosphor-react-native/src/icons/MinusCircle';
import { PlusCircleIcon } from 'phosphor-react-native/src/icons/PlusCircle';
import { StyleSheet, View } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, disabledColors, shadows, textStyles } from '@/ui/theme/theme';

export interface Food {
  icon: number;
  label: string;
  question: string;
  contentPerItem: string;
}

interface QuantityCardProps {
  food: Food;
  quantity: number;
  canDecrease: boolean;
  canIncrease: boolean;
  adjust: (change: 1 | -1) => void;
}

/** Counts the servings of one kind of food. */
export function QuantityCard({ food, quantity, canDecrease, canIncrease, adjust }: QuantityCardProps) {
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <View aria-hidden>
          <Image accessibilityLabel="" source={food.icon} style={styles.icon} />
        </View>
        <Text style={styles.label}>{food.label}</Text>
      </View>
      <Text style={styles.question}>{food.question}</Text>
      <Text style={styles.serving}>{food.contentPerItem}</Text>
      <View style={styles.row}>
        <StepButton
          Sign={MinusCircleIcon}
          isEnabled={canDecrease}
          label={`${food.label}: one less`}
          onPress={() => adjust(-1)}
        />
        <Text aria-live="polite" style={styles.quantity}>
          {quantity}
        </Text>
        <StepButton
          Sign={PlusCircleIcon}
          isEnabled={canIncrease}
          label={`${food.label}: one more`}
          onPress={() => adjust(1)}
        />
      </View>
    </View>
  );
}

interface StepButtonProps {
  Sign: Icon;
  label: string;
  isEnabled: boolean;
  onPress: () => void;
}

function StepButton({ Sign, label, isEnabled, onPress }: StepButtonProps) {
  return (
    <OvButton
      accessibilityLabel={label}
      disabled={!isEnabled}
      hitSlop={{ bottom: 9, top: 9 }}
      onClick={onPress}
      style={styles.button}
    >
      <Sign color={isEnabled ? colors.secondary.s900 : disabledColors.pale} size={32} />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    maxWidth: 334,
    minHeight: 151,
    paddingBottom: 8,
    paddingHorizontal: 8,
    paddingTop: 16,
    width: '100%',
    ...shadows.rest,
  },
  row: { alignItems: 'center', columnGap: 8, flexDirection: 'row' },
  icon: { height: 32, width: 32 },
  label: { ...textStyles.strong, letterSpacing: 0.5, textTransform: 'uppercase' },
  question: { fontSize: 15, lineHeight: 22, marginTop: 6, textAlign: 'center' },
  serving: { ...textStyles.caption, color: colors.secondary.s600, marginBottom: 4, marginTop: 2 },
  quantity: { ...textStyles.display, minWidth: 28, textAlign: 'center' },
  button: { backgroundColor: colors.transparent, height: 44, width: 62 },
});
