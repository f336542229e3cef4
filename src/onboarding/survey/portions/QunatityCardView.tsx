import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';
import { canAdjust, type FoodKind, type Servings } from './portions';
import { type Food, QuantityCard } from './QuantityCard';

const FOODS: (Food & { kind: FoodKind })[] = [
  {
    kind: 'entreeOz',
    icon: require('@lobehub/fluent-emoji-3d/assets/1f32e.webp'),
    label: 'Entree',
    question: 'How many tacos would you eat?',
    contentPerItem: '(3oz/taco)',
  },
  {
    kind: 'starchOz',
    icon: require('@lobehub/fluent-emoji-3d/assets/1f35a.webp'),
    label: 'Starch side',
    question: 'How many cups of rice/pasta would you eat?',
    contentPerItem: '(3oz/cup)',
  },
  {
    kind: 'vegetableOz',
    icon: require('@lobehub/fluent-emoji-3d/assets/1f966.webp'),
    label: 'Vegetable Side',
    question: 'How many cups of veggies would you eat?',
    contentPerItem: '(3oz/cup)',
  },
  {
    kind: 'saladOz',
    icon: require('@lobehub/fluent-emoji-3d/assets/1f957.webp'),
    label: 'Side Salad',
    question: 'How many side salads would you eat?',
    contentPerItem: '(2oz/salad)',
  },
];

interface QunatityCardViewProps {
  servings: Servings;
  adjustQuantity: (kind: FoodKind, change: 1 | -1) => void;
}

/** One counter for each kind of food. */
export function QunatityCardView({ servings, adjustQuantity }: QunatityCardViewProps) {
  return (
    <View style={styles.cards}>
      <Text style={styles.note}>
        {'(For portioning purposes only.\n This is not meant to be a cohesive meal)'}
      </Text>
      {FOODS.map((food) => (
        <QuantityCard
          adjust={(change) => adjustQuantity(food.kind, change)}
          canDecrease={canAdjust(food.kind, servings[food.kind], -1)}
          canIncrease={canAdjust(food.kind, servings[food.kind], 1)}
          food={food}
          key={food.kind}
          quantity={servings[food.kind]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { alignItems: 'center', rowGap: 12 },
  note: { color: colors.secondary.s600, lineHeight: 20, marginBottom: 4, marginTop: -8, textAlign: 'center' },
});
