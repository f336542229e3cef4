import { ScrollView, StyleSheet } from 'react-native';

import {
  RestrictedGuestLocationWrapper,
  RestrictedProfileBuilderWrapper,
  RestrictedRFLocationWrapper,
} from '@/dashboard/common/accessWrappers';
import type { Tag } from '@/dashboard/state/records';
import { ButtonPair } from '@/ui/buttons/ButtonPair';
import { PageDrawer } from '@/ui/overlays/PageDrawer';
import { ITEM_CATEGORY_OPTIONS } from '../menuItemFilters';
import type { TagFilters } from '../presetFilters';
import { DiscardDietaryAllergenFiltersWarning } from './DiscardDietaryAllergenFiltersWarning';
import { FilterContainer, FilterPill, FilterPills, ResetFilter } from './filterControls';
import { useFilterModalState } from './useFilterModalState';

interface FilterModalProps {
  isVisible: boolean;
  onClose: () => void;
}

/** The draft lives in the drawer's content, so every way of closing drops it and every opening starts afresh. */
export function FilterModal({ isVisible, onClose }: FilterModalProps) {
  return (
    <PageDrawer isVisible={isVisible} onClose={onClose} title="Filters">
      <FilterModalContent onClose={onClose} />
    </PageDrawer>
  );
}

function FilterModalContent({ onClose }: Pick<FilterModalProps, 'onClose'>) {
  const filters = useFilterModalState({ onClose });
  const { selectedFilters } = filters;
  const drawTags = (kind: keyof TagFilters, tags: Tag[]) =>
    tags.map(({ id, name }) => (
      <FilterPill
        isSelected={selectedFilters[kind].includes(id)}
        key={id}
        label={name}
        onClick={() => filters.toggleTag(kind, id)}
      />
    ));
  return (
    <>
      <ScrollView bounces={false} contentContainerStyle={styles.sections} style={styles.body}>
        <RestrictedRFLocationWrapper>
          <FilterContainer label="Available Items">
            <FilterPills>
              <FilterPill
                isSelected={filters.isAvailableOnly}
                label="Available items only"
                onClick={filters.toggleAvailableOnly}
              />
            </FilterPills>
          </FilterContainer>
        </RestrictedRFLocationWrapper>
        <ResetFilter disabled={filters.disableReset} onReset={filters.onReset} />
        <FilterContainer label="My Taste Profile Preferences">
          <RestrictedGuestLocationWrapper>
            <RestrictedProfileBuilderWrapper>
              <FilterPills>
                <FilterPill
                  isMatchesTasteProfileOverwritten={filters.isMatchesTasteProfileOverwritten}
                  isSelected={filters.checkState}
                  label="My taste profile matches only"
                  onClick={filters.toggleTasteProfile}
                />
              </FilterPills>
            </RestrictedProfileBuilderWrapper>
          </RestrictedGuestLocationWrapper>
          <FilterPills label="Dietaries">{drawTags('dietary', filters.dietaryTags)}</FilterPills>
          <FilterPills label="Exclude Allergens">{drawTags('allergen', filters.allergenTags)}</FilterPills>
        </FilterContainer>
        {!filters.hideItemPrice && (
          <FilterContainer label="Item Price">
            <FilterPills>
              <FilterPill
                isSelected={selectedFilters.itemsICanAfford}
                label="Free Items Only"
                onClick={filters.toggleFreeOnly}
              />
            </FilterPills>
          </FilterContainer>
        )}
        <FilterContainer label="Item Category">
          <FilterPills>
            {Object.values(ITEM_CATEGORY_OPTIONS).map((category) => (
              <FilterPill
                isSelected={selectedFilters.itemCategory === category}
                key={category}
                label={category}
                onClick={() => filters.toggleCategory(category)}
              />
            ))}
          </FilterPills>
        </FilterContainer>
      </ScrollView>
      <ButtonPair
        confirmLabel="Apply"
        isConfirmDisabled={filters.disableSave}
        isDrawerFooter
        onCancel={onClose}
        onConfirm={filters.onApply}
      />
      <DiscardDietaryAllergenFiltersWarning
        isVisible={filters.showWarning}
        onClose={filters.onWarningClose}
      />
    </>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  sections: { padding: 16, rowGap: 12 },
});
