/*
 * Puts the calendar screen together: a scroll view that can be refreshed, with either a link's
 * error or the interval picker and the weeks. usePantrioCalendarState supplies the interval, the
 * error and the reload; useMealList supplies the scroll view's ref and the handlers that follow
 * its content. The list state reaches the cards through MealListContext, so the components in
 * between needn't pass it on.
 */
import { IdentificationBadgeIcon } from 'phosphor-react-native/src/icons/IdentificationBadge';
import { StyleSheet, View } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { DEEP_LINKS_BUTTON_TEXT } from '../../constants';
import { DeeplinksErrorView } from '../../focus/DeeplinksErrorView';
import { RefreshControlScrollView } from '../../widgets/RefreshControlScrollView';
import { generatePantrioCalendarIntervals } from '../intervals';
import { IntervalSelector } from '../IntervalSelector';
import { PickupCodeModal } from '../pickup_codes/PickupCodeModal';
import { CalendarBody } from './CalendarBody';
import { MealListContext } from './card/mealListContext';
import { useMealList } from './useMealList';
import { usePantrioCalendarState } from './usePantrioCalendarState';

/** The meals of the chosen Pantrio location, week by week. */
export function PantrioCalendar() {
  const { errorMessage, handlePicker, isFocused, isGuestLocation, selectedInterval, setUpCalendar } =
    usePantrioCalendarState();
  // Has to stay above the early return, as React needs the same hooks at each render.
  const { isInPlace, mealList, scrollView } = useMealList();
  // Without a start date there is no interval to show yet. An error gets through even so, because
  // a link can fail before an interval is set.
  if (!selectedInterval.start && !errorMessage) return null;
  // Pulling to refresh runs the same set-up function in both cases, also while the error is shown.
  return (
    <>
      <RefreshControlScrollView
        forwardedRef={scrollView}
        onContentSizeChange={mealList.cards.onContentSizeChange}
        onScroll={mealList.cards.onScroll}
        refreshPage={setUpCalendar}
        style={!isInPlace && styles.unseen}
      >
        {errorMessage ? (
          <DeeplinksErrorView
            buttonHandler={() => navigate('PantrioOverview')}
            buttonText={DEEP_LINKS_BUTTON_TEXT}
            errorMessage={errorMessage}
          />
        ) : (
          <MealListContext value={mealList}>
            <View style={styles.pickerRow}>
              <View style={styles.picker}>
                <IntervalSelector
                  generateIntervals={generatePantrioCalendarIntervals}
                  handlePicker={handlePicker}
                  selectedInterval={selectedInterval}
                />
              </View>
              {isGuestLocation && (
                <View style={styles.guestTag}>
                  <IdentificationBadgeIcon color={colors.dark_charcoal} size={16} />
                  <Text style={textStyles.captionStrong}>Guest Location</Text>
                </View>
              )}
            </View>
            <CalendarBody />
          </MealListContext>
        )}
      </RefreshControlScrollView>
      {/* The dialog covers the whole app, so it must close when a link opens another screen. */}
      {isFocused && <PickupCodeModal />}
    </>
  );
}

/**
 * The unseen list is only transparent: it is still laid out, so its content can be measured and
 * scrolled before it appears. The guest tag's radius is half its height, which gives it round
 * ends.
 */
const styles = StyleSheet.create({
  unseen: { opacity: 0 },
  pickerRow: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  // On a narrow phone the guest tag moves below, or it would cut off the interval's name.
  picker: { flexBasis: 180, flexDirection: 'row', flexGrow: 1 },
  guestTag: {
    alignItems: 'center',
    backgroundColor: colors.warning_25,
    borderRadius: 14,
    columnGap: 4,
    flexDirection: 'row',
    height: 28,
    paddingHorizontal: 8,
  },
});
