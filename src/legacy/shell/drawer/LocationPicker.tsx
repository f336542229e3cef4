import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { passScreenGate } from '@/core/navigation/navigation';
import { CustomDropDown } from '@/ui/fields/CustomDropDown';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { setCompanyLocation } from '../../state/app/companySwitch';
import {
  selectActiveLocation,
  selectActiveProductRecord,
  selectHeader,
  selectProductContext,
} from '../../state/app/header';
import type { LegacyAssignedLocation } from '../../state/app/user';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { useSave } from '../../useSave';
import { FailureLine } from '../../widgets/FailureLine';
import { legacyColors } from '../../widgets/legacyColors';

/** The active product's offices, of all the user's companies. */
export function LocationPicker() {
  const dispatch = useLegacyDispatch();
  const entries = useLegacySelector(
    (state) => selectActiveProductRecord(state)?.company.allAssignedLocations,
  );
  const name = useLegacySelector((state) => selectActiveLocation(state)?.name ?? '');
  const id = useLegacySelector((state) => selectActiveLocation(state)?.id);
  const isPantrio = useLegacySelector((state) => selectProductContext(state) === 'pantrio');
  const isSwitching = useLegacySelector((state) => selectHeader(state).isSwitchingCompany);
  const { isRefused, runSave } = useSave();
  const pick = (entry: LegacyAssignedLocation) => {
    if (entry.location_id === id) return;
    const choose = () => runSave(() => dispatch(setCompanyLocation(entry)));
    const current = entries?.find(({ location_id }) => location_id === id);
    // Choosing an office for catering doesn't close an open Pantrio meal, unless the app restarts for another company.
    if (isPantrio || entry.company_id !== current?.company_id) passScreenGate(choose);
    else choose();
  };

  return (
    <View style={styles.picker}>
      <Text style={styles.label}>LOCATION:</Text>
      {isSwitching ? (
        <View style={[styles.field, styles.busyField]}>
          <Text numberOfLines={1} style={styles.busyText}>
            {name}
          </Text>
          <ActivityIndicator accessibilityLabel="Loading" color={colors.brand_base} />
        </View>
      ) : (
        <CustomDropDown
          data={entries ?? []}
          inputContainerStyle={styles.field}
          labelExtractor={(entry) => entry.label}
          onChangeText={pick}
          value={entries?.find((entry) => entry.id === id && entry.label === name) ?? name}
          valueExtractor={(entry) => entry}
        />
      )}
      {isRefused && <FailureLine style={styles.failure} />}
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { rowGap: 6 },
  label: { ...textStyles.label, color: colors.medium_slate, fontSize: 12, letterSpacing: 1 },
  field: { borderColor: legacyColors.lightBorder, borderRadius: 8, borderWidth: 1, minHeight: 44 },
  busyField: {
    alignItems: 'center',
    backgroundColor: colors.bgShaded,
    flexDirection: 'row',
    paddingLeft: 17,
    paddingRight: 12,
  },
  busyText: { ...textStyles.label, color: colors.medium_slate, flex: 1, fontSize: 16 },
  failure: { justifyContent: 'flex-start' },
});
