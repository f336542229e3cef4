import { StyleSheet, View } from 'react-native';

import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { colors, shadows } from '@/ui/theme/theme';
import { DidntTryMenu } from '../../meal_experience/DidntTryMenu';
import { MealExperience } from '../../meal_experience/MealExperience';
import { showPartnerView } from '../../meal_experience/mealExperienceSaving';
import { useMealExperienceState } from '../../meal_experience/useMealExperienceState';
import { PartnerHeader } from './PartnerHeader';

interface RefectraCPCardProps {
  isHelpUsCurateBetter: boolean;
  menu: MealFeedback;
}

/** A buffet in the list of menus. In the drawer its face or mark leads on to its dishes; in the popup it doesn't. */
export function RefectraCPCard({ isHelpUsCurateBetter, menu }: RefectraCPCardProps) {
  const dispatch = useV3Dispatch();
  const changeToCpView = !isHelpUsCurateBetter;
  const { handleMealExperienceChange } = useMealExperienceState({ changeToCpView, mealFeedback: menu });
  return (
    <View style={styles.card}>
      <PartnerHeader hasItemCount menu={menu}>
        <DidntTryMenu
          onChangeComplete={() => dispatch(showPartnerView(menu.meal))}
          selectedMealFeedback={menu}
        />
      </PartnerHeader>
      <MealExperience mealFeedback={menu} onMealExperienceChange={handleMealExperienceChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: colors.background.b0, borderRadius: 10, ...shadows.rest },
});
