import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { SpaceUnderTotals } from '@/dashboard/calendar/SpaceUnderTotals';
import { PageScrollContext, usePageScroll } from '@/dashboard/common/pageScroll';
import { ScrollToViewContext, useScrollToView } from '@/dashboard/common/scrollToView';
import { useIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import { OrderToast } from '@/dashboard/menu/totals/OrderToast';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { Text } from '@/ui/Text';
import { colors, fontFamilies, textStyles } from '@/ui/theme/theme';
import { FilterBar } from './FilterBar';
import type { HeaderProps } from './header/Header';
import type { MenuEntries } from './menus/AfterDeliveryView';
import { MenuItems } from './menus/MenuItems';
import { PageTop } from './PageTop';
import { TeamFeedbackRatings } from './team_feedback/TeamFeedbackRatings';
import { OrderFlyout } from './totals/OrderFlyout';
import { selectTotalsBarHeight } from './totals/serviceTotals';

/** The position of the filter bar among the page's blocks. */
const PINNED = [1];

/** The loaded page. Its blocks select what they show, so that an order doesn't redraw it. */
export function MealDetailsPageBody(header: HeaderProps) {
  const pageScroll = usePageScroll();
  const { noteTouch, page, screen, scrollProps } = pageScroll;
  const { onBarLayout, scrollToView } = useScrollToView(pageScroll);
  const [itemRefs] = useState<MenuEntries>(() => new Map());
  const showFeedback = () => {
    noteChangeUnderFinger();
    page.current?.scrollToEnd();
  };
  return (
    <View onStartShouldSetResponderCapture={noteTouch} ref={screen} style={styles.screen}>
      <PageScrollContext value={pageScroll}>
        <ScrollToViewContext value={scrollToView}>
          <ScrollView {...scrollProps} ref={page} stickyHeaderIndices={PINNED} testID="meal-details">
            <PageTop {...header} onScorePress={showFeedback} />
            <FilterBar itemRefs={itemRefs} onBarLayout={onBarLayout} />
            <Content itemRefs={itemRefs} />
            <SpaceUnderTotals selectBarHeight={selectTotalsBarHeight} />
          </ScrollView>
        </ScrollToViewContext>
      </PageScrollContext>
      <OrderToast />
      <OrderFlyout />
    </View>
  );
}

function Content({ itemRefs }: { itemRefs: MenuEntries }) {
  const isAfterDeliveryView = useIsAfterDeliveryView();
  return (
    <View style={styles.content}>
      <MenuItemImageDisclaimer />
      <MenuItems itemRefs={itemRefs} />
      {isAfterDeliveryView && <TeamFeedbackRatings />}
    </View>
  );
}

const MenuItemImageDisclaimer = () => (
  <Text style={styles.disclaimer}>*Reference Images below may not represent actual menu items</Text>
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingBottom: 20 },
  disclaimer: {
    ...textStyles.caption,
    color: colors.secondary.s600,
    fontFamily: fontFamilies.MetricRegularItalic,
    paddingBottom: 8,
    paddingHorizontal: 16,
  },
});
