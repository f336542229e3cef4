import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { selectUserOrders } from '@/dashboard/data/calendar/calendarSelectors';
import { DASHBOARD_STATUS_COLOR_MAP } from '@/dashboard/state/constants/calendarConstants';
import type { MealService, ProductType } from '@/dashboard/state/records';
import { useV3Selector } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { getDailyViewMealStatus, MEAL_SERVICE_STATUS_COLORS } from './mealStatus';

interface MealStatusProps {
  activeProductType?: ProductType | null;
  mealService: MealService;
  style?: StyleProp<ViewStyle>;
}

/** The status of today's delivery. A press shows that of each restaurant. */
export function MealStatus({ activeProductType, mealService, style }: MealStatusProps) {
  const [isOpen, setIsOpen] = useState(false);
  const status = useV3Selector((state) =>
    getDailyViewMealStatus({ activeProductType, mealService, userOrders: selectUserOrders(state) }),
  );
  if (!status) return null;
  return (
    <>
      <Pressable
        accessibilityLabel={`Delivery: ${status}`}
        accessibilityRole="button"
        hitSlop={14}
        onPress={() => setIsOpen(true)}
        style={[styles.status, style]}
      >
        <Dot color={MEAL_SERVICE_STATUS_COLORS[status]} />
        <Text style={styles.statusText}>{status}</Text>
        <InfoIcon color={colors.secondary.s700} size={12} weight="bold" />
      </Pressable>
      <MealStatusModal isVisible={isOpen} mealService={mealService} onClose={() => setIsOpen(false)} />
    </>
  );
}

const Dot = ({ color }: { color: string }) => <View style={[styles.dot, { backgroundColor: color }]} />;

interface MealStatusModalProps {
  isVisible: boolean;
  mealService: MealService;
  onClose: () => void;
}

function MealStatusModal({ isVisible, mealService, onClose }: MealStatusModalProps) {
  return (
    <BottomDrawer height={0} isVisible={isVisible} onClose={onClose} title="Meal Status">
      <View style={styles.rows}>
        {Object.entries(mealService.deliveryStatus).map(([mealId, { cp, dashboardStatus }]) => (
          <View key={mealId} style={styles.row}>
            <Text numberOfLines={1} style={styles.partner}>
              {cp}
            </Text>
            <Text style={styles.colon}>:</Text>
            <Dot color={DASHBOARD_STATUS_COLOR_MAP[dashboardStatus ?? ''] ?? colors.secondary.s700} />
            <Text style={styles.partnerStatus}>{dashboardStatus}</Text>
          </View>
        ))}
      </View>
      <View style={styles.footer}>
        <OvButton height={38} label="Close" onClick={onClose} variant={BUTTON_TYPES.outline} width={140} />
      </View>
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  status: { alignItems: 'center', columnGap: 5, flexDirection: 'row' },
  dot: { borderRadius: 6, height: 12, width: 12 },
  statusText: textStyles.captionLabel,
  rows: { padding: 16, rowGap: 14 },
  row: { alignItems: 'center', columnGap: 8, flexDirection: 'row' },
  partner: { ...textStyles.heading, flexShrink: 1 },
  colon: { marginLeft: -8 },
  partnerStatus: textStyles.lead,
  footer: {
    alignItems: 'center',
    borderTopColor: colors.secondary.s200,
    borderTopWidth: 1,
    paddingVertical: 16,
  },
});
