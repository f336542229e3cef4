import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';

import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { PillButton } from '../../widgets/buttons/PillButton';
import { CuisineTags } from '../../widgets/meals/CuisineTags';
import { MealType } from '../../widgets/meals/MealTimeAndType';
import { MARGIN } from '../../widgets/spacing';

interface RecentMealCardProps {
  meal: { id: number; date: string; type: string; name: string; partner: string; tags: readonly number[] };
  /** Without a function, the arrow is disabled. */
  onPrevious: (() => void) | undefined;
  onNext: (() => void) | undefined;
  onViewDetails: () => void;
  /** The dishes' rows. */
  children: ReactNode;
}

/** A past meal with its dishes to rate, and arrows to the meals before and after it. For both products. */
export function RecentMealCard({ meal, onPrevious, onNext, onViewDetails, children }: RecentMealCardProps) {
  return (
    <Card>
      <View style={styles.stepper}>
        <Arrow Icon={CaretLeftIcon} label="Previous meal" onPress={onPrevious} />
        <View aria-live="polite" collapsable={false} style={styles.when}>
          <Text style={styles.date}>{meal.date}</Text>
          <MealType mealType={meal.type} />
        </View>
        <Arrow Icon={CaretRightIcon} label="Next meal" onPress={onNext} />
      </View>
      <View style={styles.about}>
        <View>
          <Text numberOfLines={2} style={textStyles.title}>
            {meal.name}
          </Text>
          <Text numberOfLines={2} style={textStyles.paragraph}>
            {meal.partner}
          </Text>
        </View>
        <CuisineTags mealId={meal.id} tagIds={meal.tags} />
      </View>
      {/* The new key starts another meal's dishes at the top. Without `bounces`, a drag beyond the end scrolls the
          page. */}
      <ScrollView
        bounces={false}
        contentContainerStyle={styles.rows}
        key={meal.id}
        nestedScrollEnabled
        style={styles.dishes}
      >
        {children}
      </ScrollView>
      <PillButton isOutlined label="View more details" onPress={onViewDetails} style={styles.details} />
    </Card>
  );
}

interface ArrowProps {
  Icon: typeof CaretLeftIcon;
  label: string;
  onPress: (() => void) | undefined;
}

function Arrow({ Icon, label, onPress }: ArrowProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={label}
      accessibilityRole="button"
      disabled={!onPress}
      onPress={onPress}
      style={styles.arrow}
    >
      <Icon color={onPress ? colors.dark_charcoal : colors.lighter_slate} size={20} weight="bold" />
    </TouchableOpacity>
  );
}

const RULE = colors.very_light_gray;

const styles = StyleSheet.create({
  stepper: { alignItems: 'center', borderBottomColor: RULE, borderBottomWidth: 1, flexDirection: 'row' },
  arrow: { alignItems: 'center', height: 60, justifyContent: 'center', width: 48 },
  when: { alignItems: 'center', flex: 1 },
  date: { ...textStyles.heading, textAlign: 'center' },
  about: { padding: MARGIN, rowGap: 8 },
  dishes: { borderTopColor: RULE, borderTopWidth: 1, maxHeight: 500 },
  rows: { paddingTop: 8 },
  details: { margin: MARGIN },
});
