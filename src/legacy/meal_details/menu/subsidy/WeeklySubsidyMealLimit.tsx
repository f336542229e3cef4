import { useIsFocused } from '@react-navigation/native';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { calculatePercentage } from '@/core/values/numbers';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { CIRCULAR_PROGRESS_TYPES, CircularProgressBar } from '../../../ordering/subsidy/CircularProgressBar';
import type { PantrioMeal, WeeklyMealLimit } from '../../../state/pantrio/pantrioRecords';
import { selectOrderModal } from '../../../state/pantrio/pantrioSelectors';
import { useLegacySelector } from '../../../state/store';
import { IconButton } from '../../../widgets/buttons/IconButton';
import { CARD_GAP, MARGIN } from '../../../widgets/spacing';

const TITLE = 'Days per Week Subsidized Meal Limits';

/** How many of the week's fully paid days the user has had, by meal type. */
export function WeeklySubsidyMealLimit({ meal }: { meal: PantrioMeal }) {
  const weeklyMealLimits = useLegacySelector((state) => selectOrderModal(state).weeklyMealLimits);
  const [isExplaining, setIsExplaining] = useState(false);
  if (weeklyMealLimits.length === 0 || (meal.isDelivered && !meal.isOpenForLastMinOrders)) return null;
  return (
    <View>
      <View style={styles.titleRow}>
        <Text accessibilityRole="header" style={styles.title}>
          {TITLE}
        </Text>
        <IconButton
          accessibilityLabel="About meal limits"
          onClick={() => setIsExplaining(true)}
          style={styles.help}
        >
          <QuestionIcon color={colors.medium_slate} size={20} />
        </IconButton>
      </View>
      <ScrollView
        contentContainerStyle={styles.cards}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        tabIndex={0}
      >
        {weeklyMealLimits.map((limit) => (
          <MealTypeCard key={limit.mealType} mealTypeLimit={limit} />
        ))}
      </ScrollView>
      <DaysPerWeekSubsidyToolTipModal hideModal={() => setIsExplaining(false)} isVisible={isExplaining} />
    </View>
  );
}

function MealTypeCard({ mealTypeLimit }: { mealTypeLimit: WeeklyMealLimit }) {
  const { fullSubsidyDaysAvailable, fullSubsidyDaysUsed, mealType } = mealTypeLimit;
  const used = calculatePercentage(fullSubsidyDaysUsed, fullSubsidyDaysAvailable, true);
  return (
    <Card style={[styles.card, used === 100 && styles.usedUp]}>
      <CircularProgressBar
        chartType={CIRCULAR_PROGRESS_TYPES.circular}
        denominator={fullSubsidyDaysAvailable}
        numerator={fullSubsidyDaysUsed}
        progressBarWidth={36}
        subsidyUsed={used}
      />
      <Text style={textStyles.label}>{mealType}</Text>
      {used === 100 && (
        <View style={styles.badge}>
          <CheckIcon color={colors.dark_charcoal} size={12} weight="bold" />
        </View>
      )}
    </Card>
  );
}

function DaysPerWeekSubsidyToolTipModal({
  hideModal,
  isVisible,
}: {
  hideModal: () => void;
  isVisible: boolean;
}) {
  const isFocused = useIsFocused();
  return (
    <BottomDrawer
      height={200}
      ignoresBackdrop
      isVisible={isVisible && isFocused}
      onClose={hideModal}
      title={TITLE}
    >
      <Text style={styles.explanation}>
        This is the max number of weekdays per week that your company will pay for a fully subsidized meal of
        each meal type.
      </Text>
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  titleRow: { alignItems: 'center', flexDirection: 'row', marginBottom: -6, marginTop: -8 },
  title: { ...textStyles.strong, flexShrink: 1 },
  help: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  // Reaches to the screen's edges, with space for the badges and shadows.
  strip: { marginBottom: -CARD_GAP, marginHorizontal: -MARGIN },
  cards: { columnGap: CARD_GAP, paddingBottom: CARD_GAP, paddingHorizontal: MARGIN, paddingTop: 6 },
  card: {
    alignItems: 'center',
    borderColor: 'transparent',
    borderWidth: 2,
    justifyContent: 'center',
    minWidth: 106,
    padding: 8,
    rowGap: 4,
  },
  usedUp: { borderColor: colors.preference_might_like },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.preference_might_like,
    borderRadius: 10,
    height: 20,
    justifyContent: 'center',
    left: -5,
    position: 'absolute',
    top: -5,
    width: 20,
  },
  explanation: {
    ...textStyles.paragraph,
    color: colors.medium_slate,
    paddingHorizontal: MARGIN,
    paddingVertical: 24,
  },
});
