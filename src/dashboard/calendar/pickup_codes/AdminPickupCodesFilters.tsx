import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { SlidersHorizontalIcon } from 'phosphor-react-native/src/icons/SlidersHorizontal';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import { ADMIN_PICKUP_CODES_FILTER_OPTIONS as KEYS } from '@/dashboard/data/pickup_codes/adminPickupCodesSlice';
import { OvButton } from '@/ui/buttons/OvButton';
import { OvInput } from '@/ui/fields/OvInput';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { FiltersBottomDrawer } from './FiltersBottomDrawer';
import type { AdminPickupCodeFilterState } from './useAdminPickupCodesState';

interface AdminPickupCodesFiltersProps {
  adminPickupCodeFilterState: AdminPickupCodeFilterState;
}

/** The sheet's day, its search field and the way to its filters. */
export function AdminPickupCodesFilters({ adminPickupCodeFilterState }: AdminPickupCodesFiltersProps) {
  const { date, onFilterChange, searchText } = adminPickupCodeFilterState;
  const [isDrawerVisible, setIsDrawerVisible] = useState(false);
  const openDrawer = () => {
    Keyboard.dismiss();
    setIsDrawerVisible(true);
  };
  return (
    <View style={styles.bar}>
      <Text style={textStyles.heading}>{date && formatDate(date, DATE_FORMATS.DDDMMDD)}</Text>
      <View style={styles.row}>
        <OvInput
          enterKeyHint="search"
          onChangeText={(value) => onFilterChange({ key: KEYS.searchText, value })}
          placeholder="Search by Name, User email, Box..."
          rightIcon={<MagnifyingGlassIcon color={colors.secondary.s600} size={16} />}
          style={styles.search}
          value={searchText}
        />
        <OvButton accessibilityLabel="Filters" height={44} onClick={openDrawer} width={44}>
          <SlidersHorizontalIcon color={colors.secondary.s900} size={22} />
        </OvButton>
      </View>
      <FiltersBottomDrawer
        {...adminPickupCodeFilterState}
        isVisible={isDrawerVisible}
        onClose={() => setIsDrawerVisible(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingLeft: 16, paddingRight: 4, paddingTop: 12, rowGap: 4 },
  row: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  search: { borderRadius: 18, flex: 1, fontSize: fontSizes.small, height: 36 },
});
