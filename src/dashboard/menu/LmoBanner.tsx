import { HandbagIcon } from 'phosphor-react-native/src/icons/Handbag';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { MEAL_DETAILS_BANNER_SWITCH_OPTIONS } from '@/dashboard/data/meal_details/mealDetailsConstants';
import {
  resetLmoBannerState,
  selectLmoBannerViewForKey,
  selectLmoBannerVisibleForKey,
  setSelectedView,
} from '@/dashboard/state/overlays/lmoBannerSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { ToggleSwitch } from '@/ui/fields/ToggleSwitch';
import { Banner_Icons, Banner_Styles } from '@/ui/surfaces/Banner';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface LmoBannerProps {
  isMealDetails?: boolean;
  /** The result of `getMealServiceKey`. */
  lmoMealServiceKey: string;
}

/** The banners of all services are cleared when a view with one unmounts; the cards then set theirs again. */
export function useLmoBannerState({ lmoMealServiceKey }: Pick<LmoBannerProps, 'lmoMealServiceKey'>) {
  const dispatch = useV3Dispatch();
  const isBannerVisible = useV3Selector((state) => selectLmoBannerVisibleForKey(state, lmoMealServiceKey));
  useEffect(() => () => void dispatch(resetLmoBannerState()), [dispatch]);
  return { isBannerVisible };
}

/**
 * Shown when the meal time has come and some dishes can still be ordered: the user switches between rating and
 * ordering.
 */
export function LmoBanner({ isMealDetails = false, lmoMealServiceKey }: LmoBannerProps) {
  const { isBannerVisible } = useLmoBannerState({ lmoMealServiceKey });
  if (!isBannerVisible) return null;
  return (
    <View
      aria-live="polite"
      style={[Banner_Styles.info, styles.banner, isMealDetails && styles.bannerOnPage]}
    >
      <View style={styles.message}>
        <Banner_Icons.info color={colors.secondary.s900} size={20} weight="fill" />
        <Text style={styles.text}>
          Last Minute Items Available. Switch to <Text style={styles.view}>Ordering</Text> view to place
          orders.
        </Text>
      </View>
      <OrderingAndRatingsSwitch lmoMealServiceKey={lmoMealServiceKey} />
    </View>
  );
}

const { ORDERING, RATING } = MEAL_DETAILS_BANNER_SWITCH_OPTIONS;

const switchItemsData = [
  { id: RATING, label: 'Rating', activeStateBackgroundColor: colors.background.b0 },
  { id: ORDERING, label: 'Ordering', activeStateBackgroundColor: colors.background.b0 },
];

function OrderingAndRatingsSwitch({ lmoMealServiceKey: key }: Pick<LmoBannerProps, 'lmoMealServiceKey'>) {
  const dispatch = useV3Dispatch();
  const view = useV3Selector(selectLmoBannerViewForKey(key));
  const width = Math.min(WIDTH, useWindowDimensions().width - MARGINS);
  return (
    <ToggleSwitch
      Icon1={<ThumbsUpIcon color={colors.secondary.s900} size={16} />}
      Icon2={<HandbagIcon color={colors.secondary.s900} size={16} />}
      backgroundColor={colors.info.i25}
      inactiveToggleOptionWidth={width / 2}
      selectedItem={view ?? RATING}
      switchItemsData={switchItemsData}
      toggleSwitch={() => dispatch(setSelectedView({ key, value: view === ORDERING ? RATING : ORDERING }))}
      toggleWidth={width / 2}
      width={width}
    />
  );
}

const WIDTH = 279;
/** Horizontal space around the switch. */
const MARGINS = 70;

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    backgroundColor: colors.info.i10,
    borderRadius: 8,
    padding: 10,
    rowGap: 10,
  },
  bannerOnPage: { marginBottom: 10, marginHorizontal: 10, padding: 12 },
  message: { alignSelf: 'stretch', columnGap: 8, flexDirection: 'row' },
  text: { flex: 1, lineHeight: 18 },
  view: textStyles.strong,
});
