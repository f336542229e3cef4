/*
 * Draws one meal card of the calendar and tells the list in advance how high it will be. The meal
 * record decides the layout: a meal open for orders gets a countdown on top, any other a delivery
 * status beside the image. The count of ordered items comes from the order in the legacy store.
 * The height formula and the styles share some constants, so a change to the layout has to be made
 * in both.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import { useCuisineTags } from '@/dashboard/common/tagNames';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { MealAvailabilityStatus } from '../../../ordering/availability/MealAvailabilityStatus';
import { OrderButton } from '../../../ordering/status/OrderButton';
import { ORDER_COUNTDOWN_VARIANT, OrderCountdown } from '../../../ordering/status/OrderCountdown';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { selectMealOrder } from '../../../state/pantrio/pantrioSelectors';
import { getMealStatusText, getOrderButtonText } from '../../../state/pantrio/rules/mealTimeline';
import { calculateTotalNumberOfItemsInOrder } from '../../../state/pantrio/rules/orderLines';
import { useLegacySelector } from '../../../state/store';
import { getDeliveryStatusColor, getMealAvailability } from './mealCardRules';
import { OrderedMark } from './OrderedMark';
import { VENDOR_IMAGE_SIZE, VendorImage } from './VendorImage';

/**
 * Used by the card's style as well as by the height.
 */
const PADDING = 8;
/**
 * No style sets this gap. The card spreads its parts with space-between, so the gap appears only
 * if the card is given the calculated height.
 */
const GAP = 10;
/**
 * The countdown isn't forced to this height here, so the number has to follow any change to how it
 * is drawn.
 */
const COUNTDOWN_HEIGHT = 48;
const FOOTER_HEIGHT = 48;

/** Known before the card is drawn, so that the list doesn't move when it is. */
export const getMealCardHeight = ({ isOpenForOrders }: PantrioMeal) =>
  2 * PADDING + (isOpenForOrders ? COUNTDOWN_HEIGHT + GAP : 0) + VENDOR_IMAGE_SIZE + GAP + FOOTER_HEIGHT;

/** A meal of the calendar. The whole card takes the tap; screen readers and the keyboard use its button. */
export function Meal({ meal, onOpen }: { meal: PantrioMeal; onOpen: () => void }) {
  // Selects the number and not the order itself, so a change to the order that leaves the total
  // alone gives the same value.
  const itemsOrdered = useLegacySelector((state) =>
    calculateTotalNumberOfItemsInOrder(selectMealOrder(state, meal.id)),
  );
  // The record holds only tag ids; the hook supplies the names that are joined below.
  const cuisines = useCuisineTags({ tagIds: meal.tags });
  // The card and its button get the same onOpen, so both lead to the same place. The time is
  // formatted in the meal's own time zone, not the phone's. The badge treats a meal as ready for
  // rating once it is delivered and no last-minute orders are possible. The button's text is
  // worked out from the store's count, which is added to the meal's fields.
  return (
    <Pressable
      accessible={false}
      onPress={onOpen}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
      tabIndex={-1}
    >
      {/* The countdown needs the card's whole width. */}
      {meal.isOpenForOrders && <OrderCountdown meal={meal} variant={ORDER_COUNTDOWN_VARIANT.calendar} />}
      <View style={styles.top}>
        <VendorImage meal={meal} />
        <View style={styles.texts}>
          {!meal.isOpenForOrders && <DeliveryStatus meal={meal} />}
          <Text numberOfLines={2} style={styles.name}>
            {meal.mealName}
          </Text>
          <Text numberOfLines={1} style={styles.vendor}>{`By ${meal.vendor.name}`}</Text>
          <Text numberOfLines={1} style={styles.cuisines}>
            {cuisines.join(', ')}
          </Text>
        </View>
      </View>
      <View style={styles.footer}>
        <View style={styles.facts}>
          <Text style={styles.fact}>
            {formatDateWithTimezone({
              date: meal.time,
              format: TIME_FORMATS.hmmA,
              timezoneValue: meal.timezone,
            })}
          </Text>
          <ItemsOrdered numItemsOrdered={itemsOrdered} totalItems={meal.totalItems} />
        </View>
        <OrderButton
          badge={
            <MealAvailabilityStatus
              isMealInRatingState={meal.isDelivered && !meal.isOpenForLastMinOrders}
              mealAvailability={getMealAvailability(meal)}
            />
          }
          mealName={meal.mealName}
          onPress={onOpen}
          orderButtonText={getOrderButtonText({ ...meal, itemsOrdered })}
          style={styles.button}
        />
      </View>
    </Pressable>
  );
}

/**
 * Stands in the text column and takes one line of 16, only when there is no countdown. Its text
 * uses the count in the meal record, while the footer uses the order in the store.
 */
function DeliveryStatus({ meal: { status, orderedItems } }: { meal: PantrioMeal }) {
  return (
    <View style={styles.line}>
      <View style={[styles.square, { backgroundColor: getDeliveryStatusColor(status) }]} />
      <Text style={styles.status}>{getMealStatusText({ status, itemsOrdered: orderedItems })}</Text>
    </View>
  );
}

/** On a narrow phone the two counts stand below each other. */
function ItemsOrdered({ numItemsOrdered, totalItems }: { numItemsOrdered: number; totalItems: number }) {
  // One ordered item is enough for the mark. The counts sit in a row that may wrap, and the mark
  // shares an inner row with its number, so the two never part.
  return (
    <View style={styles.counts}>
      <View style={styles.line}>
        <OrderedMark hasOrder={numItemsOrdered > 0} />
        <Text style={styles.fact}>
          <Text style={textStyles.bold}>{numItemsOrdered}</Text> ordered
        </Text>
      </View>
      <Text style={styles.fact}>
        <Text style={textStyles.bold}>{totalItems}</Text> available
      </Text>
    </View>
  );
}

/**
 * The height formula counts only the image for the top row, so the texts beside it must not grow
 * taller than the image. For that reason the name is limited to two lines, the vendor and cuisines
 * to one, and the line heights are fixed: 16 + 40 + 18 + 16 = 90 with a status, 74 without. The
 * footer's height is fixed too, whether or not the counts wrap.
 */
const styles = StyleSheet.create({
  card: { flex: 1, justifyContent: 'space-between', padding: PADDING },
  pressed: { opacity: 0.6 },
  top: { alignItems: 'center', columnGap: 12, flexDirection: 'row' },
  texts: { flex: 1 },
  square: { height: 7, width: 7 },
  status: { ...textStyles.captionStrong, lineHeight: 16 },
  name: { ...textStyles.heading, lineHeight: 20 },
  vendor: { fontSize: 13, lineHeight: 18 },
  cuisines: { ...textStyles.caption, color: colors.medium_slate, lineHeight: 16 },
  footer: { alignItems: 'center', flexDirection: 'row', height: FOOTER_HEIGHT },
  facts: { flex: 1, marginRight: 8 },
  line: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  fact: { ...textStyles.caption, lineHeight: 16 },
  counts: { columnGap: 12, flexDirection: 'row', flexWrap: 'wrap' },
  button: { minWidth: 104 },
});
