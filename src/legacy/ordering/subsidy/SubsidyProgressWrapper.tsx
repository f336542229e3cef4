import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { PlusCircleIcon } from 'phosphor-react-native/src/icons/PlusCircle';
import { StyleSheet, View } from 'react-native';

import { calculatePercentage } from '@/core/values/numbers';
import { isFullySubsidizedMeal, isUnsubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { is_entree } from '../../menuItemKinds';
import { selectActiveProductRecord } from '../../state/app/header';
import type { PantrioMeal, PantrioOrderLine } from '../../state/pantrio/pantrioRecords';
import { useLegacySelector } from '../../state/store';
import { getItemsUserCanStillOrder } from '../item/itemPricing';
import { useOrderModalBreakdownWithoutTransactionFee } from '../item/useOrderModalSubsidy';
import { SubsidyPartiallyMet } from './SubsidyPartiallyMet';

interface SubsidyProgressWrapperProps {
  meal: PantrioMeal;
  inProgressOrder: readonly PantrioOrderLine[];
  originalOrder: readonly PantrioOrderLine[] | null;
  shouldShowGuestRemainingBudget?: boolean;
}

/** How much of the subsidy the open order uses. If the company hides that, shows what can still be ordered. */
export function SubsidyProgressWrapper({
  meal,
  inProgressOrder,
  originalOrder,
  shouldShowGuestRemainingBudget,
}: SubsidyProgressWrapperProps) {
  const { isOrderTotalLoading, subsidyAmountRemaining, subsidyRule } =
    useOrderModalBreakdownWithoutTransactionFee();
  const hidesSubsidyUsed = useLegacySelector(
    (state) => selectActiveProductRecord(state)?.company.hide_subsidy_used,
  );
  const isComplete =
    getItemsUserCanStillOrder({
      inProgressOrder,
      isOpenForLastMinOrders: meal.isOpenForLastMinOrders,
      isUserCompanyAdmin: false,
      mealItems: meal.items,
      originalOrder,
      subsidyAmountRemaining,
      subsidyRule,
    }).length === 0;

  if (hidesSubsidyUsed) {
    if (inProgressOrder.length === 0 || shouldShowGuestRemainingBudget) return null;
    const hasEntree = meal.items.some(
      (item) => is_entree(item) && inProgressOrder.some(({ itemId }) => itemId === item.id),
    );
    return <BuyInSubsidyInfo hasEntree={hasEntree} isComplete={isComplete} />;
  }
  if (!subsidyRule || isUnsubsidizedMeal(subsidyRule)) return null;
  const percentLeft = calculatePercentage(
    subsidyAmountRemaining,
    subsidyRule.lowestLevelSubsidyRuleAmount,
    true,
  );
  const isFullySubsidized = isFullySubsidizedMeal(subsidyRule);
  return (
    <SubsidyPartiallyMet
      height={33}
      isLoading={isOrderTotalLoading && !isFullySubsidized}
      label="Subsidy Used"
      mealDate={meal.mealDate}
      mealType={meal.mealType}
      noItemsLeftToOrder={isComplete && isFullySubsidized}
      percentSubsidyUsed={100 - (percentLeft ?? 0)}
      showSucessMessage
    />
  );
}

function BuyInSubsidyInfo({ hasEntree, isComplete }: { hasEntree: boolean; isComplete: boolean }) {
  const Icon = isComplete ? CheckCircleIcon : PlusCircleIcon;
  return (
    <View style={styles.banner}>
      {isComplete ? (
        <Text>{'Order Complete '}</Text>
      ) : (
        <Text>
          You can order an additional <Text style={textStyles.strong}>{hasEntree ? 'Side' : 'Entree'}</Text>
        </Text>
      )}
      <Icon color={colors.dark_charcoal} size={16} />
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    backgroundColor: '#DFF0C5',
    borderBottomRightRadius: 16,
    borderTopRightRadius: 16,
    columnGap: 6,
    flexDirection: 'row',
    minHeight: 32,
    paddingHorizontal: 12,
  },
});
