import { ScrollView, StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { BACK_TO_PAGE_OPTIONS } from '@/dashboard/common/backLinks';
import { getMealDetailsParams } from '@/dashboard/common/mealDetailsRoute';
import type { SampleMenu } from '@/dashboard/data/meals/mealServicesApi';
import { useV3Selector } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { selectSampleMenuTable } from './sampleMenuSelectors';

/** The selected location's sample menus. Each leads to the page of its meal service. */
export function SampleMenuTable({ onClose }: { onClose: () => void }) {
  const days = useV3Selector(selectSampleMenuTable);
  const open = (menu: SampleMenu) => {
    onClose();
    navigate(PAGE_NAME.mealDetails, {
      ...getMealDetailsParams(menu),
      previousScreenName: BACK_TO_PAGE_OPTIONS.calendar,
    });
  };
  return (
    <ScrollView contentContainerStyle={styles.days} showsVerticalScrollIndicator={false} style={styles.table}>
      {days.map(({ heading, mealTypes }) => (
        <View key={heading}>
          <Text accessibilityRole="header" style={styles.heading}>
            {heading}
          </Text>
          <View style={styles.day}>
            {mealTypes.map(([mealType, menus]) => (
              <View key={mealType}>
                <Text style={styles.mealType}>{mealType}</Text>
                {menus.map((menu) => (
                  <MenuRow heading={heading} key={menu.id} menu={menu} onView={() => open(menu)} />
                ))}
              </View>
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  );
}

function MenuRow({ heading, menu, onView }: { heading: string; menu: SampleMenu; onView: () => void }) {
  return (
    <View style={styles.row}>
      <View style={styles.names}>
        <Text style={textStyles.strong}>{menu.menuName}</Text>
        <Text style={styles.partner}>{menu.cpName}</Text>
      </View>
      <OvButton
        accessibilityLabel={`View ${menu.menuName}, ${heading}`}
        borderColor={colors.secondary.s400}
        borderRadius={20}
        height={24}
        label="View"
        labelStyle={styles.view}
        onClick={onView}
        variant={BUTTON_TYPES.icon}
        width={64}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  table: {
    backgroundColor: colors.background.b100,
    borderRadius: 16,
    flexGrow: 0,
    marginBottom: 10,
    marginHorizontal: 10,
  },
  days: { paddingHorizontal: 8, paddingVertical: 12, rowGap: 16 },
  heading: { ...textStyles.heading, marginBottom: 8, marginHorizontal: 12 },
  day: { backgroundColor: colors.background.b0, borderRadius: 12, paddingHorizontal: 12 },
  mealType: { ...textStyles.label, color: colors.secondary.s700, paddingVertical: 10 },
  row: {
    alignItems: 'center',
    borderTopColor: colors.secondary.s200,
    borderTopWidth: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingVertical: 12,
  },
  names: { rowGap: 2, width: '70%' },
  partner: { ...textStyles.caption, color: colors.secondary.s600 },
  view: { fontSize: fontSizes.xsmall },
});
