import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { ProhibitIcon } from 'phosphor-react-native/src/icons/Prohibit';
import { StackSimpleIcon } from 'phosphor-react-native/src/icons/StackSimple';
import { UsersThreeIcon } from 'phosphor-react-native/src/icons/UsersThree';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import {
  ITEM_AVAILABILITY_STATUS,
  ITEM_AVAILABILITY_STATUS_TEXT,
} from '@/dashboard/state/constants/menuConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { OvButton } from '@/ui/buttons/OvButton';
import { colors, textStyles } from '@/ui/theme/theme';
import { NoticeDrawer } from '../NoticeDrawer';
import { ItemPill, type PillSize } from './itemPills';

interface ItemAvailabilityPillProps {
  itemAvailability: MenuItem['itemAvailability'] | null;
  mealType: string;
  size?: PillSize;
}

const { atLocationCapacity, limited, soldOut } = ITEM_AVAILABILITY_STATUS;

/** Tells why a dish can't be ordered, or only for a short time. */
export function ItemAvailabilityPill({ itemAvailability, mealType, size }: ItemAvailabilityPillProps) {
  const text = ITEM_AVAILABILITY_STATUS_TEXT[itemAvailability ?? ''];
  if (itemAvailability === limited) {
    return (
      <ItemPill
        backgroundColor={colors.warning.w10}
        icon={<StackSimpleIcon color={colors.warning.w50} size={13} weight="fill" />}
        size={size}
        textStyle={styles.limited}
      >
        {text}
      </ItemPill>
    );
  }
  if (itemAvailability === soldOut) {
    return (
      <ItemPill
        backgroundColor={colors.error.e100}
        icon={<ProhibitIcon color={colors.secondary.s0} size={13} weight="bold" />}
        size={size}
        textStyle={styles.soldOut}
      >
        {text}
      </ItemPill>
    );
  }
  if (itemAvailability !== atLocationCapacity) return null;
  return (
    <View style={styles.row}>
      <ItemPill
        backgroundColor={colors.error.e100}
        icon={<UsersThreeIcon color={colors.secondary.s0} size={14} weight="fill" />}
        size={size}
        textStyle={styles.atCapacity}
      >
        {text}
      </ItemPill>
      <CapacityInformation mealType={mealType} />
    </View>
  );
}

function CapacityInformation({ mealType }: { mealType: string }) {
  const [isExplained, setIsExplained] = useState(false);
  return (
    <>
      <OvButton
        accessibilityLabel="About the location's capacity"
        height={19}
        onClick={() => setIsExplained(true)}
        width={19}
      >
        <InfoIcon color={colors.secondary.s600} size={15} weight="bold" />
      </OvButton>
      <NoticeDrawer
        height={200}
        isVisible={isExplained}
        onClose={() => setIsExplained(false)}
        title="Location at max capacity"
      >
        This location is at max capacity for {mealType}. Please place your order from a different location.
      </NoticeDrawer>
    </>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 2 },
  limited: { ...textStyles.strong, color: colors.secondary.s700 },
  soldOut: { ...textStyles.strong, color: colors.secondary.s0 },
  atCapacity: { ...textStyles.bold, color: colors.secondary.s0 },
});
