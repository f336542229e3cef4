import { useIsFocused } from '@react-navigation/native';

import { colors } from '@/ui/theme/legacyTheme';
import { selectMetatags } from '../../../state/app/metatags';
import { selectDietaryProfile } from '../../../state/pantrio/order/dietaryProfile';
import { setOrderModalFilters } from '../../../state/pantrio/order/orderModalSlice';
import { useLegacyDispatch, useLegacySelector } from '../../../state/store';
import { MultiSelect } from '../../../widgets/MultiSelect';
import { getSelectedTagObjects, getTagListItems, type MenuFiltering } from './tagListItems';

/** Chooses the allergens to avoid and the diets to follow. The store holds the choice. */
export function RestrictionAllergenFilter(menu: MenuFiltering) {
  const dispatch = useLegacyDispatch();
  const isFocused = useIsFocused();
  const metatags = useLegacySelector(selectMetatags);
  const profile = useLegacySelector(selectDietaryProfile);
  const { allergenListItems, dietaryRestrictionListItems } = getTagListItems({ ...menu, metatags, profile });
  const { allergenTagIds, dietaryRestrictionTagIds } = menu.activeFilters;
  const selected = [
    ...getSelectedTagObjects(allergenListItems, allergenTagIds),
    ...getSelectedTagObjects(dietaryRestrictionListItems, dietaryRestrictionTagIds),
  ];
  const isAllergen = (id: number) => allergenListItems.some((entry) => entry.id === id);
  return (
    <MultiSelect
      confirmText="Apply Filter"
      // The new key closes the drawer when a link opens another screen.
      key={String(isFocused)}
      onChange={(ids) =>
        dispatch(
          setOrderModalFilters({
            allergenTagIds: ids.filter(isAllergen),
            dietaryRestrictionTagIds: ids.filter((id) => !isAllergen(id)),
          }),
        )
      }
      sections={[
        { items: allergenListItems, text: 'EXCLUDE ALLERGENS' },
        { items: dietaryRestrictionListItems, text: 'DIETARY RESTRICTIONS' },
      ]}
      selectedColor={colors.brand_base}
      selectedIds={selected.map(({ id }) => id)}
      summary={selected.map(({ name }) => name)}
      title="Filter by dietary restriction/allergen"
    />
  );
}
