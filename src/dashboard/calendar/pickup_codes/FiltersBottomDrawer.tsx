import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { ADMIN_PICKUP_CODES_FILTER_OPTIONS as KEYS } from '@/dashboard/data/pickup_codes/adminPickupCodesSlice';
import { ButtonPair } from '@/ui/buttons/ButtonPair';
import { CheckboxRow } from '@/ui/fields/CheckboxRow';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Card } from '@/ui/surfaces/Card';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { handleMultipleSelection, isTicked } from './multipleSelection';
import type { AdminPickupCodeFilterState } from './useAdminPickupCodesState';

interface FiltersBottomDrawerProps extends AdminPickupCodeFilterState {
  isVisible: boolean;
  onClose: () => void;
}

/** Each choice applies at once, so "Cancel" and "Apply" both only close the drawer. */
export function FiltersBottomDrawer({ isVisible, onClose, ...filters }: FiltersBottomDrawerProps) {
  const { culinaryPartners, mealTypes, onFilterChange } = filters;
  return (
    <BottomDrawer
      hasCloseButtonAbove
      // Fixed, so that the boxes stay under the finger while another company's options load.
      height="80%"
      isVisible={isVisible}
      onClose={onClose}
      title="Filters"
    >
      <ScrollView contentContainerStyle={styles.sections} showsVerticalScrollIndicator={false}>
        <Section label="Company">
          {filters.companyOptions.map(({ label, value }) => (
            <CheckboxRow
              boxType="circle"
              isChecked={value === filters.selectedCompany}
              key={value}
              label={label}
              onPress={() => onFilterChange({ key: KEYS.selectedCompany, value })}
            />
          ))}
        </Section>
        <Section label="Locations">
          {filters.locationOptions.map(({ label, value }) => (
            <CheckboxRow
              boxType="circle"
              isChecked={value === filters.selectedLocation}
              key={value}
              label={label}
              onPress={() => onFilterChange({ key: KEYS.selectedLocation, value })}
            />
          ))}
        </Section>
        <Section label="Meal Type">
          {filters.mealTypeOptions.map(({ id, name }) => (
            <CheckboxRow
              isChecked={isTicked(mealTypes, id)}
              key={id}
              label={name}
              onPress={() =>
                onFilterChange({ key: KEYS.mealTypes, value: handleMultipleSelection(mealTypes, id) })
              }
            />
          ))}
        </Section>
        <Section label="Culinary Partners">
          {filters.cpOptions.map(({ id, name }) => (
            <CheckboxRow
              isChecked={isTicked(culinaryPartners, id)}
              key={id}
              label={name}
              onPress={() =>
                onFilterChange({
                  key: KEYS.culinaryPartners,
                  value: handleMultipleSelection(culinaryPartners, id),
                })
              }
            />
          ))}
        </Section>
      </ScrollView>
      <ButtonPair confirmLabel="Apply" height={38} isDrawerFooter onCancel={onClose} onConfirm={onClose} />
    </BottomDrawer>
  );
}

function Section({ children, label }: { children: ReactNode; label: string }) {
  return (
    <Card borderColor={colors.secondary.s200} borderRadius={16} style={styles.section}>
      <Text accessibilityRole="header" style={styles.label}>
        {label}
      </Text>
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  sections: { paddingVertical: 16, rowGap: 10 },
  section: { paddingHorizontal: 16, paddingVertical: 6 },
  label: { ...textStyles.heading, paddingVertical: 8 },
});
