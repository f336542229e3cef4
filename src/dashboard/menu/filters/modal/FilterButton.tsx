import { SlidersHorizontalIcon } from 'phosphor-react-native/src/icons/SlidersHorizontal';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { usePageSelector } from '@/dashboard/common/usePageContext';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { selectUserDashboardFilterAvailableItemsOnly } from '@/dashboard/state/user/userSelectors';
import { OvButton } from '@/ui/buttons/OvButton';
import { colors } from '@/ui/theme/theme';
import { selectIsFilterApplied } from './commonFilterRules';
import { FilterModal } from './FilterModal';

/** The filter icon and the modal that it opens. A dot tells that dishes may be hidden. */
export function FilterButton() {
  const track = useTrackAnalytics();
  const [isVisible, setIsVisible] = useState(false);
  const hasDot = usePageSelector(
    (state, page) =>
      selectIsFilterApplied(state, page) || selectUserDashboardFilterAvailableItemsOnly(state) === true,
  );
  const open = () => {
    // An opening shares its event with "Apply", which adds the filters as properties.
    void track(V3_TRACKING_EVENTS.calendar.clientFilterApplyClick);
    setIsVisible(true);
  };
  return (
    <>
      <OvButton
        accessibilityLabel={hasDot ? 'Filters, some applied' : 'Filters'}
        height={36}
        onClick={open}
        width={44}
      >
        <SlidersHorizontalIcon color={colors.secondary.s900} size={22} />
        {hasDot && <View style={styles.dot} />}
      </OvButton>
      <FilterModal isVisible={isVisible} onClose={() => setIsVisible(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  dot: {
    backgroundColor: colors.primary.p500,
    borderColor: colors.background.b0,
    borderRadius: 6,
    borderWidth: 2,
    height: 12,
    position: 'absolute',
    right: 6,
    top: 4,
    width: 12,
  },
});
