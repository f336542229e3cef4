import { StyleSheet } from 'react-native';

import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';
import { MenuItemsRating } from '../dishes/MenuItemsRating';
import { selectMenu } from '../navigationSelectors';
import { PartnerExperience } from './PartnerExperience';

const TRIED = 'Rate the items you tried and let us know what you found exciting and would like to see again';
const NOT_TRIED =
  'What did you think of the items in this menu? Let us know the options you would like to see again';

/** One buffet: its faces and, below them, its dishes. */
export function RFCPView({ selectedMeal }: { selectedMeal: number | null }) {
  const menu = useV3Selector((state) => selectMenu(state, selectedMeal));
  if (!menu) return null;
  return (
    <MenuItemsRating
      dishes={menu.items.map((item) => ({ item, vendorName: menu.vendorName }))}
      listKey={menu.meal}
    >
      <PartnerExperience menu={menu} />
      <Text style={styles.description}>{menu.uneatenMealId ? NOT_TRIED : TRIED}</Text>
    </MenuItemsRating>
  );
}

const styles = StyleSheet.create({
  description: {
    color: colors.secondary.s700,
    lineHeight: 20,
    paddingHorizontal: 4,
    paddingVertical: 16,
    textAlign: 'center',
  },
});
