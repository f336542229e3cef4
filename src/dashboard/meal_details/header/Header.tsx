import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { Header as HeaderRow } from '@/dashboard/calendar/Header';
import { useLastMinuteBanner } from '@/dashboard/calendar/service_card/useLastMinuteBanner';
import { useActiveProductType, useIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import type { MealDetailsMealService } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import { selectMatchingProductType } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { setActiveProductType } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { FilterButton } from '@/dashboard/menu/filters/modal/FilterButton';
import { LmoBanner } from '@/dashboard/menu/LmoBanner';
import { ProductTypeToggleSwitch } from '@/dashboard/menu/ProductTypeToggle';
import { getMealServiceKey } from '@/dashboard/state/rules/mealServiceKey';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { OvButton } from '@/ui/buttons/OvButton';
import { headerEdge } from '@/ui/surfaces/ScreenHeader';
import { colors } from '@/ui/theme/theme';
import { type ChangeMealService, MealServiceNavigation } from './MealServiceNavigation';

export interface HeaderProps {
  /** Undefined if a link has opened the page. */
  backToPageLabel?: string;
  changeMealService: ChangeMealService;
  onBack: () => void;
}

/** The card at the top of the page: the ways to other screens and services, and the choice of what the page shows. */
export function Header({
  backToPageLabel,
  changeMealService,
  mealService,
  onBack,
}: HeaderProps & { mealService: MealDetailsMealService }) {
  const dispatch = useV3Dispatch();
  const activeProductType = useActiveProductType();
  const isAfterDelivery = useIsAfterDeliveryView();
  const isHeldByQuickFilter = useV3Selector(selectMatchingProductType) !== null && !isAfterDelivery;
  useLastMinuteBanner(mealService);
  return (
    <View style={styles.card}>
      <HeaderRow onBackButtonClick={onBack} rightIcon={<HeaderButtons />} title={backToPageLabel} />
      <LmoBanner isMealDetails lmoMealServiceKey={getMealServiceKey(mealService)} />
      <MealServiceNavigation changeMealService={changeMealService} mealService={mealService} />
      {mealService.hasBothRFAndPT && (
        <View style={styles.productType}>
          <ProductTypeToggleSwitch
            activeProductType={activeProductType}
            disabled={isHeldByQuickFilter}
            setActiveProductType={(productType) => dispatch(setActiveProductType(productType))}
          />
        </View>
      )}
    </View>
  );
}

const openGuide = () => navigate(PAGE_NAME.userGuide, { screen: PAGE_NAME.mealDetails });

function HeaderButtons() {
  const isAfterDelivery = useIsAfterDeliveryView();
  return (
    <View style={styles.buttons}>
      <OvButton accessibilityLabel="User guide" height={36} onClick={openGuide} width={44}>
        <QuestionIcon color={colors.secondary.s900} size={22} />
      </OvButton>
      {!isAfterDelivery && <FilterButton />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...headerEdge, paddingBottom: 14, zIndex: 1 },
  buttons: { flexDirection: 'row' },
  productType: { alignItems: 'center', marginTop: 12 },
});
