import type { Icon } from 'phosphor-react-native';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import type {
  MealDetailsMealService,
  NeighbouringService,
} from '@/dashboard/data/meal_details/mealDetailsFormatters';
import { OvButton } from '@/ui/buttons/OvButton';
import { keepTogether } from '@/ui/keepTogether';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';

export type ChangeMealService = (service: NeighbouringService) => void;

interface MealServiceNavigationProps {
  changeMealService: ChangeMealService;
  mealService: MealDetailsMealService;
}

/** When and where the meal is served, between the buttons for the previous and the next service. */
export function MealServiceNavigation({ changeMealService, mealService }: MealServiceNavigationProps) {
  const { locationNameToDisplay, mealType, nextMealService, previousMealService, time, timezone } =
    mealService;
  const write = (format: string) => formatDateWithTimezone({ date: time, format, timezoneValue: timezone });
  return (
    <View style={styles.pill}>
      <StepButton
        Arrow={CaretLeftIcon}
        label="Previous meal service"
        onStep={changeMealService}
        to={previousMealService}
      />
      <View style={styles.facts}>
        <Text accessibilityRole="header" numberOfLines={1} style={textStyles.heading}>
          {write(DATE_FORMATS.DDDMMDD)} {mealType}
        </Text>
        <View style={styles.timeAndPlace}>
          <View style={styles.fact}>
            <ClockIcon color={colors.secondary.s700} size={14} />
            <Text style={styles.text}>{write(TIME_FORMATS.hhmmA)}</Text>
          </View>
          <View style={styles.fact}>
            <MapPinIcon color={colors.secondary.s700} size={14} />
            <Text style={styles.text}>{keepTogether(locationNameToDisplay)}</Text>
          </View>
        </View>
      </View>
      <StepButton
        Arrow={CaretRightIcon}
        label="Next meal service"
        onStep={changeMealService}
        to={nextMealService}
      />
    </View>
  );
}

interface StepButtonProps {
  Arrow: Icon;
  label: string;
  onStep: ChangeMealService;
  /** Empty where the service has no neighbour. */
  to?: Partial<NeighbouringService> | null;
}

const isService = (to: StepButtonProps['to']): to is NeighbouringService => Boolean(to?.date);

function StepButton({ Arrow, label, onStep, to }: StepButtonProps) {
  const exists = isService(to);
  return (
    <OvButton
      accessibilityLabel={label}
      disabled={!exists}
      height={44}
      onClick={exists ? () => onStep(to) : null}
      style={!exists && styles.noStep}
      width={44}
    >
      <Arrow color={colors.secondary.s900} size={16} weight="bold" />
    </OvButton>
  );
}

export const NAVIGATION_HEIGHT = 52;

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 30,
    flexDirection: 'row',
    marginHorizontal: 10,
    minHeight: NAVIGATION_HEIGHT,
    ...shadows.touch,
  },
  // Reaches into the buttons' empty edges. On a phone 320 wide, most office names then fit beside the time.
  facts: { alignItems: 'center', flex: 1, marginHorizontal: -4, paddingVertical: 6 },
  // A long name moves below the time.
  timeAndPlace: { columnGap: 10, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  fact: { alignItems: 'center', columnGap: 4, flexDirection: 'row', maxWidth: '100%' },
  text: { color: colors.secondary.s700, flexShrink: 1 },
  noStep: { backgroundColor: colors.transparent, opacity: 0.2 },
});
