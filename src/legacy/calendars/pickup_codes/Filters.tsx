import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { Children, type ReactNode, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { PICKUP_CODE_MODAl_LOCATION_FILTERS as LOCATIONS } from '../../state/pantrio/calendar/pickupCodesSlice';
import { PillButton } from '../../widgets/buttons/PillButton';
import { MARGIN } from '../../widgets/spacing';
import type { PickupCodeModalContentState } from './usePickupCodeModalContentState';

const LOCATION_CHOICES = [
  { id: LOCATIONS.currentLocation, name: 'This Location' },
  { id: LOCATIONS.allLocations, name: 'All Locations' },
];

function toggle<Id extends number | string>(
  chosen: Record<Id, { id: Id; name: string }>,
  id: Id,
  name: string,
) {
  const next = { ...chosen };
  if (id in next) delete next[id];
  else next[id] = { id, name };
  return next;
}

/** Each choice takes effect at once. "Apply" only goes back to the list. */
export function Filters({ filters, selectedFilters, selectFilters, showList }: PickupCodeModalContentState) {
  const { culinaryPartners, location, mealTypes } = selectedFilters;
  const [locationAtOpening] = useState(location);
  const canApply =
    location !== locationAtOpening || Object.keys({ ...mealTypes, ...culinaryPartners }).length > 0;
  return (
    <>
      <ScrollView contentContainerStyle={styles.sections} style={styles.scroller}>
        <Section label="Locations">
          {LOCATION_CHOICES.map(({ id, name }) => (
            <Choice
              isChosen={id === location}
              key={id}
              label={name}
              onPress={() => selectFilters({ location: id })}
              type="radio"
            />
          ))}
        </Section>
        <Section label="Meal Type">
          {filters.mealTypes.map(({ id, name }) => (
            <Choice
              isChosen={id in mealTypes}
              key={id}
              label={name}
              onPress={() => selectFilters({ mealTypes: toggle(mealTypes, id, name) })}
              type="checkbox"
            />
          ))}
        </Section>
        <Section label="Culinary Partners">
          {filters.culinaryPartners.map(({ id, name }) => (
            <Choice
              isChosen={id in culinaryPartners}
              key={id}
              label={name}
              onPress={() => selectFilters({ culinaryPartners: toggle(culinaryPartners, id, name) })}
              type="checkbox"
            />
          ))}
        </Section>
      </ScrollView>
      <PillButton isDisabled={!canApply} label="Apply" onPress={showList} style={styles.apply} />
    </>
  );
}

function Section({ children, label }: { children: ReactNode; label: string }) {
  // There are no choices before the codes have loaded.
  if (Children.count(children) === 0) return null;
  return (
    <View>
      <Text accessibilityRole="header" style={styles.heading}>
        {label}
      </Text>
      {children}
    </View>
  );
}

interface ChoiceProps {
  isChosen: boolean;
  label: string;
  onPress: () => void;
  type: 'checkbox' | 'radio';
}

function Choice({ isChosen, label, onPress, type }: ChoiceProps) {
  const mark =
    type === 'radio' ? (
      <View style={styles.dot} />
    ) : (
      <CheckIcon color={colors.bgUnshaded} size={12} weight="bold" />
    );
  return (
    <Pressable accessibilityRole={type} aria-checked={isChosen} onPress={onPress} style={styles.choice}>
      <View style={[styles.box, type === 'radio' && styles.round, isChosen && styles.filled]}>
        {isChosen && mark}
      </View>
      <Text style={[styles.label, isChosen && textStyles.strong]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  scroller: { borderBottomColor: colors.gray_tone, borderBottomWidth: 1, flex: 1 },
  sections: { padding: MARGIN, rowGap: MARGIN },
  heading: { ...textStyles.heading, color: colors.medium_slate, marginBottom: 4 },
  choice: { alignItems: 'center', columnGap: 12, flexDirection: 'row', minHeight: 44 },
  box: {
    alignItems: 'center',
    borderColor: colors.medium_slate,
    borderRadius: 4,
    borderWidth: 1.5,
    height: 20,
    justifyContent: 'center',
    width: 20,
  },
  round: { borderRadius: 10 },
  filled: { backgroundColor: colors.brand_base, borderColor: colors.brand_base },
  dot: { backgroundColor: colors.bgUnshaded, borderRadius: 4, height: 8, width: 8 },
  label: { ...textStyles.lead, flexShrink: 1 },
  apply: { marginHorizontal: MARGIN, marginVertical: 12 },
});
