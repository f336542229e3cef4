import { ArrowRight } from 'phosphor-react-native/src/icons/ArrowRight';
import { StyleSheet, View } from 'react-native';

import { triggerVibration } from '../../ui/haptics';
import { OvButton } from '../../ui/OvButton';
import { Text } from '../../ui/Text';
import { colors, fontFamilies } from '../../ui/theme';
import { useTrackAnalytics } from '../common/useTrackAnalytics';
import { V3_TRACKING_EVENTS } from '../state/analyticsEvents';
import type { MenuItem, ProductType } from '../state/records';
import { NoMealService } from './NoMealService';

interface MealServiceMenuProps {
  activeProductType?: ProductType | null;
  handleViewFullMenuClick: () => void;
  /** All dishes of the product type, sorted. */
  items: MenuItem[];
}

/** The dishes of a meal service, and how many of them the filters leave. */
export function MealServiceMenu({ activeProductType, handleViewFullMenuClick, items }: MealServiceMenuProps) {
  const listedItems = items;
  return (
    <>
      <View style={styles.row}>
        <View />
        <ViewFullMenu handleViewFullMenuClick={handleViewFullMenuClick} />
      </View>
      {listedItems.length === 0 ? (
        <NoMealService message="No matches found. Try adjusting your filters." width={240} />
      ) : (
        <View style={{ height: 316 }} />
      )}
    </>
  );
}

function ViewFullMenu({ handleViewFullMenuClick }: Pick<MealServiceMenuProps, 'handleViewFullMenuClick'>) {
  const track = useTrackAnalytics();
  const open = () => {
    triggerVibration();
    void track(V3_TRACKING_EVENTS.calendar.clicksViewFullMenu);
    handleViewFullMenuClick();
  };
  return (
    <OvButton
      accessibilityLabel="View Full Menu"
      childrenContainerStyle={styles.viewFullMenu}
      hitSlop={{ bottom: 12, left: 12, right: 12, top: 12 }}
      onClick={open}
    >
      <Text style={styles.viewFullMenuLabel}>View Full Menu</Text>
      <ArrowRight color={colors.primary.p700} size={14} weight="bold" />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    height: 40,
    justifyContent: 'space-between',
    paddingHorizontal: 10,
  },
  viewFullMenu: { alignItems: 'center', columnGap: 5, flexDirection: 'row' },
  viewFullMenuLabel: { color: colors.primary.p700, fontFamily: fontFamilies.MetricMedium },
});
