import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { useState } from 'react';
import { Keyboard, Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { selectMealDetailsMeals } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { CheckboxRow } from '@/ui/fields/CheckboxRow';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface CPFilterViewProps {
  handleSelectCp: (mealId: number) => void;
  /** Meal ids, in the order in which they were chosen. */
  selectedCps: number[];
}

/** The bar that names the chosen partners, and the drawer in which they are chosen. */
export function CPFilterView({ handleSelectCp, selectedCps }: CPFilterViewProps) {
  const meals = useV3Selector(selectMealDetailsMeals).filter(({ vendor }) => vendor.name);
  const chosen = selectedCps.flatMap((mealId) => meals.find(({ id }) => id === mealId) ?? []);
  const [showCpFilterOptions, setShowCpFilterOptions] = useState(false);
  const open = () => {
    Keyboard.dismiss();
    setShowCpFilterOptions(true);
  };
  const close = () => setShowCpFilterOptions(false);
  return (
    <>
      <Pressable accessible={false} hitSlop={4} onPress={open} style={styles.bar} tabIndex={-1}>
        <Pressable accessibilityRole="button" onPress={open}>
          <Text style={styles.label}>Culinary Partner :</Text>
        </Pressable>
        {chosen.length === 0 ? (
          <Text style={styles.all}>All</Text>
        ) : (
          <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.chipRow} tabIndex={0}>
            {/* Takes the touch itself: phones don't scroll a row while a view around it holds the touch. */}
            <Pressable accessible={false} onPress={open} style={styles.chips} tabIndex={-1}>
              {chosen.map(({ id, vendor }) => (
                <Text key={id} numberOfLines={1} style={styles.chip}>
                  {vendor.name}
                </Text>
              ))}
            </Pressable>
          </ScrollView>
        )}
        <CaretDownIcon color={colors.secondary.s900} size={14} weight="bold" />
      </Pressable>
      <BottomDrawer height={200} isVisible={showCpFilterOptions} onClose={close} title="Culinary Partners">
        <ScrollView contentContainerStyle={styles.options}>
          {meals.map(({ id, vendor }) => (
            <View key={id} style={styles.option}>
              <CheckboxRow
                isChecked={selectedCps.includes(id)}
                label={vendor.name}
                onPress={() => handleSelectCp(id)}
              />
            </View>
          ))}
        </ScrollView>
        <View style={styles.footer}>
          <OvButton
            borderRadius={30}
            height={44}
            label="Done"
            onClick={close}
            variant={BUTTON_TYPES.primary}
            width="100%"
          />
        </View>
      </BottomDrawer>
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s200,
    borderRadius: 18,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 6,
    height: 36,
    paddingHorizontal: 14,
  },
  label: { color: colors.secondary.s700 },
  all: { ...textStyles.strong, flex: 1 },
  chipRow: { flexBasis: 0 },
  chips: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  chip: {
    ...textStyles.captionStrong,
    borderColor: colors.secondary.s900,
    borderRadius: 12,
    borderWidth: 1,
    maxWidth: 110,
    paddingHorizontal: 8,
    paddingVertical: 3,
  },
  options: { paddingHorizontal: 16 },
  option: { borderBottomColor: colors.secondary.s200, borderBottomWidth: 1 },
  footer: { padding: 16 },
});
